import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

import { LIBRARY } from '../library.table.ts';
import type { LibraryBook } from '../manifest.ts';
import { editionOf } from '../readBookPages.ts';
import { findPassage } from './findPassage.ts';
import { SAMPLE_NOTES, type SampleNote } from './sampleNotes.table.ts';

/** The sample instructor's notes in every edition of the books, as the annotation service keeps them. */
export async function readSampleNotes(folder: string, now = Date.now()): Promise<Record<string, unknown>[]> {
  const notes = LIBRARY.flatMap((book) => {
    const edition = editionOf(book);
    const own = SAMPLE_NOTES.filter((note) => edition === note.book || edition.startsWith(`${note.book}-`));
    return own.map((note) => ({ book, edition, note }));
  });
  return Promise.all(
    notes.map(async ({ book, edition, note }, index) => {
      const page = await readFile(join(folder, 'books', edition, `OPS/text/${note.page}.xhtml`), 'utf8');
      return toRecord(book, note, page, now - (notes.length - index) * 3_600_000);
    }),
  );
}

function toRecord({ product, item }: LibraryBook, note: SampleNote, page: string, time: number) {
  const { path, startOffset, endOffset, urn } = findPassage(page, note.words);
  const range = { start: path, end: path, startOffset, endOffset, isFromWeb: true };
  const counters = { mathmlCount: 0, mathmlLength: 0, mathmlStartCount: 0, mathmlStartLength: 0 };
  return {
    bookId: item.product_id,
    // One product names the pages of a book without their ending.
    pageId: product === 'zintra' ? note.page : `${note.page}.xhtml`,
    annotationType: 'Highlight',
    sourceType: 'highlight',
    color: note.color,
    noteType: note.course ? 'From Instructor' : 'Main Ideas',
    shared: note.course !== undefined,
    ...(note.course ? { courseId: note.course } : {}),
    status: 'Active',
    data: { title: /<title>(.*?)<\/title>/.exec(page)?.[1] ?? '' },
    highlight: {
      hasMathml: false,
      content: [{ type: 'text', content: { text: note.words, urns: { contentUrn: urn, versionUrn: '' } } }],
      ranges: [{ ...range, ...counters }],
      selectedText: note.words,
      noteText: note.text,
    },
    creationTime: time,
    updatedTime: time,
  };
}
