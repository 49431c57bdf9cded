import { round } from '../../../build/drawing.ts';

/** Fine lines that swing together, as the chapters open with them. */
function swell(
  height: number,
  lines: number,
  swing: (x: number, line: number) => number,
  colours: string[],
): string {
  const paths = Array.from({ length: lines }, (_, index) => {
    const points: string[] = [];
    for (let x = 0; x <= 720; x += 8) points.push(`${x} ${round(swing(x, index))}`);
    const colour = colours[index % colours.length];
    return `<path d="M${points.join('L')}" stroke="${colour}" stroke-opacity="${round(0.25 + (0.7 * index) / lines)}"/>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 720 ${height}" fill="none" stroke-width="2">\n${paths.join('\n')}\n</svg>`;
}

const TINTS = ['#9fd8dc', '#ffffff', '#5fb7c0'];

export const openers = [
  () =>
    swell(
      260,
      16,
      (x, line) => 40 + line * 12 + 26 * Math.sin(x / 62 + line * 0.34) * (0.4 + line / 26),
      TINTS,
    ),
  () =>
    swell(
      260,
      16,
      (x, line) =>
        130 + (line - 7.5) * 15 * (0.25 + Math.abs(Math.sin((x / 720) * Math.PI * 3.5 + 0.4)) ** 1.6),
      TINTS,
    ),
  () => swell(260, 16, (x, line) => 130 + Math.sin((x / 720) * Math.PI * 4) * (line - 7.5) * 15, TINTS),
];

/** Rings that spread from two places over dark water. */
export function cover(edition = 'A First Course'): string {
  const rings = (x: number, y: number, colour: string, count: number) =>
    Array.from({ length: count }, (_, index) => {
      const radius = 14 + index * 23 + index * index * 0.35;
      const strength = round(0.95 - (index / count) * 0.85);
      return `<ellipse cx="${x}" cy="${y}" rx="${round(radius)}" ry="${round(radius * 0.42)}" stroke="${colour}" stroke-opacity="${strength}" stroke-width="${round(3.4 - (2.2 * index) / count)}"/>`;
    }).join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 800">
<defs><linearGradient id="water" x2="0" y2="1"><stop stop-color="#0a2543"/><stop offset=".55" stop-color="#14406b"/><stop offset="1" stop-color="#0f7f8c"/></linearGradient></defs>
<rect width="600" height="800" fill="url(#water)"/>
<g fill="none">${rings(190, 520, '#bfe9ec', 22)}${rings(430, 600, '#ffd166', 15)}</g>
<g font-family="'Source Sans 3','Helvetica Neue',Arial,'Liberation Sans',sans-serif" fill="#fff">
<text x="48" y="128" font-size="88" font-weight="700" letter-spacing="-2.5">Waves</text>
<text x="48" y="212" font-size="88" font-weight="700" letter-spacing="-2.5">and Sound</text>
<text x="52" y="258" font-size="25" fill="#9fd8dc">${edition}</text>
<text x="52" y="756" font-size="20">Mara Lindqvist  ·  Tomás Ferreira</text></g>
</svg>`;
}

export function standingPoster(): string {
  const arcs = [-1, -0.5, 0, 0.5, 1].map((size) => {
    const points: string[] = [];
    for (let x = 40; x <= 600; x += 8) {
      points.push(`${x} ${round(180 - size * 110 * Math.sin(((x - 40) / 560) * Math.PI * 3))}`);
    }
    return `<path d="M${points.join('L')}" stroke-opacity="${size === 1 ? 1 : 0.3}"/>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 360"><rect width="640" height="360" fill="#0d2f52"/><g fill="none" stroke="#9fd8dc" stroke-width="4">${arcs.join('')}</g></svg>`;
}
