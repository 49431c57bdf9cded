import { expect, test } from 'vitest';

import type { ChapterSection } from '../../core/markup/interactiveMarkup.ts';
import { SectionHandler } from './sectionHandler.ts';

const makeHandler = (sections: ChapterSection[]) =>
  new SectionHandler({ navigation: { sections } }, (id) => id);

test.each([
  { time: 5, current: false, previous: false, next: 10 },
  { time: 10, current: 1, previous: false, next: 60 },
  { time: 60, current: 2, previous: 10, next: 120 },
  { time: 500, current: 3, previous: 60, next: false },
])('at $time s it stands in section $current', ({ time, current, previous, next }) => {
  const handler = makeHandler([
    { timestamps: ['00:00:10'] },
    { timestamps: ['00:01:00'] },
    { timestamps: ['00:02:00'] },
  ]);
  const getTime = () => time;
  expect(handler.getCurrentSectionIndex(getTime)).toBe(current);
  expect(handler.getPrevSectionTimestamp(getTime)).toBe(previous);
  expect(handler.getNextSectionTimestamp(getTime)).toBe(next);
});

test('a section without a time counts, but has no mark', () => {
  const handler = makeHandler([
    { name: 'Waves', timestamps: ['00:00:00', '00:00:05', '00:00:09'], endtimestamp: '00:00:30' },
    { name: 'Silence' },
  ]);
  expect(handler.getTotalNumberOfSections()).toBe(2);
  expect(handler.getNextSectionTimestamp(() => 1)).toBe(false);
  expect(handler.markers.map(({ title, id, time }) => [title, id, time])).toEqual([
    ['Waves', 'int_0', 0],
    ['Example 1', 'int_1', 5],
    ['Example 2', 'int_2', 9],
  ]);
  expect(handler.sections).toMatchObject([{ endTime: 30, sectionIndex: 0, children: [{}, {}] }]);
  handler.updateValues(null, (id) => id);
  expect([handler.sections, handler.markers, handler.menuItems]).toEqual([false, [], false]);
});
