/*
 * Unpacks a downloaded archive into the book's folder, finds where the content lies in it and, for
 * some kinds of book, parses the package. One entry point chooses the way by product and book
 * type, and announces and cleans up after failures. The steps share the record: the archive's path
 * must be in filePath before unpacking, and the content path found is written back for later
 * steps. Removals run in the background.
 */
import type { BookshelfEntry, WrappedBook } from '@velmora/contract';
import { isZintraBook, isPDF } from '@velmora/framework/books';
import { getMainProcess, lastSegment } from '@velmora/framework/connection';
import { isZintra } from '@velmora/framework/environment';

import { constructBookData, generateBookObject, type ParsedBook } from '../epub/index.ts';
import { getExtractedBookPath, handleError, removeInBackground } from './bookFolders.ts';
import { findPageFolder, findPublicationFolder } from './contentFolder.ts';

/**
 * A parsed book comes from the ways that read the package; the others hand back the record they
 * were given.
 */
export type ExtractionResult = ParsedBook | WrappedBook;

/** Unpacks a downloaded book in the way of the product; after a failure nothing of it is left. */
export async function extractBook(payload: WrappedBook): Promise<ExtractionResult> {
  // The steps below look for the archive in filePath, while the download left its place in
  // fileSavePath.
  payload.filePath = payload.fileSavePath;
  try {
    if (isZintra()) return await handleExtraction(payload);
    // Awaited here, since a promise returned as it is would reject outside this try and skip the
    // clean-up.
    return isEpub(payload.book) ? await extractEpub(payload) : await extractSpdf(payload);
  } catch (error) {
    console.error('BackgroundTaskUtils ::: extraction failed', error);
    getMainProcess().notify('extraction-failed-from-renderer', payload);
    handleError(payload);
    // Thrown again so that the caller learns of the failure; the removal started above goes on
    // meanwhile.
    throw error;
  }
}

/** Unpacks an EPUB book of the Kestro product and reads its package. */
export async function extractEpub(payload: WrappedBook): Promise<ParsedBook> {
  getMainProcess().notify('extraction-progress-from-renderer', payload);
  const archive = getArchive(payload);
  try {
    const folder = await unpack(payload);
    // Set before parsing, so that the clean-up can find the folder if parsing fails.
    payload.contentPath = await findPublicationFolder(folder);
    // When the publication lies at the top of the unpacked folder, the archive itself is the
    // source; when it lies deeper, that inner folder is.
    const source = payload.contentPath === folder ? archive : payload.contentPath;
    const parsedBook = await generateBookObject(payload, source);
    // Must wait until parsing is over, because the archive may be what is being parsed.
    removeArchive(archive);
    return parsedBook;
  } catch (error) {
    console.error('BackgroundTaskUtils ::: extractEpubFile - extractEpubFileError', error);
    handleError(payload);
    throw error;
  }
}

/** Unpacks a page-image book of the Kestro product. */
export async function extractSpdf(payload: WrappedBook): Promise<WrappedBook> {
  getMainProcess().notify('extraction-progress-from-renderer', payload);
  try {
    const folder = await unpack(payload);
    removeArchive(getArchive(payload));
    // Written to the book, not to the record as for EPUB: the page labels are later stored in the
    // folder that the book names.
    payload.book.contentPath = await findPageFolder(folder);
    return payload;
  } catch (error) {
    console.error('BackgroundTaskUtils ::: extractPdfFile ::: err', error);
    handleError(payload);
    throw error;
  }
}

/** Unpacks a book of the Zintra product; cleaning up after a failure is the caller's. */
export async function handleExtraction(payload: WrappedBook): Promise<WrappedBook | ParsedBook> {
  getMainProcess().notify('extraction-progress-from-renderer', payload);
  const archive = getArchive(payload);
  // An empty path is refused without asking the main process; a folder or a path with no facts is
  // refused too.
  if (!archive || (await getMainProcess().files.facts(archive))?.kind !== 'file') {
    throw new Error(`Downloaded file missing or path empty: ${archive}`);
  }
  const folder = await unpack(payload);
  const { book_type, product_model } = payload.book;
  if (isZintraBook(book_type, product_model)) {
    const isPdf = isPDF(product_model) && isZintra();
    // The search for the pages is also given the archive's file name, the last part of its path.
    payload.contentPath = isPdf
      ? await findPageFolder(folder, lastSegment(archive))
      : await findPublicationFolder(folder);
    removeArchive(archive);
    return payload;
  }
  try {
    // The remaining books are parsed from the folder, and the archive goes only after that has
    // worked.
    const parsedBook = await constructBookData(payload, await findPublicationFolder(folder));
    removeArchive(archive);
    return parsedBook;
  } catch (error) {
    console.error('BackgroundTaskUtils ::: handleExtraction', error);
    throw error;
  }
}

/** Answers the number of the archive's entries. */
export function unzipStream(archive: string, folder: string): Promise<number> {
  return getMainProcess().files.unpack(archive, folder);
}

/**
 * Upper and lower case don't matter. A missing type counts as not EPUB, so Kestro then unpacks the
 * book as page images.
 */
export function isEpub({ book_type }: BookshelfEntry): boolean {
  return book_type?.toLowerCase() === 'epub';
}

/** A book that can't be unpacked leaves nothing in its folder, which no record names yet. */
async function unpack(payload: WrappedBook): Promise<string> {
  // This waits for removals still running and makes the folder, so an earlier clean-up can't
  // delete what is unpacked now.
  const folder = await getExtractedBookPath(payload.book.id, payload.book.userId);
  try {
    await unzipStream(getArchive(payload), folder);
    return folder;
  } catch (error) {
    removeInBackground(() => getMainProcess().files.remove(folder));
    throw error;
  }
}

/**
 * A record without a path gives '', which the Zintra way tests for before unpacking.
 */
function getArchive({ filePath = '' }: WrappedBook): string {
  return filePath;
}

/**
 * Extraction doesn't wait for this, and a failed removal only logs a warning, so the book still
 * counts as unpacked.
 */
function removeArchive(archive: string): void {
  removeInBackground(() => getMainProcess().files.remove(archive));
}
