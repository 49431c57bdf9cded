import { expect, test } from 'vitest';

import type { PageNotes } from './pageNotes.ts';
import { studyPages } from './studyPages.ts';

test('knows the page of a selection that was made before its notes were there', () => {
  const frame = {} as HTMLIFrameElement;
  const notes = { page: { frame, item: { index: 0 } } } as PageNotes;
  studyPages.activate(frame);
  const remove = studyPages.add(notes);
  expect(studyPages.active).toBe(notes);
  remove();
  expect(studyPages.active).toBeUndefined();
});
