import { expect, test } from 'vitest';

import { markAssignedSections } from '../../foundation/contents/assignedMarks.ts';
import { findNodeById, toNodeId } from '../../foundation/contents/tocNode.ts';
import { listRowMenuItems } from './rowMenu.ts';
import { readRowState } from './rowState.ts';
import { SAMPLE_CONTENTS } from './sampleContents.ts';
import { toggleChapterSelection } from './selection.ts';

test.each([
  { name: 'a section', click: 's3', selected: ['s1'], after: ['s1', 's3'] },
  {
    name: 'a chapter, in the order of the book',
    click: 'c1',
    selected: ['s3'],
    after: ['s3', 'c1', 'm1', 's1', 's2'],
  },
  {
    name: 'a chapter without what others have',
    click: 'c1',
    assigned: ['s2'],
    after: ['c1', 'm1', 's1', 's3'],
  },
  {
    name: 'nothing of a chapter whose free sections are all selected',
    click: 'c1',
    assigned: ['s2'],
    selected: ['s5', 'c1', 's1', 's3'],
    after: ['s5'],
  },
])('a click selects $name', ({ click, selected = [], assigned = [], after }) => {
  const nodes = markAssignedSections(SAMPLE_CONTENTS, assigned);
  expect(toggleChapterSelection(findNodeById(nodes, click)!, selected).map(toNodeId)).toEqual(after);
});

test.each([
  {
    id: 'c1',
    assigned: ['s1', 's2', 's3'],
    row: { isDisabled: true, isChecked: true, status: 'All', tooltip: 'taken' },
  },
  {
    id: 'c1',
    assigned: ['s1'],
    row: { isDisabled: false, status: 'Partially assigned', isDraggable: false },
  },
  { id: 's2', assigned: ['s1'], row: { isDisabled: false, status: undefined, isDraggable: true } },
  { id: 'c1', assigned: [], selected: ['s2'], row: { isChecked: false, isIndeterminate: true } },
  // What was picked before others took it can still be given back.
  { id: 's1', assigned: ['s1'], selected: ['s1'], row: { isDisabled: false, isChecked: true } },
])('with $assigned assigned elsewhere, $id is $row', ({ id, assigned, selected = [], row }) => {
  const nodes = markAssignedSections(SAMPLE_CONTENTS, assigned);
  const textInfo = { alreadyAssignedLabel: 'All', includedInAnotherAssignmentTooltip: 'taken' };
  const content = { nodes, textInfo, variant: 'schedule' as const, restrictAssigned: true };
  const level = id.startsWith('c') ? 0 : 1;
  expect(readRowState(findNodeById(nodes, id)!, level, selected, content)).toMatchObject(row);
});

test.each([
  { name: 'all there is', row: {}, ids: ['addToDate', 'questions', 'preview'] },
  { name: 'no day for what is assigned', row: { isAllAssigned: true }, ids: ['questions', 'preview'] },
  { name: 'no questions where there are none', row: { nodeCount: 0 }, ids: ['preview'] },
  { name: 'less for what is not selected', row: { isChecked: false }, ids: ['addToDate'] },
])('the menu of a chapter offers $name', ({ row, ids }) => {
  const scheduleMenuConfig = {
    items: [{ id: 'hidden' }, { id: 'addToDate', divider: true }, { id: 'questions' }, { id: 'preview' }],
    hiddenAlways: ['hidden'],
    hiddenWhenUnchecked: ['questions', 'preview'],
  };
  const state = {
    isAllAssigned: false,
    isChecked: true,
    isIndeterminate: false,
    nodeCount: 3,
    selectedCount: 3,
  };
  const items = listRowMenuItems({ scheduleMenuConfig }, { ...state, ...row });
  expect(items.map(({ id }) => id)).toEqual(ids);
  expect(items[0]!.divider).toBe(false);
});
