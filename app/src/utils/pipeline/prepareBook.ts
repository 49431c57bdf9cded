import type { BookshelfEntry } from '@velmora/contract';
import { getMainProcess, joinPath } from '@velmora/framework/connection';

import { type AssetRecord, readAsset } from '../assets/index.ts';
import { restoreFonts } from '../epub/index.ts';
import { getExtractedBookPath } from './bookFolders.ts';

/**
 * Readies an unpacked book for its reader, and answers what every opening needs to know. Page-image books need
 * none of it: their order lies open in the names of their folders.
 */
export async function prepareBook(entry: BookshelfEntry): Promise<AssetRecord | undefined> {
  const folder = await getExtractedBookPath(entry.id, entry.userId);
  const container = await getMainProcess().files.facts(joinPath(folder, 'META-INF', 'container.xml'));
  if (!container) return undefined;
  await restoreFonts(folder);
  return readAsset(entry, folder);
}
