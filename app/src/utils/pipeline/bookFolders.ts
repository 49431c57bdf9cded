import type { BookshelfEntry, WrappedBook } from '@velmora/contract';
import { isPDF } from '@velmora/framework/books';
import { getMainProcess } from '@velmora/framework/connection';

import { liesIn, nameInAddress, pathBelow } from '../files/folderNames.ts';
import { rememberMainValues } from '../files/mainValues.ts';

/** Ends the name of a book's folder. The reader finds the folder in longer paths by the first "_book". */
export const PARAM_EPUB = '_book';

/** What the clean-up of a failed step needs to know of its record. */
export type FailedRecord = Partial<Pick<WrappedBook, 'book' | 'filePath' | 'contentPath' | 'fileSavePath'>>;

export const getPipelineValues = rememberMainValues(
  'USER_DATA_DOWNLOAD_PATH',
  'USER_DATA_EXTRACTED_PATH',
  'USER_DATA_ENV_CONFIG',
  'USER_DATA_ASSETS_PATH',
);

/** Nobody waits for a removal, except whoever wants to write to the book's folders again. */
const removals = new Set<Promise<void>>();

export function getArchiveAddress(entry: BookshelfEntry): string {
  return entry.desktop_url || entry.downloadUrl || '';
}

export async function getFileSavePath(entry: BookshelfEntry): Promise<string> {
  const name = nameInAddress(getArchiveAddress(entry));
  const { USER_DATA_DOWNLOAD_PATH } = await getPipelineValues();
  const folder = await makeBookFolder(USER_DATA_DOWNLOAD_PATH, entry.userId, entry.id);
  return pathBelow(folder, isPDF(entry.product_model) ? name : `${entry.id}${name}`);
}

export async function getExtractedBookPath(bookId: string, userId: string | undefined): Promise<string> {
  const { USER_DATA_EXTRACTED_PATH } = await getPipelineValues();
  return makeBookFolder(USER_DATA_EXTRACTED_PATH, userId, bookId);
}

/** Removes what the record names in the book's own folders, in the background. */
export function handleError(record: FailedRecord | undefined): void {
  const { book, filePath, contentPath, fileSavePath } = record ?? {};
  if (!book) return;
  const paths = [filePath, contentPath, fileSavePath].filter((path): path is string => Boolean(path));
  removeInBackground(async () => {
    const { USER_DATA_DOWNLOAD_PATH, USER_DATA_EXTRACTED_PATH } = await getPipelineValues();
    const folders = [USER_DATA_DOWNLOAD_PATH, USER_DATA_EXTRACTED_PATH].map((root) =>
      pathBelow(root, book.userId, `${book.id}${PARAM_EPUB}`),
    );
    for (const path of new Set(paths)) {
      if (folders.some((folder) => liesIn(path, folder))) await getMainProcess().files.remove(path);
    }
  });
}

export function removeInBackground(remove: () => Promise<void>): void {
  const removal = remove()
    .catch((error: unknown) => console.warn('A file of a book could not be removed:', error))
    .finally(() => removals.delete(removal));
  removals.add(removal);
}

export async function waitForRemovals(): Promise<void> {
  await Promise.all(removals);
}

async function makeBookFolder(root: string, userId: string | undefined, bookId: string): Promise<string> {
  const folder = pathBelow(root, userId, `${bookId}${PARAM_EPUB}`);
  await waitForRemovals();
  await getMainProcess().files.makeFolder(folder);
  return folder;
}
