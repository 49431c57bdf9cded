import type { BookshelfEntry, WrappedBook } from '@velmora/contract';
import { pathSeparator } from '@velmora/framework/connection';

import type { BookObject, ParsedBook } from '../epub/index.ts';
import { findMovedPath } from '../files/movedPath.ts';
import { PARAM_EPUB } from './bookFolders.ts';
import type { StoredBook } from './downloadState.ts';

/** Where a book's record lies, and the book's own folder beside it. */
export interface RecordPlace {
  /** The user's folder of books. */
  folder: string;
  /** As the names of folder and record tell it. */
  id: string;
}

/** The record's text. Its paths begin in the user's folder, which may come to lie elsewhere. */
export function toRecordText({ entry, result, asset }: StoredBook, { folder }: RecordPlace): string {
  const start = folder + pathSeparator(folder);
  const shorten = (path: string) => (path.startsWith(start) ? path.slice(start.length) : path);
  return JSON.stringify({ entry: withPath(entry, shorten), result: withPaths(result, shorten), asset });
}

/** The book that the record describes; fails when it is damaged. */
export function readRecordText(text: string, place: RecordPlace): StoredBook {
  const record = JSON.parse(text) as StoredBook;
  const bookFolder = place.id + PARAM_EPUB;
  const complete = (path: string) =>
    path.startsWith(bookFolder)
      ? place.folder + pathSeparator(place.folder) + path
      : findMovedPath(path, place.folder, bookFolder);
  // Older records have ids that are numbers.
  const entry = { ...withPath(record.entry, complete), id: place.id };
  const result = withPaths(record.result, complete);
  const { asset } = record;
  if (!isParsed(result)) return { entry, result: { ...result, book: entry }, asset };
  return { entry, result: { ...result, book: { ...result.book, payload: entry } }, asset };
}

type ChangePath = (path: string) => string;

function withPath<Entry extends { contentPath?: string }>(entry: Entry, change: ChangePath): Entry {
  return entry.contentPath ? { ...entry, contentPath: change(entry.contentPath) } : entry;
}

function withPaths(result: WrappedBook | ParsedBook, change: ChangePath): WrappedBook | ParsedBook {
  if (!isParsed(result)) {
    // Of the archive nothing is left once its book is on disk.
    const { filePath: _filePath, ...facts } = result;
    return { ...withPath(facts, change), fileSavePath: '', book: withPath(result.book, change) };
  }
  const { metadata, pages, payload } = result.book;
  const book: BookObject = {
    ...result.book,
    metadata: { ...withPath(metadata, change), path: change(metadata.path) },
    pages: pages.map((page) => ({ ...page, url: `file://${change(page.url.slice('file://'.length))}` })),
    payload: withPath<BookshelfEntry>(payload, change),
  };
  return { ...result, book };
}

function isParsed(result: WrappedBook | ParsedBook): result is ParsedBook {
  return 'fileCount' in result;
}
