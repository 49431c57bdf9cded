const RED = '#b3261e';
const PAPER = '#f7efe6';
const INK = '#241a18';
const SERIF = 'font-family="Georgia,\'Liberation Serif\',serif"';

const LETTERS = Array.from('abcdefghijklmnopqrstuvwxyz');

function plate(width: number, height: number, content: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" ${SERIF}><rect width="${width}" height="${height}" fill="${PAPER}"/>${content}</svg>`;
}

export function cover(): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 800" ${SERIF}><rect width="600" height="800" fill="${RED}"/>
<text x="300" y="560" font-size="560" text-anchor="middle" fill="${PAPER}" fill-opacity=".94">g</text>
<g fill="${PAPER}"><text x="44" y="92" font-size="50">Letters and Pages</text><text x="46" y="130" font-size="23">A Specimen Book</text><text x="46" y="752" font-size="20">Tomas Wieland</text></g></svg>`;
}

export function ornament(): string {
  const leaf = '<path d="M0 0C22-16 26-46 0-70C-26-46-22-16 0 0Z"/>';
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-80 -76 160 84" fill="${RED}">${leaf}<g transform="rotate(-62)">${leaf}</g><g transform="rotate(62)">${leaf}</g></svg>`;
}

export function poster(): string {
  const names: [x: number, y: number, name: string][] = [
    [120, 640, 'bowl'],
    [610, 430, 'stem'],
    [150, 300, 'terminal'],
  ];
  const labels = names.map(
    ([x, y, name]) => `<text x="${x}" y="${y}" font-size="30" fill="${RED}">${name}</text>`,
  );
  return plate(
    800,
    1100,
    `<text x="400" y="740" font-size="760" text-anchor="middle" fill="${INK}">a</text>${labels.join('')}<text x="400" y="1010" font-size="44" text-anchor="middle" fill="${INK}">The parts of a letter</text>`,
  );
}

/** One half of the case from which a printer picks the letters. */
export function typeCase(half: 'left' | 'right'): string {
  const letters = half === 'left' ? LETTERS.slice(0, 13) : LETTERS.slice(13);
  const boxes = letters.map((letter, index) => {
    const x = 40 + (index % 3) * 180;
    const y = 60 + Math.floor(index / 3) * 128;
    return `<rect x="${x}" y="${y}" width="164" height="112" rx="4" fill="#fff" stroke="#a78a74" stroke-width="3"/><text x="${x + 82}" y="${y + 78}" font-size="66" text-anchor="middle" fill="${INK}">${letter}</text>`;
  });
  return plate(600, 760, boxes.join(''));
}

export function banner(): string {
  return plate(
    1400,
    420,
    `<text x="700" y="250" font-size="96" text-anchor="middle" fill="${INK}" textLength="1280">${LETTERS.join('')}</text>`,
  );
}

export function press(): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 420 260" fill="${INK}"><rect width="420" height="260" fill="${PAPER}"/><path d="M90 40h240v20H90zM100 60h18v150h-18zM302 60h18v150h-18zM80 210h260v18H80z"/><path d="M200 60h20v56h-20zM150 116h120v14H150z" fill="${RED}"/><path d="M215 84L380 66v10L215 96z"/><path d="M130 176h160v12H130z"/></svg>`;
}

/** A waltz in the notation that music programs read. */
export function waltz(): string {
  const bars = [
    ['C', 'E', 'G'],
    ['G', 'E', 'C'],
    ['D', 'F', 'A'],
  ].map((steps, index) => {
    const notes = steps.map(
      (step) =>
        `<note><pitch><step>${step}</step><octave>4</octave></pitch><duration>1</duration><type>quarter</type></note>`,
    );
    return `<measure number="${index + 1}">${notes.join('')}</measure>`;
  });
  return `<?xml version="1.0" encoding="UTF-8"?>
<score-partwise version="4.0"><part-list><score-part id="P1"><part-name>Waltz</part-name></score-part></part-list><part id="P1">${bars.join('')}</part></score-partwise>
`;
}
