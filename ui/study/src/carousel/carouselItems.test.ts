import { expect, test } from 'vitest';

import { arrangeRecommendations, orderCourses } from './carouselItems.ts';

const named = (...names: string[]) => names.map((assetId) => ({ assetId }));
const back = named('a', 'b', 'c');

test.each([
  { lists: { jumpBackIn: back, recommendedNext: named('x') }, wide: 'a x b - c -', narrow: 'a b c' },
  { lists: { jumpBackIn: [], recommendedNext: named('x') }, wide: '- x', narrow: '' },
  { lists: { startWithTopics: back }, wide: 'a b c', narrow: 'a b c' },
])('recommends $wide, on a narrow window $narrow', ({ lists, wide, narrow }) => {
  const show = (isNarrow: boolean) =>
    arrangeRecommendations(lists, isNarrow)
      .map((item) => item?.assetId ?? '-')
      .join(' ');
  expect([show(false), show(true)]).toEqual([wide, narrow]);
});

test.each([
  { filter: 'All', rows: false, shown: 'a b c d' },
  { filter: 'All', rows: true, shown: 'b a c d' },
  { filter: 'Science', rows: false, shown: 'b d (a) (c)' },
  { filter: 'recommends', rows: false, shown: 'a b c d' },
])('shows for $filter the courses $shown', ({ filter, rows, shown }) => {
  const courses = ['a', 'b', 'c', 'd'].map((courseName) => ({ courseName, title: courseName }));
  const data = { courses, groups: [{ name: 'Science', vantrels: ['d', 'b'] }] };
  const ordered = orderCourses(data, filter, rows);
  const texts = ordered.map(({ courseName, disabled }) => (disabled ? `(${courseName})` : courseName));
  expect(texts.join(' ')).toBe(shown);
});
