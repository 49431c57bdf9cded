/*
 * Checks how values are found by path and how a search answer is reshaped through a field map. A
 * value of 0 at `a` ends the walk and is returned itself, not `undefined`.
 */
import { expect, test } from 'vitest';

import { formatSearchData, getValue } from './searchData.ts';

test.each([
  { path: 'a.b', record: { a: { b: 1 } }, value: 1 },
  { path: ['a', 'b.c'], record: { a: { 'b.c': 2 } }, value: 2 },
  { path: 'a.b', record: { a: 0 }, value: 0 },
  { path: 'a.b', record: undefined, value: undefined },
])('finds $value at $path', ({ path, record, value }) => {
  expect(getValue(path, record)).toBe(value);
});

test('reshapes a search answer, best results first', () => {
  const answer = {
    total: 3,
    hits: [
      { kind: 'video', source: { title: 'A', rank: 1 } },
      { kind: 'page', source: { heading: 'B', rank: 5 } },
      { kind: 'toString' },
    ],
  };
  // `count` and `searchResults` name keys of the answer itself, while the other paths start at a
  // single hit. The type `toString` has no entry of its own here, so that hit keeps only its type
  // and, without a score, sorts as 0.
  const map = {
    count: 'total',
    searchResults: 'hits',
    type: 'kind',
    video: { title: 'source.title', score: 'source.rank' },
    page: { title: 'source.heading', score: 'source.rank' },
  };
  expect(formatSearchData(answer, map)).toEqual({
    count: 3,
    searchResults: [
      { type: 'page', title: 'B', score: 5 },
      { type: 'video', title: 'A', score: 1 },
      { type: 'toString' },
    ],
  });
});
