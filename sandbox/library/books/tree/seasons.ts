import { round, scatter } from '../../build/drawing.ts';

export type Season = 'winter' | 'spring' | 'summer' | 'autumn';

interface Scene {
  sky: [top: string, bottom: string];
  hill: string;
  bark: string;
  leaves: string[];
  leafSize: number;
  sun: string;
}

const SCENES: Record<Season, Scene> = {
  winter: {
    sky: ['#8fa9c4', '#e9eef3'],
    hill: '#ffffff',
    bark: '#3b3a45',
    leaves: [],
    leafSize: 0,
    sun: '#fdf6e3',
  },
  spring: {
    sky: ['#9fd3e6', '#f6f1dc'],
    hill: '#a9cf7a',
    bark: '#5a4436',
    leaves: ['#f7c6d4', '#ffe3ea', '#f2a3bb', '#d6e8a0'],
    leafSize: 7,
    sun: '#fff3c4',
  },
  summer: {
    sky: ['#4fa3d1', '#d8f0f5'],
    hill: '#6fae4e',
    bark: '#54402f',
    leaves: ['#2f7d32', '#4b9b3f', '#3c8a37', '#79b84f'],
    leafSize: 12,
    sun: '#fff0a8',
  },
  autumn: {
    sky: ['#d9a66c', '#f7e6c8'],
    hill: '#b98b4a',
    bark: '#4c372b',
    leaves: ['#d9822b', '#c4482c', '#e8b23a', '#a8401f'],
    leafSize: 9,
    sun: '#ffe0a3',
  },
};

interface Branch {
  from: [number, number];
  to: [number, number];
  width: number;
}

/** The same tree in every picture. */
const BRANCHES = grow([326, 640], -90, 118, 28, 0);

export function drawSeason(season: Season): string {
  const { sky, hill, bark, leaves, leafSize, sun } = SCENES[season];
  const branches = BRANCHES.map(
    ({ from, to, width }) => `<path d="M${from.join(' ')}L${to.join(' ')}" stroke-width="${round(width)}"/>`,
  );
  const tips = BRANCHES.filter(({ width }) => width < 5);
  const offsets = scatter(tips.length * 2);
  const foliage = leaves.length
    ? tips.flatMap(({ to }, index) =>
        [0, 1].map((side) => {
          const x = to[0] + ((offsets[index * 2 + side] ?? 0) - 0.5) * 34;
          const y = to[1] + ((offsets[index + side] ?? 0) - 0.5) * 30;
          return `<circle cx="${round(x)}" cy="${round(y)}" r="${leafSize}" fill="${leaves[(index + side) % leaves.length]}"/>`;
        }),
      )
    : [];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 800">
<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="${sky[0]}"/><stop offset="1" stop-color="${sky[1]}"/></linearGradient></defs>
<rect width="600" height="800" fill="url(#sky)"/><circle cx="478" cy="120" r="42" fill="${sun}"/>
<path d="M0 660Q160 600 320 634T600 620V800H0z" fill="${hill}"/>
<g stroke="${bark}" stroke-linecap="round">${branches.join('')}</g>
<g fill-opacity=".9">${foliage.join('')}</g>
${inTheAir(season, leaves)}
</svg>`;
}

/** Snow and falling leaves. */
function inTheAir(season: Season, leaves: string[]): string {
  if (season !== 'winter' && season !== 'autumn') return '';
  const heights = scatter(46, 0.754878);
  return scatter(46)
    .map((place, index) => {
      const [x, y] = [round(place * 600), round((heights[index] ?? 0) * 760)];
      if (season === 'winter') return `<circle cx="${x}" cy="${y}" r="${2 + (index % 3)}" fill="#fff"/>`;
      const colour = leaves[index % leaves.length];
      return index % 2
        ? `<ellipse cx="${x}" cy="${y}" rx="7" ry="3.5" fill="${colour}" transform="rotate(${index * 37} ${x} ${y})"/>`
        : '';
    })
    .join('');
}

function grow(from: [number, number], angle: number, length: number, width: number, depth: number): Branch[] {
  const radians = (angle * Math.PI) / 180;
  const to: [number, number] = [
    round(from[0] + length * Math.cos(radians)),
    round(from[1] + length * Math.sin(radians)),
  ];
  const branch = { from, to, width };
  if (depth === 7) return [branch];
  const sway = Math.sin(from[0] * 0.7 + from[1] * 1.3 + depth) * 9;
  return [
    branch,
    ...grow(to, angle - 23 + sway, length * 0.77, width * 0.66, depth + 1),
    ...grow(to, angle + 25 + sway, length * 0.74, width * 0.62, depth + 1),
  ];
}

/** A cut trunk: one light and one dark ring a year, wide ones in good years. */
export function drawRings(): string {
  let radius = 12;
  const rings = scatter(24, 0.38).map((year, index) => {
    radius += 5 + year * 9;
    const shape = `<ellipse cx="300" cy="390" rx="${round(radius)}" ry="${round(radius * 0.94)}"`;
    return `${shape} fill="none" stroke="${index % 2 ? '#9c6b3f' : '#8a5a33'}" stroke-width="${round(1.5 + year * 2)}"/>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 800"><rect width="600" height="800" fill="#f3e7d3"/>
<ellipse cx="300" cy="390" rx="${round(radius + 16)}" ry="${round((radius + 16) * 0.94)}" fill="#5a3b24"/><ellipse cx="300" cy="390" rx="${round(radius + 3)}" ry="${round((radius + 3) * 0.94)}" fill="#dcb384"/>
${rings.join('')}<circle cx="300" cy="390" r="5" fill="#6b4526"/></svg>`;
}

export function drawCover(title: string[], author: string, direction: 'ltr' | 'rtl' = 'ltr'): string {
  const x = direction === 'ltr' ? 40 : 560;
  const lines = title.map(
    (line, index) => `<text x="${x}" y="${92 + index * 58}" font-size="56">${line}</text>`,
  );
  const lettering = `<g font-family="Georgia,'Liberation Serif',serif" fill="#3c2415" direction="${direction}">${lines.join('')}<text x="${x}" y="764" font-size="21">${author}</text></g>`;
  return drawSeason('autumn').replace('</svg>', `${lettering}</svg>`);
}
