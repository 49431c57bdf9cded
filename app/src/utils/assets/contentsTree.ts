import type { AssetNode } from './assetRecord.ts';
import { entriesBelow } from './pagePlace.ts';

/** An entry of a book's contents, under the book's own id. */
export interface ContentsNode {
  id: string;
  title: string;
  type: 'chapter' | 'module' | 'section';
  children: ContentsNode[];
}

/** Hidden entries are no part of what can be assigned, nor is what lies below them. */
export function toTocNodes(entries: readonly AssetNode[], isTop = true): ContentsNode[] {
  return entries
    .filter(({ display }) => display !== false)
    .map((entry) => {
      const children = toTocNodes(entriesBelow(entry), false);
      const type = isTop ? 'chapter' : children.length > 0 ? 'module' : 'section';
      return { id: entry.id, title: entry.title ?? entry.label ?? '', type, children };
    });
}

export function findEntry(entries: readonly AssetNode[], id: string): AssetNode | undefined {
  for (const entry of entries) {
    const found = entry.id === id ? entry : findEntry(entriesBelow(entry), id);
    if (found) return found;
  }
  return undefined;
}
