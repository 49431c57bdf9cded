import { getMainProcess } from '@velmora/framework/connection';

import { removeDrafts } from '../files/drafts.ts';
import { pathBelow } from '../files/folderNames.ts';
import { getPipelineValues, PARAM_EPUB } from './bookFolders.ts';
import { type RecordPlace, readRecordText, toRecordText } from './bookRecord.ts';
import type { StoredBook } from './downloadState.ts';

/**
 * Which books are on disk whole. Each has a record beside its folder, which is written last and removed
 * first: wherever a run is cut short, a book without one is not complete.
 */
const RECORD_SUFFIX = `${PARAM_EPUB}.json`;
/** Stands beside the record as long as page labels or resources are still to come. */
const EXTRAS_SUFFIX = `${PARAM_EPUB}.extras`;

interface FoundBooks {
  books: StoredBook[];
  /** The books whose extra material is not all there yet. */
  unfinished: StoredBook[];
}

/** Answers the user's books and clears away what unfinished downloads and removals left. */
export async function openStoredBooks(userId: string): Promise<FoundBooks> {
  const { USER_DATA_ASSETS_PATH, USER_DATA_DOWNLOAD_PATH, USER_DATA_EXTRACTED_PATH } =
    await getPipelineValues();
  // Archives are of use only until they are unpacked.
  await clearAway(pathBelow(USER_DATA_DOWNLOAD_PATH, userId));
  await removeDrafts(pathBelow(USER_DATA_ASSETS_PATH, userId)).catch(reportLeftover);

  const { files } = getMainProcess();
  const folder = pathBelow(USER_DATA_EXTRACTED_PATH, userId);
  if (!(await files.facts(folder))) return { books: [], unfinished: [] };
  const names = await files.list(folder);
  const ids = names
    .filter((name) => name.endsWith(RECORD_SUFFIX))
    .map((name) => name.slice(0, -RECORD_SUFFIX.length))
    .filter((id) => names.includes(id + PARAM_EPUB));
  const found = await Promise.all(
    ids.map(async (id) => ({ id, book: await readStoredBook({ folder, id }) })),
  );
  const whole = found.filter(({ book }) => book !== 'damaged');
  const kept = new Set(whole.flatMap(({ id }) => [id + RECORD_SUFFIX, id + PARAM_EPUB, id + EXTRAS_SUFFIX]));
  const leftovers = names.filter((name) => !kept.has(name));
  // The book's folder goes last: as long as it is there, its resources are known to be left, too.
  const gone = leftovers
    .map((name) => name.split(PARAM_EPUB, 1)[0] ?? '')
    .filter((id) => !kept.has(id + PARAM_EPUB));
  for (const id of new Set(gone)) await removeResources(userId, id).catch(reportLeftover);
  for (const name of leftovers) await clearAway(pathBelow(folder, name));
  const books = whole.flatMap(({ book }) => (book === undefined || book === 'damaged' ? [] : [book]));
  return { books, unfinished: books.filter(({ entry }) => names.includes(entry.id + EXTRAS_SUFFIX)) };
}

export async function keepStoredBook(userId: string, book: StoredBook): Promise<void> {
  const { USER_DATA_EXTRACTED_PATH } = await getPipelineValues();
  const folder = pathBelow(USER_DATA_EXTRACTED_PATH, userId);
  const { id } = book.entry;
  const text = toRecordText(book, { folder, id });
  const { files } = getMainProcess();
  await files.write(pathBelow(folder, id + EXTRAS_SUFFIX), '');
  await files.write(pathBelow(folder, id + RECORD_SUFFIX), text);
}

/** Notes that all of a book's extra material is there. */
export async function noteExtras(userId: string, id: string): Promise<void> {
  const { USER_DATA_EXTRACTED_PATH } = await getPipelineValues();
  await getMainProcess().files.remove(pathBelow(USER_DATA_EXTRACTED_PATH, userId, id + EXTRAS_SUFFIX));
}

/** Removes everything that the user's folders hold of a book. */
export async function removeBookFiles(userId: string, id: string): Promise<void> {
  const { USER_DATA_DOWNLOAD_PATH, USER_DATA_EXTRACTED_PATH } = await getPipelineValues();
  const { files } = getMainProcess();
  for (const suffix of [RECORD_SUFFIX, EXTRAS_SUFFIX]) {
    await files.remove(pathBelow(USER_DATA_EXTRACTED_PATH, userId, id + suffix));
  }
  await removeResources(userId, id);
  await files.remove(pathBelow(USER_DATA_DOWNLOAD_PATH, userId, id + PARAM_EPUB));
  await files.remove(pathBelow(USER_DATA_EXTRACTED_PATH, userId, id + PARAM_EPUB));
}

/** Undefined for a book that can't be read now: the next run may, so it stays where it is. */
async function readStoredBook(place: RecordPlace): Promise<StoredBook | 'damaged' | undefined> {
  const path = pathBelow(place.folder, place.id + RECORD_SUFFIX);
  const read = () => getMainProcess().files.readText(path);
  let text: string;
  try {
    text = await read().catch(read);
  } catch (error) {
    console.error('The record of a downloaded book can’t be read:', error);
    return undefined;
  }
  try {
    return readRecordText(text, place);
  } catch (error) {
    console.warn('The record of a downloaded book is damaged:', error);
    return 'damaged';
  }
}

/** Their records lie in the document database, which no start waits for. */
async function removeResources(userId: string, id: string): Promise<void> {
  const { removeBookResources } = await import('../resources/index.ts');
  await removeBookResources(userId, id);
}

/** What can't be removed keeps no book from being found. */
async function clearAway(path: string): Promise<void> {
  await getMainProcess().files.remove(path).catch(reportLeftover);
}

function reportLeftover(error: unknown): void {
  console.warn('What a download left could not be removed:', error);
}
