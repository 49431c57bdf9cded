import { getHost } from '@velmora/framework';

import { removeBookResources, removeUnfinishedFiles } from '../resources/index.ts';
import { getPipelineValues, PARAM_EPUB } from './bookFolders.ts';
import { type RecordPlace, readRecordText, toRecordText } from './bookRecord.ts';
import type { StoredBook } from './downloadState.ts';
import { pathBelow } from './folderNames.ts';

/**
 * Which books are on disk whole. Each has a record beside its folder, which is written last and removed
 * first: wherever a run is cut short, a book without one is not complete.
 */
const RECORD_SUFFIX = `${PARAM_EPUB}.json`;

/** Answers the user's books and clears away what unfinished downloads and removals left. */
export async function openStoredBooks(userId: string): Promise<StoredBook[]> {
  const { USER_DATA_DOWNLOAD_PATH, USER_DATA_EXTRACTED_PATH } = await getPipelineValues();
  // Archives are of use only until they are unpacked.
  await clearAway(pathBelow(USER_DATA_DOWNLOAD_PATH, userId));
  await removeUnfinishedFiles(userId).catch(reportLeftover);

  const { files } = getHost();
  const folder = pathBelow(USER_DATA_EXTRACTED_PATH, userId);
  if (!(await files.facts(folder))) return [];
  const names = await files.list(folder);
  const ids = names
    .filter((name) => name.endsWith(RECORD_SUFFIX))
    .map((name) => name.slice(0, -RECORD_SUFFIX.length))
    .filter((id) => names.includes(id + PARAM_EPUB));
  const found = await Promise.all(
    ids.map(async (id) => ({ id, book: await readStoredBook({ folder, id }) })),
  );
  const whole = found.filter(({ book }) => book !== 'damaged');
  const kept = new Set(whole.flatMap(({ id }) => [id + RECORD_SUFFIX, id + PARAM_EPUB]));
  for (const name of names) if (!kept.has(name)) await clearAway(pathBelow(folder, name));
  return whole.flatMap(({ book }) => (book === undefined || book === 'damaged' ? [] : [book]));
}

export async function keepStoredBook(userId: string, book: StoredBook): Promise<void> {
  const { USER_DATA_EXTRACTED_PATH } = await getPipelineValues();
  const folder = pathBelow(USER_DATA_EXTRACTED_PATH, userId);
  const { id } = book.entry;
  const text = toRecordText(book, { folder, id });
  await getHost().files.write(pathBelow(folder, id + RECORD_SUFFIX), text);
}

/** Removes everything that the user's folders hold of a book. */
export async function removeBookFiles(userId: string, id: string): Promise<void> {
  const { USER_DATA_DOWNLOAD_PATH, USER_DATA_EXTRACTED_PATH } = await getPipelineValues();
  const { files } = getHost();
  await files.remove(pathBelow(USER_DATA_EXTRACTED_PATH, userId, `${id}${RECORD_SUFFIX}`));
  await files.remove(pathBelow(USER_DATA_EXTRACTED_PATH, userId, `${id}${PARAM_EPUB}`));
  await files.remove(pathBelow(USER_DATA_DOWNLOAD_PATH, userId, `${id}${PARAM_EPUB}`));
  await removeBookResources(userId, id);
}

/** Undefined for a book that can't be read now: the next run may, so it stays where it is. */
async function readStoredBook(place: RecordPlace): Promise<StoredBook | 'damaged' | undefined> {
  const path = pathBelow(place.folder, place.id + RECORD_SUFFIX);
  const read = () => getHost().files.readText(path);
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

/** What can't be removed keeps no book from being found. */
async function clearAway(path: string): Promise<void> {
  await getHost().files.remove(path).catch(reportLeftover);
}

function reportLeftover(error: unknown): void {
  console.warn('What a download left could not be removed:', error);
}
