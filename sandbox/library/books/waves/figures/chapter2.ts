import {
  arrow,
  curve,
  DEEP,
  dot,
  drawing,
  LINE,
  line,
  scatter,
  SOFT,
  text,
  WARM,
  WAVE,
} from '../../../build/drawing.ts';

export function sound(): string {
  const length = 160;
  const phase = (x: number) => ((x - 110) / length) * 2 * Math.PI;
  const heights = scatter(1500, 0.754878);
  const air = scatter(1500, 0.569841).map((place, index) => {
    const rest = 110 + place * 570;
    // Displaced so that the dots crowd where the curve has its crests.
    const x = rest - (length / (2 * Math.PI)) * 0.75 * Math.sin(phase(rest));
    return dot(x, 40 + (heights[index] ?? 0) * 140, 1.7, DEEP);
  });
  return drawing(340, [
    `<path d="M44 82h20l34-34v124l-34-34H44z" fill="${WARM}"/>`,
    ...air,
    line(110, 262, 680, 262, LINE, 'stroke-dasharray="4 6"'),
    curve(110, 680, (x) => 262 - 42 * Math.cos(phase(x))),
    text(100, 234, 'high', SOFT, 'text-anchor="end"'),
    text(100, 302, 'low', SOFT, 'text-anchor="end"'),
    text(100, 268, 'pressure', DEEP, 'text-anchor="end" font-weight="600"'),
    arrow(590, 326, 680, 326, DEEP),
    text(580, 332, 'travels', DEEP, 'text-anchor="end"'),
  ]);
}

export function pitch(): string {
  return drawing(
    340,
    [220, 440, 880].flatMap((frequency, row) => {
      const base = 66 + row * 104;
      return [
        line(120, base, 680, base, LINE),
        curve(
          120,
          680,
          (x) => base - 34 * Math.sin(((x - 120) / 560) * 0.01 * frequency * 2 * Math.PI),
          [DEEP, WAVE, WARM][row],
          3.5,
          1.5,
        ),
        text(
          104,
          base + 6,
          `${frequency} Hz`,
          [DEEP, WAVE, WARM][row],
          'text-anchor="end" font-weight="600"',
        ),
      ];
    }),
  );
}

const SOUNDS: [name: string, level: number][] = [
  ['rustling leaves', 20],
  ['whisper', 30],
  ['library', 40],
  ['conversation', 60],
  ['busy street', 80],
  ['lawn mower', 90],
  ['rock concert', 110],
  ['pain', 130],
];

export function decibels(): string {
  const scale = 3.6;
  const bars = SOUNDS.flatMap(([name, level], row) => {
    const y = 30 + row * 36;
    const colour = level >= 85 ? WARM : WAVE;
    return [
      text(176, y + 17, name, SOFT, 'text-anchor="end"'),
      `<rect x="190" y="${y}" width="${level * scale}" height="24" rx="4" fill="${colour}"/>`,
      text(182 + level * scale, y + 18, String(level), '#fff', 'font-weight="600" text-anchor="end"'),
    ];
  });
  const limit = 190 + 85 * scale;
  return drawing(350, [
    ...bars,
    line(limit, 18, limit, 316, WARM, 'stroke-dasharray="5 5"'),
    text(limit, 338, '85 dB', WARM, 'text-anchor="middle" font-weight="600"'),
  ]);
}

export function sonar(): string {
  const waves = [60, 95, 130, 165].map(
    (radius) =>
      `<path d="M${360 - radius * 0.5} ${106 + radius * 0.866}A${radius} ${radius} 0 0 0 ${360 + radius * 0.5} ${106 + radius * 0.866}" fill="none" stroke="#9fd8dc" stroke-width="3"/>`,
  );
  return drawing(400, [
    '<path d="M0 92H720V400H0z" fill="#1d5f86"/><path d="M0 230H720V400H0z" fill="#174d70"/>',
    '<path d="M0 342q90-26 190-8t200-4 170 2 160-14V400H0z" fill="#8d7358"/>',
    '<path d="M262 68h196l-26 40H292z" fill="#c8553d"/><path d="M318 68V40h76v28M344 40V22h18v18" fill="#fff" stroke="#1b2430" stroke-width="2"/>',
    ...waves,
    arrow(338, 120, 338, 322, '#fff'),
    arrow(382, 322, 382, 120, '#ffd166'),
    text(324, 306, 'call', '#fff', 'text-anchor="end"'),
    text(396, 306, 'echo', '#ffd166'),
    arrow(610, 94, 610, 322, '#fff', true),
    text(624, 214, '300 m', '#fff', 'font-weight="600"'),
  ]);
}
