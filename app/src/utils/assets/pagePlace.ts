import { decodeEscapes } from '@velmora/framework/connection';

import type { AssetNode, AssetSlate } from './assetRecord.ts';
import { listPageIds } from './pageIds.ts';

export interface PagePlace {
  pageId: string;
  fragment: string;
}

/** Where in the reader an entry of the contents begins; nothing for one that only heads those below it. */
export function findPagePlace(slates: readonly AssetSlate[], node: AssetNode): PagePlace | undefined {
  if (node.id1 !== undefined) return { pageId: `Page ${node.id1}`, fragment: '' };
  const [path = '', fragment = ''] = (node.href ?? node.uri ?? '').split('#');
  const page = slates.findIndex(({ uri }) => decodeEscapes(uri) === decodeEscapes(path));
  const pageId = listPageIds(slates)[page];
  return pageId === undefined ? undefined : { pageId, fragment: decodeEscapes(fragment) };
}

/** The entries right below another one. */
export function entriesBelow(node: AssetNode): readonly AssetNode[] {
  return node.items ?? node.children ?? node.content ?? [];
}

/**
 * The entry at a place such as "0.2.1": its position on each level, as the reader counts them. Dividers between
 * parts of the book are none.
 */
export function findEntryAt(entries: readonly AssetNode[], place: string): AssetNode | undefined {
  let below = entries.filter(({ part }) => !part);
  let found: AssetNode | undefined;
  for (const position of place.split('.')) {
    found = below[Number(position)];
    below = found ? [...entriesBelow(found)] : [];
  }
  return found;
}
