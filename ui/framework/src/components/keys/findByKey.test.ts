import { expect, test } from 'vitest';

import { findByKey } from './findByKey.ts';

const LABELS = ['Open', 'Édition', 'Options', 'Quit'];
const labelOf = (place: number) => LABELS[place]!;

test.each([
  { name: 'goes to the neighbour', key: 'ArrowDown', place: 1, to: 2 },
  { name: 'stays at the end', key: 'ArrowDown', place: 3, to: 3 },
  { name: 'goes round where the list does', key: 'ArrowDown', place: 3, options: { isRound: true }, to: 0 },
  { name: 'and back', key: 'ArrowUp', place: 0, options: { isRound: true }, to: 3 },
  { name: 'enters at the start', key: 'ArrowDown', place: -1, to: 0 },
  { name: 'enters at the end', key: 'ArrowUp', place: -1, to: 3 },
  { name: 'leaves keys to the sides to others', key: 'ArrowRight', place: 1, to: undefined },
  { name: 'follows a row', key: 'ArrowLeft', place: 1, options: { arrows: 'horizontal' }, to: 0 },
  { name: 'goes to the last entry', key: 'End', place: 0, to: 3 },
  { name: 'finds the next entry by its letter', key: 'o', place: 0, options: { labelOf }, to: 2 },
  { name: 'begins again from the top', key: 'é', place: 3, options: { labelOf }, to: 1 },
  { name: 'leaves letters to others', key: 'o', place: 0, to: undefined },
] as const)('$name', ({ key, place, to, ...rest }) => {
  expect(findByKey(key, place, LABELS.length, 'options' in rest ? rest.options : undefined)).toBe(to);
});
