import { isZintra } from '@velmora/framework/environment';

import type { AssetRecord } from '../assets/assetRecord.ts';
import { readAsset } from '../assets/readAsset.ts';
import { type BookObject, restoreFonts } from '../epub/index.ts';
import type { StoredBook } from '../pipeline/index.ts';
import { findBookFolder } from './epubBookDetails.ts';

/** The order of a book that is on disk: its record, else what its files tell. */
export async function readStoredAsset(stored: StoredBook): Promise<AssetRecord> {
  if (stored.asset) return stored.asset;
  const folder = findContentFolder(stored);
  // Books without a record came with an earlier version, which left their fonts masked.
  await restoreFonts(folder);
  return readAsset(stored.entry, folder);
}

function findContentFolder({ result }: StoredBook): string {
  if ('fileCount' in result) return findBookFolder(result.book as BookObject).slice(0, -1);
  return (isZintra() ? result.contentPath : result.book.contentPath) ?? '';
}
