import { getStore } from '@velmora/framework/stores';

import { type ContentsNode, toTocNodes } from './contentsTree.ts';

/** The contents of a book from which assignments are made, with the book's own ids. */
export async function loadContents(id: string): Promise<ContentsNode[]> {
  const assets = getStore('asset')!;
  if (!assets.getCurrentAsset(id)) await assets.fetch(id);
  const asset = assets.getCurrentAsset(id);
  if (!asset) throw new Error(`The contents of the book ${id} were not found.`);
  return toTocNodes(asset.children);
}
