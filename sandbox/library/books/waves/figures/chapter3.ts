import {
  arrow,
  curve,
  DEEP,
  dot,
  drawing,
  LINE,
  line,
  SOFT,
  text,
  WARM,
  WAVE,
} from '../../../build/drawing.ts';

export function harmonics(): string {
  const rows = [1, 2, 3].flatMap((count, row) => {
    const base = 70 + row * 112;
    const height = (x: number, sign: number) =>
      base - sign * 40 * Math.sin(((x - 150) / 420) * count * Math.PI);
    const nodes = Array.from({ length: count + 1 }, (_, index) =>
      dot(150 + (420 / count) * index, base, 7, WARM),
    );
    return [
      line(150, base, 570, base, LINE, 'stroke-dasharray="4 6"'),
      curve(150, 570, (x) => height(x, -1), '#9ccbd0', 3),
      curve(150, 570, (x) => height(x, 1), WAVE, 4),
      ...nodes,
      text(60, base + 6, `n = ${count}`, DEEP, 'font-weight="600"'),
      text(600, base + 6, `λ = ${['2L', 'L', '⅔L'][row]}`, SOFT),
    ];
  });
  return drawing(395, [
    ...rows,
    arrow(152, 374, 568, 374, SOFT, true),
    text(360, 366, 'L', SOFT, 'text-anchor="middle"'),
  ]);
}

export function pipes(): string {
  const pipe = (top: number, isClosed: boolean) => {
    const middle = top + 50;
    const swing = (x: number) => Math.cos(((x - 130) / 460) * (isClosed ? Math.PI / 2 : Math.PI)) * 38;
    return [
      `<rect x="130" y="${top}" width="460" height="100" fill="#fff"/>`,
      curve(130, 590, (x) => middle - swing(x), WAVE),
      curve(130, 590, (x) => middle + swing(x), '#9ccbd0', 3),
      line(130, top, 590, top, DEEP, 'style="stroke-width:6"'),
      line(130, top + 100, 590, top + 100, DEEP, 'style="stroke-width:6"'),
      isClosed ? line(590, top - 3, 590, top + 103, DEEP, 'style="stroke-width:8"') : '',
      dot(isClosed ? 590 : 360, middle, 7, WARM),
      text(114, middle + 6, isClosed ? 'closed' : 'open', DEEP, 'text-anchor="end" font-weight="600"'),
      text(612, middle + 6, isClosed ? 'λ = 4L' : 'λ = 2L', SOFT),
    ];
  };
  return drawing(320, [...pipe(36, false), ...pipe(186, true)]);
}

const SOFT_TONE = [1, 0.16, 0.05];
const BRIGHT_TONE = [0.62, 0.5, 0.42, 0.34, 0.27, 0.2, 0.14, 0.1];

export function timbre(): string {
  const panel = (left: number, strengths: number[], colour: string, name: string) => {
    const sum = (angle: number) =>
      strengths.reduce((total, strength, index) => total + strength * Math.sin((index + 1) * angle), 0);
    const highest = Math.max(...Array.from({ length: 100 }, (_, step) => sum((step / 100) * 2 * Math.PI)));
    const height = (x: number) => 108 - (50 / highest) * sum(((x - left) / 145) * 2 * Math.PI);
    return [
      line(left, 108, left + 290, 108, LINE),
      curve(left, left + 290, height, colour, 3.5, 1.5),
      ...strengths.map(
        (strength, index) =>
          `<rect x="${left + 10 + index * 34}" y="${290 - strength * 80}" width="22" height="${strength * 80}" rx="3" fill="${colour}"/>`,
      ),
      ...Array.from({ length: 8 }, (_, index) =>
        text(left + 21 + index * 34, 310, String(index + 1), SOFT, 'text-anchor="middle" font-size="14"'),
      ),
      line(left, 291, left + 290, 291, SOFT),
      text(left, 30, name, colour, 'font-weight="600"'),
    ];
  };
  return drawing(325, [...panel(45, SOFT_TONE, WAVE, 'soft'), ...panel(390, BRIGHT_TONE, WARM, 'bright')]);
}

export function doppler(): string {
  const source = 430;
  const circles = Array.from({ length: 7 }, (_, index) => {
    const age = index + 1;
    return `<circle cx="${source - age * 13}" cy="180" r="${age * 25}" fill="none" stroke="${WAVE}" stroke-width="2.5"/>`;
  });
  return drawing(360, [
    ...circles,
    dot(source, 180, 10, WARM),
    arrow(source + 16, 180, source + 62, 180, WARM),
    text(610, 186, 'higher note', DEEP, 'font-weight="600" text-anchor="middle"'),
    text(80, 186, 'lower note', DEEP, 'font-weight="600" text-anchor="middle"'),
  ]);
}
