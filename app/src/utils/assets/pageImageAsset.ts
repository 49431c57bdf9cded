import { getMainProcess, joinPath } from '@velmora/framework/connection';

import type { AssetContent, AssetNode } from './assetRecord.ts';
import { type Bookmark, readBookmarks, toBookmarkTree } from './bookmarks.ts';
import { type PageLabels, readPageLabels } from './pageLabels.ts';

/** The order of a page-image book, from its page folders and its bookmark file. */
export async function readPageImageAsset(id: string, folder: string): Promise<AssetContent> {
  const names = await getMainProcess().files.list(joinPath(folder, 'pages'));
  const count = names.filter((name) => /^page\d+$/.test(name)).length;
  const bookmarks = await readBookmarks(`file://${folder}/bookmark.json`);
  // Many books have none.
  const labels = await readPageLabels(`file://${folder}/pagelabels`).catch((): PageLabels => ({}));
  return {
    slates: Array.from({ length: count }, (_, index) => ({
      id: `${id}_`,
      type: 'slate',
      uri: `pages/page${index}`,
      playOrder: String(index + 1),
      ...(labels[index + 1] ? { title: labels[index + 1], label: labels[index + 1] } : {}),
    })),
    children: toBookmarkTree(bookmarks, toNode),
  };
}

function toNode({ cur, dest, parent, ttl }: Bookmark): AssetNode {
  return {
    id: String(cur),
    parentId: parent,
    title: ttl,
    ...(dest ? { id1: dest.p, uri: `pages/page${dest.p}`, playOrder: dest.p + 1 } : {}),
    children: [],
  };
}
