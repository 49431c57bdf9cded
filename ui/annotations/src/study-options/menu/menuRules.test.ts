import { expect, test } from 'vitest';

import type { AnnotationInHand } from './annotationInHand.ts';
import { menuRules } from './menuRules.ts';

const TOOLS = {
  showHighlights: true,
  showNote: true,
  showFlashcard: true,
  showSearch: true,
  showShare: true,
};
const HIGHLIGHT: AnnotationInHand = { id: 'n1', char: 'M', annotationType: 'Highlight' };
const NOTE: AnnotationInHand = { ...HIGHLIGHT, highlight: { noteText: 'Why?' } };
const CREATION = ['showHiglight', 'showNoteCreateEdit', 'showFlashcardCreateEdit'];

test.each<{ name: string; annotation: AnnotationInHand; given?: object; shown: string[] }>([
  { name: 'a selection', annotation: {}, shown: [...CREATION, 'showSearch'] },
  { name: 'a highlight without a note', annotation: HIGHLIGHT, shown: [...CREATION, 'showShare'] },
  {
    name: 'a note of blanks',
    annotation: { ...HIGHLIGHT, highlight: { noteText: '  ' } },
    shown: [...CREATION, 'showShare'],
  },
  { name: 'a note', annotation: NOTE, shown: [...CREATION, 'showShare', 'showDelete'] },
  {
    name: 'a note that is not stored yet',
    annotation: { ...NOTE, id: 3 },
    given: { getServerId: () => undefined },
    shown: CREATION,
  },
  {
    name: 'a note that was made offline',
    annotation: { ...NOTE, id: 0 },
    given: { getServerId: () => 'local0' },
    shown: [...CREATION, 'showShare', 'showDelete'],
  },
  {
    name: 'the shared note of somebody else',
    annotation: { ...NOTE, shareable: true },
    given: { showShare: false },
    shown: CREATION,
  },
  {
    name: 'a flashcard',
    annotation: { ...NOTE, annotationType: 'flashcard' },
    shown: ['showFlashcardCreateEdit'],
  },
])('offers what fits $name', ({ annotation, given, shown }) => {
  const { hasServerId: _, ...rules } = menuRules;
  const offered = Object.entries(rules).filter(([, isShown]) => isShown({ ...TOOLS, ...given, annotation }));
  expect(offered.map(([name]) => name)).toEqual(shown);
});
