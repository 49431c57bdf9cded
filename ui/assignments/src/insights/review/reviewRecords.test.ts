import { expect, test } from 'vitest';

import { findFirstSelection, findNextSelection, findTopic, type ReviewSection } from './reviewRecords.ts';

const topic = (name: string, chapterTitle = '') => ({ name, chapterTitle });
const sections: ReviewSection[] = [
  { id: 'Okay', label: 'Okay', topics: ['A', 'B'] },
  { id: 'needs REVIEW', label: 'Needs review', topics: [topic('C::D', 'One'), topic('C::D', 'Two')] },
  { id: 'Great', label: 'Great' },
];

test.each([
  { name: 'begins with what needs review', from: sections, found: ['needs REVIEW', 'C::D', 'One'] },
  {
    name: 'passes a section whose first topic has no name',
    from: [sections[0]!, { id: 'Needs review', label: '', topics: [topic(''), topic('E')] }],
    found: ['Okay', 'A', ''],
  },
  { name: 'finds nothing where there is nothing', from: [], found: ['Needs review', '', ''] },
])('$name', ({ from, found }) => {
  const { section, label, chapterTitle } = findFirstSelection(from);
  expect([section, label, chapterTitle]).toEqual(found);
});

test('tells topics of one name apart, and goes on to the next when one has left', () => {
  const second = { section: 'Needs review', type: 'topic', label: 'C::D', chapterTitle: 'Two' };
  expect(findTopic(sections, second)?.position).toBe(1);

  const without = (position: number) =>
    sections.map((section, index) =>
      index === 1 ? { ...section, topics: section.topics!.toSpliced(position, 1) } : section,
    );
  expect(findTopic(without(1), second)).toBeUndefined();
  expect(findNextSelection(without(1), second, 1).chapterTitle).toBe('One');
  expect(findNextSelection(without(0), { ...second, chapterTitle: 'One' }, 0).chapterTitle).toBe('Two');
  expect(findNextSelection([sections[0]!], second, 1).label).toBe('A');
});
