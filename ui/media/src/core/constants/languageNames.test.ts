import { expect, test } from 'vitest';

import { LANGUAGE_NAMES } from './languageNames.table.ts';

test('names languages by their codes and by the other keys in use', () => {
  const { set1, set2 } = LANGUAGE_NAMES;
  expect(new Set(Object.values(set1)).size).toBe(183);
  expect(new Set(Object.values(set2))).toEqual(new Set(Object.values(set1)));
  expect([set1.km, set2.sqi, set1.nl, set2.nld, set1.Flemish, set2.nl]).toEqual([
    'Central Khmer',
    'Albanian',
    ...Array<string>(4).fill('Dutch'),
  ]);
});
