import { expect, test } from 'vitest';

import { dalvoUtils } from './dalvoUtils.ts';
import { testText } from './texts.ts';

const { buildRegex, distributeDates, getItemWidth } = dalvoUtils;

const items = (count: number) => Array.from({ length: count }, (_, id) => ({ id }));

test.each([
  { name: 'spreads items from the first day to the last', count: 3, days: ['04', '11', '15'] },
  { name: 'gives one item the first day', count: 1, days: ['04'] },
  { name: 'fills the days in turn on request', count: 3, fillStrategy: 'first', days: ['04', '06', '08'] },
  { name: 'begins again when days run out', count: 4, weekdays: ['F'], days: ['08', '15', '08', '15'] },
])('$name', ({ count, fillStrategy, weekdays = ['M', ' W', 'F'], days }) => {
  const found = distributeDates(items(count), '2024-03-04', '2024-03-15', weekdays, { fillStrategy });
  expect(found.map(({ date }) => date)).toEqual(days.map((day) => `2024-03-${day}`));
});

test('loses no day to a change of clocks', () => {
  const found = distributeDates(items(3), '2024-03-09', '2024-03-11', ['S', 'Su', 'M']);
  expect(found.map(({ date }) => date)).toEqual(['2024-03-09', '2024-03-10', '2024-03-11']);
});

test.each([
  { message: 'Start and end dates required', start: '' },
  { message: 'Invalid date format', start: 'soon' },
  { message: 'Start date must be <= end date', start: '2024-04-01' },
  { message: 'At least one day must be selected', weekdays: ['Sa', ''] },
  { message: 'No matching weekdays in date range', weekdays: ['Su'] },
])('refuses to distribute: $message', ({ message, start = '2024-03-04', weekdays = ['M'] }) => {
  expect(() => distributeDates(items(1), start, '2024-03-08', weekdays)).toThrow(message);
});

test.each([
  { search: '/ab+c/gi', finds: ['xABBC', 'abc'], misses: ['ac'] },
  { search: ' a.b ', finds: ['A.B'], misses: ['axb'] },
  { search: '/[/', finds: ['a /[/ b'], misses: ['['] },
])('searches for $search', ({ search, finds, misses }) => {
  const expression = buildRegex(search)!;
  expect(finds.filter((text) => testText(expression, text))).toEqual(finds);
  expect(misses.filter((text) => testText(expression, text))).toEqual([]);
});

test.each([
  { width: 1296, card: '315px' },
  { width: 1295, card: '423.6666666666667px' },
  { width: 499, card: '499px' },
  { width: undefined, card: '333.3333333333333px' },
])('a card is $card wide in $width pixels', ({ width, card }) => {
  expect(getItemWidth(width)).toBe(card);
});
