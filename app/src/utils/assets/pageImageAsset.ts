import { getHost, joinPath } from '@velmora/framework';

import { type Bookmark, fetchFile, readBookmarks } from '../bookDetails/bookmarks.ts';
import type { AssetContent, AssetNode } from './assetRecord.ts';

/** The order of a page-image book, from its page folders and its bookmark file. */
export async function readPageImageAsset(id: string, folder: string): Promise<AssetContent> {
  const names = await getHost().files.list(joinPath(folder, 'pages'));
  const count = names.filter((name) => /^page\d+$/.test(name)).length;
  const bookmarks = await readBookmarks(`file://${folder}/bookmark.json`);
  const labels = await readPageLabels(`file://${folder}/pagelabels`);
  return {
    slates: Array.from({ length: count }, (_, index) => ({
      id: `${id}_`,
      type: 'slate',
      uri: `pages/page${index}`,
      playOrder: String(index + 1),
      ...(labels[index + 1] ? { title: labels[index + 1], label: labels[index + 1] } : {}),
    })),
    children: toNodes(bookmarks ?? [], 0, 1),
  };
}

/** The labels by page number from 1; many books have none. */
async function readPageLabels(address: string): Promise<Record<string, string>> {
  try {
    return (await (await fetchFile(address)).json()) as Record<string, string>;
  } catch {
    return {};
  }
}

function toNodes(bookmarks: Bookmark[], parent: number, level: number): AssetNode[] {
  return bookmarks
    .filter((bookmark) => bookmark.parent === parent && bookmark.cur !== parent)
    .map(({ cur, dest, ttl }) => ({
      id: String(cur),
      id1: dest.p,
      parentId: parent,
      title: ttl,
      uri: `pages/page${dest.p}`,
      playOrder: dest.p + 1,
      level,
      children: toNodes(bookmarks, cur, level + 1),
    }));
}
