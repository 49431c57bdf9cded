import type { TocNode } from '@velmora/assignments/foundation';
import { getStore } from '@velmora/framework/stores';
import { type AssetNode, entriesBelow } from '@velmora/pipeline/assets';
import type { CourseEntry } from '@velmora/pipeline/downloads';

/** The contents of a book from which assignments are made, with the book's own ids. */
export async function loadContents(book: CourseEntry): Promise<TocNode[]> {
  const assets = getStore('asset')!;
  if (!assets.getCurrentAsset(book.id)) await assets.fetch(book.id);
  const asset = assets.getCurrentAsset(book.id);
  if (!asset) throw new Error(`The contents of the book ${book.id} were not found.`);
  return toTocNodes(asset.children);
}

/** Hidden entries are no part of what can be assigned, nor is what lies below them. */
export function toTocNodes(entries: readonly AssetNode[], type = 'chapter'): TocNode[] {
  return entries
    .filter(({ display }) => display !== false)
    .map((entry) => ({
      id: entry.id,
      title: entry.title ?? entry.label ?? '',
      type,
      children: toTocNodes(entriesBelow(entry), 'section'),
    }));
}
