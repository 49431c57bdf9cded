import type { BookshelfEntry } from '@velmora/contract';
import { getMainProcess, joinPath } from '@velmora/framework/connection';

import type { AssetRecord } from './assetRecord.ts';
import { readPackageAsset } from './packageAsset.ts';
import { readPageImageAsset } from './pageImageAsset.ts';

/** Reads a book's order from its content folder, so that it is known without a connection. */
export async function readAsset(entry: BookshelfEntry, folder: string): Promise<AssetRecord> {
  const container = await getMainProcess().files.facts(joinPath(folder, 'META-INF', 'container.xml'));
  const content = container ? await readPackageAsset(folder) : await readPageImageAsset(entry.id, folder);
  return { id: entry.id, productId: entry.id, bookId: String(entry.bookId ?? entry.id), ...content };
}
