import { expect, test } from 'vitest';

import type { TransferredAnnotation } from '../library/index.ts';
import { NoteConverter } from './noteConverter.ts';

const RANGE = { start: '/p[1]', end: '/p[1]', startOffset: 0, endOffset: 4 };
const HIGHLIGHT = {
  hasMathml: false,
  content: [{ type: 'text' as const, content: { text: 'Wave' } }],
  ranges: [RANGE],
};

function createConverter() {
  let last = 4;
  return new NoteConverter({ bookId: 'waves', pageId: 'ch1', courseId: 'c1' }, { get: () => (last += 1) });
}

test('keeps an annotation whole on its way to the store and back', () => {
  const converter = createConverter();
  const annotation: TransferredAnnotation = {
    id: 2,
    selectedText: 'Wave',
    color: '#31d0fd',
    text: 'Read this',
    shareable: true,
    courseId: 'c2',
    // As the editor leaves it: the old text is still in the highlight.
    highlight: { ...HIGHLIGHT, noteText: 'old' },
    chapter: { contextualInfo: { chapterId: 'c' }, pageTitle: 'Waves' },
    pageNo: 'xii',
    offlineId: 17,
    createdTime: 1000,
    updatedTime: 2000,
    flashcard: undefined,
    annotationType: 'Highlight',
  };
  const note = converter.toNote(annotation);
  expect(note).toMatchObject({
    bookId: 'waves',
    pageId: 'ch1',
    courseId: 'c2',
    color: 'Blue',
    creationTime: 1000,
    highlight: { noteText: 'Read this', ranges: [RANGE] },
  });
  expect(note).not.toHaveProperty('noteId');
  expect(note).not.toHaveProperty('flashcard');

  converter.storeServerId(2, 'local0');
  converter.storeServerId(2, 'n7');
  const highlight = { ...HIGHLIGHT, noteText: 'Read this' };
  expect(converter.toAnnotation({ ...note, noteId: 'n7' })).toEqual({ ...annotation, highlight });
  expect(converter.toNote(annotation).noteId).toBe('n7');
});

test('reads what other devices write', () => {
  const converter = createConverter();
  const note = { color: 'teal', highlight: HIGHLIGHT, updatedTime: '1970-01-01T00:00:03Z' };
  expect(converter.toAnnotation({ ...note, noteId: 'a' })).toMatchObject({
    id: 5,
    color: '#01cbb7',
    text: '',
    selectedText: 'Wave',
    updatedTime: 3000,
  });
  expect(converter.toAnnotation({ ...note, noteId: 'b' }).id).toBe(6);
  expect(converter.toAnnotation({ ...note, noteId: 'a' }).id).toBe(5);
  expect(converter.getInternalId('b')).toBe(6);
});
