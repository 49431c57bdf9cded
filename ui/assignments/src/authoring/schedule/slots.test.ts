import { expect, test } from 'vitest';

import type { TocNode } from '../../foundation/contents/tocNode.ts';
import { buildQuickScheduleAssignments } from '../../foundation/schedule/quickSchedule.ts';
import { buildUnscheduledNodeCopy, findTakenIds } from '../contents/scheduledContent.ts';
import { coverSlot } from './coverSlot.ts';
import { rescheduleSlots } from './rescheduleSlots.ts';
import { addContentNodeToSlot, addNodeCopy, removeSection } from './slotContent.ts';
import { hasAnyQuickScheduleSlotWithQuestions, hasQuickScheduleSlotZeroQuestions } from './slotQuestions.ts';
import { createQuickScheduleSlot, isDateWithinSchedule, moveSlot, upsertSlotByDate } from './slots.ts';

const section = (id: string, title: string): TocNode => ({ id, title, type: 'section' });
const SECTIONS = [section('a', '3.1 Strings'), section('b', '3.2 Pipes'), section('c', '  Bells ')];
const MODULE: TocNode = { id: 'm', title: '3.3: Rooms', type: 'module', children: [section('d', 'Halls')] };
const CHAPTER: TocNode = { id: 'ch3', title: '3 Music', type: 'chapter', children: [...SECTIONS, MODULE] };
const CONTENTS = [CHAPTER];

const VALUES = { dueDays: ['M', 'W'], dueTime: '18:00', startDate: '2025-09-01', endDate: '2025-09-10' };
const SLOTS = buildQuickScheduleAssignments(VALUES);
const [first, second] = SLOTS as [(typeof SLOTS)[0], (typeof SLOTS)[0]];

test('numbers a slot for another day after all others, and puts it in their order', () => {
  const slot = createQuickScheduleSlot({
    dateIso: '2025-09-05',
    scheduleFormValues: VALUES,
    assignments: SLOTS,
  });
  expect(slot).toMatchObject({
    id: 'assignment-qs-5-2025-09-05',
    title: 'Assignment 5',
    time: '18:00',
    contentNodes: [],
  });
  const days = upsertSlotByDate(SLOTS, slot).map(({ date }) => date);
  expect(days).toEqual(['2025-09-01', '2025-09-03', '2025-09-05', '2025-09-08', '2025-09-10']);
  const replaced = upsertSlotByDate(SLOTS, { ...second, title: 'Other' });
  expect(replaced.map(({ title }) => title)).toEqual([
    'Assignment 1',
    'Other',
    'Assignment 3',
    'Assignment 4',
  ]);
});

test('holds one copy of each entry, with a short name for it', () => {
  const filled = ['b', 'c', 'b', 'm'].reduce(
    (slot, id) => addContentNodeToSlot(slot, { id }, CONTENTS),
    first,
  );
  expect(filled.sections).toEqual([
    { id: 'b', label: '3.2' },
    { id: 'c', label: 'Bells' },
    { id: 'm', label: '3.3' },
  ]);
  expect(filled.chapters).toEqual([MODULE]);
  expect(removeSection(filled, '3.2').sections.map(({ id }) => id)).toEqual(['c', 'm']);
});

test('a chapter comes without what other slots have, and gives free what they lose', () => {
  const withSection = addContentNodeToSlot(first, { id: 'a' }, CONTENTS);
  const rest = buildUnscheduledNodeCopy(CHAPTER, CONTENTS, [withSection])!;
  expect(rest.children!.map(({ id }) => id)).toEqual(['b', 'c', 'm']);
  const withChapter = addNodeCopy(second, rest, CONTENTS);
  expect(buildUnscheduledNodeCopy(CHAPTER, CONTENTS, [withSection, withChapter])).toBeNull();

  const emptied = removeSection(withSection, 'a');
  expect([...findTakenIds([emptied, withChapter], CONTENTS)].toSorted()).toEqual(['b', 'c', 'd', 'm']);
  const freed = buildUnscheduledNodeCopy(CHAPTER, CONTENTS, [emptied, withChapter])!;
  expect(freed.children!.map(({ id }) => id)).toEqual(['a']);
  // The slot that has the other sections gets this one back in its place.
  expect(addNodeCopy(withChapter, freed, CONTENTS).contentNodes).toEqual([CHAPTER]);
});

test('moves what is due to a free day, and changes days with an empty slot', () => {
  const filled = addContentNodeToSlot(first, { id: 'a' }, CONTENTS);
  const slots = [filled, ...SLOTS.slice(1)];
  const toDays = (list: readonly { id: string; date: string }[]) =>
    list.map(({ id, date }) => `${id.at(-1)} ${date.slice(-2)}`);
  expect(toDays(moveSlot(slots, filled.id, '2025-09-04'))).toEqual(['2 03', '1 04', '3 08', '4 10']);
  expect(toDays(moveSlot(slots, filled.id, '2025-09-08'))).toEqual(['3 01', '2 03', '1 08', '4 10']);
  expect(moveSlot(slots, second.id, '2025-09-01')).toBe(slots);
});

test('keeps what is due on days of the new term, and tells what has none', () => {
  const fill = (slot: typeof first, id: string) => addContentNodeToSlot(slot, { id }, CONTENTS);
  const byHand = { ...fill(SLOTS[2]!, 'c'), date: '2025-09-05' };
  const slots = [{ ...fill(first, 'a'), title: 'Strings' }, fill(second, 'b'), byHand, SLOTS[3]!];
  const next = rescheduleSlots({ values: VALUES, slots }, { ...VALUES, dueDays: ['M', 'T'] });
  expect(next.slots.map(({ date, title, sections }) => [date, title, sections[0]?.label])).toEqual([
    ['2025-09-01', 'Strings', '3.1'],
    ['2025-09-02', 'Assignment 2', undefined],
    ['2025-09-05', 'Assignment 3', 'Bells'],
    ['2025-09-08', 'Assignment 3', undefined],
    ['2025-09-09', 'Assignment 4', undefined],
  ]);
  expect(next.lost.map(({ date }) => date)).toEqual(['2025-09-03']);
  expect(new Set(next.slots.map(({ id }) => id)).size).toBe(5);
});

test('stores a chapter of which a part lies elsewhere by its pages', () => {
  const rest = buildUnscheduledNodeCopy(CHAPTER, CONTENTS, [
    addContentNodeToSlot(first, { id: 'a' }, CONTENTS),
  ])!;
  const coverage = coverSlot(addNodeCopy(second, rest, CONTENTS), CONTENTS);
  expect(new Set(coverage.pages)).toEqual(new Set(['b', 'c', 'd', 'm', 'ch3']));
  expect(coverage.chapters).toMatchObject([{ chapterId: 'ch3', selectedNodeId: 'b' }]);
});

test('counts what students will be asked', () => {
  const source = {
    questionCounts: [{ chapterId: 'ch3', questions: [{ pageId: 'a' }, { pageId: 'a' }] }],
    sourceTocData: CONTENTS,
  };
  const asked = addContentNodeToSlot(first, { id: 'a' }, CONTENTS);
  const silent = addContentNodeToSlot(first, { id: 'b' }, CONTENTS);
  expect([first, asked, silent].map((slot) => hasQuickScheduleSlotZeroQuestions(slot, source))).toEqual([
    false,
    false,
    true,
  ]);
  expect(hasAnyQuickScheduleSlotWithQuestions([silent, asked], source)).toBe(true);
  expect(hasAnyQuickScheduleSlotWithQuestions([silent], source)).toBe(false);
  expect(hasAnyQuickScheduleSlotWithQuestions(null, source)).toBe(false);
});

test.each([
  { day: '2025-09-01', isInside: true },
  { day: '2025-09-10', isInside: true },
  { day: '2025-09-11', isInside: false },
  { day: 'soon', isInside: false },
])('$day lies in the schedule: $isInside', ({ day, isInside }) => {
  expect(isDateWithinSchedule(day, VALUES)).toBe(isInside);
});
