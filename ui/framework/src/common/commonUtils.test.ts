/*
 * Checks how `CommonUtils` classifies books by type and model, by their list of collections and by
 * their audio flag.
 */
import { expect, test } from 'vitest';

import { CommonUtils } from './commonUtils.ts';

// For `epub` the model decides: `CASTREL_EPUB3` gives true, plain `EPUB` false. `MIRRAT` needs no
// model.
test.each([
  ['MIRRAT', undefined, true],
  ['tessik', 'ANY', true],
  ['epub', 'CASTREL_EPUB3', true],
  ['epub', 'ZINTRA_EPUB', true],
  ['pdf', 'PDF', true],
  ['epub', 'EPUB', false],
  [undefined, undefined, false],
])('book type %s of model %s is read from its folder: %s', (type, model, isRead) => {
  expect(CommonUtils.isZintraBook(type, model)).toBe(isRead);
});

test('tells archived books and audiobooks', () => {
  expect(CommonUtils.isArchivedBook(['favourites', 'archived'])).toBe(true);
  expect(CommonUtils.isArchivedBook(null)).toBe(false);
  expect(['On', 'Off', '', undefined].map((value) => CommonUtils.isAudioBook(value))).toEqual([
    true,
    false,
    false,
    false,
  ]);
});
