import { getHost } from '@velmora/framework';

import { removeBookResources, removeUnfinishedFiles } from '../resources/index.ts';
import { getPipelineValues, PARAM_EPUB } from './bookFolders.ts';
import type { StoredBook } from './downloadState.ts';
import { pathBelow } from './folderNames.ts';

/**
 * Which books are on disk whole. Each has a record beside its folder, which is written last and removed
 * first: wherever a run is cut short, a book without one is not complete.
 */
const RECORD_SUFFIX = `${PARAM_EPUB}.json`;

/** Answers the user's books and clears away everything else that lies in the user's folders. */
export async function openStoredBooks(userId: string): Promise<StoredBook[]> {
  const { USER_DATA_DOWNLOAD_PATH, USER_DATA_EXTRACTED_PATH } = await getPipelineValues();
  const { files } = getHost();
  // Archives are of use only until they are unpacked.
  await files.remove(pathBelow(USER_DATA_DOWNLOAD_PATH, userId));
  await removeUnfinishedFiles(userId);

  const folder = pathBelow(USER_DATA_EXTRACTED_PATH, userId);
  if (!(await files.facts(folder))) return [];
  const names = await files.list(folder);
  const books: StoredBook[] = [];
  const kept = new Set<string>();
  for (const name of names.filter((one) => one.endsWith(RECORD_SUFFIX))) {
    const id = name.slice(0, -RECORD_SUFFIX.length);
    const book = await readRecord(pathBelow(folder, name));
    if (book?.entry.id !== id || !names.includes(id + PARAM_EPUB)) continue;
    books.push(book);
    kept.add(name).add(id + PARAM_EPUB);
  }
  for (const name of names) if (!kept.has(name)) await files.remove(pathBelow(folder, name));
  return books;
}

export async function keepStoredBook(userId: string, book: StoredBook): Promise<void> {
  const { USER_DATA_EXTRACTED_PATH } = await getPipelineValues();
  const record = pathBelow(USER_DATA_EXTRACTED_PATH, userId, `${book.entry.id}${RECORD_SUFFIX}`);
  await getHost().files.write(record, JSON.stringify(book));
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

async function readRecord(path: string): Promise<StoredBook | undefined> {
  try {
    const record = JSON.parse(await getHost().files.readText(path)) as Partial<StoredBook>;
    return record.entry && record.result && { entry: record.entry, result: record.result };
  } catch (error) {
    console.warn('The record of a downloaded book can’t be read:', error);
    return undefined;
  }
}
