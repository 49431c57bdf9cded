import type { WrappedBook } from '@velmora/contract';
import { getMainProcess, joinPath } from '@velmora/framework/connection';

import { type AssetRecord, readAsset } from '../assets/index.ts';
import { restoreFonts } from '../epub/index.ts';

/**
 * Readies an unpacked book for its reader, and answers what every opening needs to know. Page-image books need
 * none of it: their order lies open in the names of their folders.
 */
export async function prepareBook({ book, contentPath }: WrappedBook): Promise<AssetRecord | undefined> {
  const container = contentPath && joinPath(contentPath, 'META-INF', 'container.xml');
  if (!container || !(await getMainProcess().files.facts(container))) return undefined;
  await restoreFonts(contentPath);
  return readAsset(book, contentPath);
}
