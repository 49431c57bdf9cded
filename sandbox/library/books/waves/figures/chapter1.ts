import {
  arrow,
  bell,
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

export function pulse(): string {
  const knot = 330;
  const rows = [190, 330, 470].flatMap((centre, row) => {
    const base = 110 + row * 115;
    const height = (x: number) => base - 62 * bell(x, centre, 48);
    return [
      line(60, base, 660, base, LINE, 'stroke-dasharray="4 6"'),
      curve(60, 660, height),
      dot(knot, height(knot), 9, WARM),
      arrow(centre + 62, base - 50, centre + 108, base - 50, DEEP),
      text(60, base - 18, `${(row * 0.1).toFixed(1)} s`, SOFT),
    ];
  });
  return drawing(370, [line(knot, 36, knot, 350, '#e8c3ba', 'stroke-dasharray="2 5"'), ...rows]);
}

export function kinds(): string {
  const phase = (x: number) => ((x - 60) / 150) * 2 * Math.PI;
  const places = Array.from({ length: 61 }, (_, index) => 60 + index * 10);
  const across = places.map((x) => dot(x, 105 - 42 * Math.sin(phase(x)), 4.5, WAVE));
  const along = places.map((x) => {
    const place = x + 16 * Math.sin(phase(x));
    return line(place, 225, place, 305, WAVE, 'stroke-linecap="round"');
  });
  return drawing(350, [
    line(60, 105, 660, 105, LINE, 'stroke-dasharray="4 6"'),
    ...across,
    arrow(97.5, 45, 97.5, 165, WARM, true),
    ...along,
    arrow(75, 326, 120, 326, WARM, true),
    arrow(540, 30, 640, 30, DEEP),
    text(530, 36, 'travels', DEEP, 'text-anchor="end"'),
  ]);
}

export function anatomy(): string {
  const height = (x: number) => 165 - 90 * Math.sin(((x - 80) / 205) * 2 * Math.PI);
  return drawing(320, [
    arrow(70, 165, 700, 165, SOFT),
    arrow(80, 290, 80, 35, SOFT),
    text(700, 190, 'distance', SOFT, 'text-anchor="end"'),
    text(68, 50, 'height', SOFT, 'text-anchor="end"'),
    curve(80, 592, height, WAVE, 4, 2),
    line(131, 75, 131, 40, LINE),
    line(336, 75, 336, 40, LINE),
    arrow(133, 50, 334, 50, WARM, true),
    text(233, 38, 'wavelength λ', WARM, 'text-anchor="middle" font-weight="600"'),
    arrow(541, 163, 541, 78, WARM, true),
    text(604, 116, 'amplitude A', WARM, 'font-weight="600"'),
    text(131, 108, 'crest', DEEP, 'text-anchor="middle"'),
    text(234, 282, 'trough', DEEP, 'text-anchor="middle"'),
  ]);
}

export function superposition(): string {
  const columns = [
    { left: 40, second: 1 },
    { left: 390, second: -1 },
  ];
  const steps = [75, 0, -75];
  return drawing(
    400,
    columns.flatMap(({ left, second }) =>
      steps.flatMap((distance, row) => {
        const base = 105 + row * 120;
        const middle = left + 145;
        const first = (x: number) => 36 * bell(x, middle - distance, 26);
        const other = (x: number) => 36 * second * bell(x, middle + distance, 26);
        const arrows =
          distance === 0
            ? []
            : [
                arrow(middle - distance - 18, base - 52, middle - distance + 18, base - 52, DEEP),
                arrow(middle + distance + 18, base - 52, middle + distance - 18, base - 52, WARM),
              ];
        return [
          line(left, base, left + 290, base, LINE, 'stroke-dasharray="4 6"'),
          curve(left, left + 290, (x) => base - first(x) - other(x), WAVE, 4, 2),
          ...arrows,
        ];
      }),
    ),
  );
}
