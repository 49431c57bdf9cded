import { DEEP, INK, text } from '../../../build/drawing.ts';

const KEYS = 15;
const WIDTH = 48;
const HEIGHT = 220;
/** Places of the white keys, from A, that have a black one to their right. */
const BLACK = [0, 2, 3, 5, 6, 7, 9, 10, 12, 13];

/** Two octaves of a piano; every A is marked. */
export function keyboard(): string {
  const white = Array.from({ length: KEYS }, (_, index) => {
    const fill = index % 7 === 0 ? '#cfe7ea' : '#fff';
    return `<rect x="${index * WIDTH + 1}" y="0" width="${WIDTH - 2}" height="${HEIGHT}" rx="5" fill="${fill}" stroke="${INK}" stroke-width="1.5"/>`;
  });
  const black = BLACK.map(
    (index) =>
      `<rect x="${(index + 1) * WIDTH - 14}" y="0" width="28" height="${HEIGHT * 0.6}" rx="4" fill="${INK}"/>`,
  );
  const names = [220, 440, 880].map((frequency, index) =>
    text(
      index * 7 * WIDTH + WIDTH / 2,
      HEIGHT - 12,
      String(frequency),
      DEEP,
      'text-anchor="middle" font-size="13"',
    ),
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${KEYS * WIDTH} ${HEIGHT}" font-family="'Source Sans 3',Arial,sans-serif">${white.join('')}${black.join('')}${names.join('')}</svg>`;
}
