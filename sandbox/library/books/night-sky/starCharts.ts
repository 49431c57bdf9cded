/** Right ascension in hours, declination in degrees, magnitude. */
type Star = [ascension: number, declination: number, magnitude: number];

const STARS = {
  Dubhe: [11.062, 61.75, 1.79],
  Merak: [11.031, 56.38, 2.37],
  Phecda: [11.897, 53.69, 2.44],
  Megrez: [12.257, 57.03, 3.31],
  Alioth: [12.9, 55.96, 1.77],
  Mizar: [13.399, 54.93, 2.27],
  Alkaid: [13.792, 49.31, 1.86],
  Polaris: [2.53, 89.26, 1.98],
  Caph: [0.153, 59.15, 2.27],
  Schedar: [0.675, 56.54, 2.23],
  Navi: [0.945, 60.72, 2.47],
  Ruchbah: [1.43, 60.24, 2.68],
  Segin: [1.907, 63.67, 3.37],
  Betelgeuse: [5.919, 7.41, 0.5],
  Bellatrix: [5.419, 6.35, 1.64],
  Mintaka: [5.533, -0.3, 2.23],
  Alnilam: [5.604, -1.2, 1.69],
  Alnitak: [5.679, -1.94, 1.77],
  Saiph: [5.796, -9.67, 2.06],
  Rigel: [5.242, -8.2, 0.13],
  Sirius: [6.752, -16.72, -1.46],
  Aldebaran: [4.599, 16.51, 0.85],
} satisfies Record<string, Star>;

type StarName = keyof typeof STARS;
type Point = [x: number, y: number];

const PLOUGH: StarName[] = ['Alkaid', 'Mizar', 'Alioth', 'Megrez', 'Dubhe', 'Merak', 'Phecda', 'Megrez'];
const CASSIOPEIA: StarName[] = ['Caph', 'Schedar', 'Navi', 'Ruchbah', 'Segin'];
const ORION: StarName[][] = [
  ['Betelgeuse', 'Bellatrix', 'Mintaka', 'Rigel', 'Saiph', 'Alnitak', 'Betelgeuse'],
  ['Mintaka', 'Alnilam', 'Alnitak'],
];

/** The sky around the pole as an observer who faces north sees it, turned by the given hours. */
function aroundPole(name: StarName, hours: number, centre: Point, scale: number): Point {
  const [ascension, declination] = STARS[name];
  const angle = ((ascension + hours) / 12) * Math.PI;
  const distance = (90 - declination) * scale;
  return [centre[0] + distance * Math.sin(angle), centre[1] - distance * Math.cos(angle)];
}

/** The southern sky: east is on the left. */
function inSouth(name: StarName): Point {
  const [ascension, declination] = STARS[name];
  return [330 + (5.6 - ascension) * 15 * 11, 222 - declination * 11];
}

export function ploughChart(): string {
  const place = (name: StarName) => aroundPole(name, 0, [320, 205], 4.9);
  const merak = place('Merak');
  const pole = place('Polaris');
  return chart(640, 420, [
    line([merak, pole], '#f2c14e', '6 6'),
    figure(PLOUGH.map(place)),
    figure(CASSIOPEIA.map(place)),
    ...[...new Set([...PLOUGH, ...CASSIOPEIA, 'Polaris' as const])].map((name) => star(name, place(name))),
    label('Polaris', pole, [14, 5]),
    label('Dubhe', place('Dubhe'), [14, 4]),
    label('Merak', merak, [14, 8]),
    label('The Plough', place('Alioth'), [-60, 44]),
    label('Cassiopeia', place('Navi'), [-40, -34]),
  ]);
}

export function orionChart(): string {
  const ends = [inSouth('Aldebaran'), inSouth('Sirius')];
  return chart(640, 440, [
    line(ends, '#f2c14e', '6 6'),
    ...ORION.map((names) => figure(names.map(inSouth))),
    ...[...new Set([...ORION.flat(), 'Sirius' as const, 'Aldebaran' as const])].map((name) =>
      star(name, inSouth(name)),
    ),
    ...(['Betelgeuse', 'Sirius', 'Aldebaran'] as const).map((name) => label(name, inSouth(name), [14, -8])),
    label('Rigel', inSouth('Rigel'), [14, 14]),
  ]);
}

export function nightSkyCover(): string {
  const place = (name: StarName) => aroundPole(name, 0.6, [250, 262], 8.6);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 800">
<defs><linearGradient id="night" x2="0" y2="1"><stop stop-color="#0b1330"/><stop offset=".62" stop-color="#24407a"/><stop offset=".86" stop-color="#d58b5b"/></linearGradient></defs>
<rect width="600" height="800" fill="url(#night)"/>
${scatter(600, 560)}
${line([place('Merak'), place('Polaris')], '#f2c14e', '3 9')}
${figure(PLOUGH.map(place))}
${[...new Set([...PLOUGH, 'Polaris' as const])].map((name) => star(name, place(name), 1.5)).join('\n')}
<path d="M0 800V716c90-42 168-48 262-22 120 33 214 14 338-30V800z" fill="#0a1022"/>
<path d="M122 706v-50m0 8-15 34m15-34 15 34" stroke="#0a1022" stroke-width="5"/>
<circle cx="122" cy="650" r="8" fill="#0a1022"/>
<g fill="#fff" font-family="Georgia, 'Liberation Serif', serif"><text x="44" y="104" font-size="66">The Night Sky</text><text x="48" y="146" font-size="25" fill="#c9d6f2">A First Guide</text></g>
<text x="48" y="766" font-size="20" fill="#c9d6f2" font-family="Helvetica, Arial, 'Liberation Sans', sans-serif">Ines Halloran</text>
</svg>`;
}

function chart(width: number, height: number, parts: string[]): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" font-family="Helvetica, Arial, 'Liberation Sans', sans-serif" font-size="16">
<rect width="${width}" height="${height}" fill="#14213d"/>
${scatter(width, height)}
${parts.join('\n')}
</svg>`;
}

function star(name: StarName, [x, y]: Point, scale = 1): string {
  const radius = Math.max(2, 6 - STARS[name][2] * 1.3) * scale;
  const colour = name === 'Betelgeuse' || name === 'Aldebaran' ? '#ffb38a' : '#fff';
  return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${radius.toFixed(1)}" fill="${colour}"/>`;
}

function figure(points: Point[]): string {
  return line(points, '#7f96c8');
}

function line(points: Point[], colour: string, dashes = ''): string {
  const path = points.map((point) => point.map((value) => value.toFixed(1)).join()).join(' ');
  const dashed = dashes && ` stroke-dasharray="${dashes}"`;
  return `<polyline points="${path}" fill="none" stroke="${colour}" stroke-width="1.5"${dashed}/>`;
}

function label(text: string, [x, y]: Point, [right, down]: Point): string {
  return `<text x="${(x + right).toFixed(1)}" y="${(y + down).toFixed(1)}" fill="#dfe7f7">${text}</text>`;
}

/** Faint stars, the same ones each time. */
function scatter(width: number, height: number): string {
  const stars = Array.from({ length: 90 }, (_, index) => {
    const x = (index * 0.754877666) % 1;
    const y = (index * 0.569840291) % 1;
    return `<circle cx="${(x * width).toFixed(0)}" cy="${(y * height).toFixed(0)}" r="${index % 3 ? 0.7 : 1.1}"/>`;
  });
  return `<g fill="#fff" opacity=".45">${stars.join('')}</g>`;
}
