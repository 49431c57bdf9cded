import type { BookshelfEntry } from '@velmora/contract';
import { getMainProcess } from '@velmora/framework/connection';
import { CONSTANTS } from '@velmora/framework/constants';

import type { AssetNode, AssetRecord } from '../assets/assetRecord.ts';
import { readBookmarks, toBookmarkTree } from '../assets/bookmarks.ts';
import type { PageItem } from '../assets/pageItem.ts';
import { type PageLabels, readPageLabels } from '../assets/pageLabels.ts';
import { type BookDetails, type TocItem, withoutNa } from './bookDetails.ts';

const PAGE_PLAYLIST_TITLE_COPERTINA = 'copertina';
const PAGE_PLAYLIST_TITLE_COVER = 'cover';

export async function toSpdfBookDetails(entry: BookshelfEntry, asset: AssetRecord): Promise<BookDetails> {
  const folder = String(entry.contentPath);
  const base = `file://${folder}`;
  const pages = asset.slates.map(({ id }, index) => toPageItem(id, index, base));
  const children = toSpdfTocItems(asset.children);
  const pagePlaylist = await labelPages(pages, [
    `${folder}/${entry.bookId}_pageLabel`,
    `${folder}/pagelabels`,
  ]);
  return {
    author: withoutNa(entry.author ?? ''),
    bookId: entry.id,
    courseId: entry.id,
    contentType: CONSTANTS.CONTENT_TYPE_SPDF,
    isDoublePage: true,
    isFixedLayout: false,
    layoutDimensions: { rightStart: startsWithCover(pagePlaylist) },
    thumbnailUrl: entry.cover_image_url ?? '',
    title: entry.title,
    title2: entry.title,
    pagePlaylist,
    tocData: { children },
  };
}

/** A cover stands alone, on the right. */
export function startsWithCover([first]: PageItem[]): boolean {
  const title = first?.title?.toLowerCase();
  return title === PAGE_PLAYLIST_TITLE_COPERTINA || title === PAGE_PLAYLIST_TITLE_COVER;
}

/** Puts the labels of a page-label file on the pages; an empty list when the file cannot be read. */
export async function updatePlaylistWithPageLabels(
  address: string,
  playlist: PageItem[],
): Promise<PageItem[]> {
  let labels: PageLabels;
  try {
    labels = await readPageLabels(address);
  } catch (error) {
    console.error('BookContentUtils ::: updatePlaylistWithPageLabels --> error: ', error);
    return [];
  }
  for (const [index, page] of playlist.entries()) {
    page.title = labels[index + 1] || page.title;
    page.pagenumber = page.title ?? '';
  }
  return playlist;
}

/** The table of contents that a bookmark file holds; a bookmark without its parent stands at the top. */
export async function constructSpdfTocChildren(address: string): Promise<TocItem[]> {
  return toBookmarkTree<TocItem>(await readBookmarks(address), ({ parent, cur, dest, ttl }) => ({
    _id: parent,
    children: [],
    href: `Page ${cur}`,
    id: dest ? `Page ${dest.p}` : String(cur),
    id1: cur,
    label: ttl,
    parentId: parent,
  }));
}

async function labelPages(pages: PageItem[], files: string[]): Promise<PageItem[]> {
  for (const file of files.flatMap((name) => [name, `${name}.json`])) {
    if (!(await getMainProcess().files.facts(file))) continue;
    const labelled = await updatePlaylistWithPageLabels(`file://${file}`, pages);
    if (labelled.length > 0) return labelled;
  }
  return pages;
}

function toPageItem(slateId: string | number, index: number, base: string): PageItem {
  const address = `${base}/pages/page${index}`;
  return {
    _id: typeof slateId === 'number' ? slateId + index : slateId + String(index),
    href: address,
    id: `Page ${index}`,
    index,
    pagenumber: String(index + 1),
    title: `Page ${index + 1}`,
    type: 'page',
    uri: address,
  };
}

export function toSpdfTocItems(nodes: AssetNode[]): TocItem[] {
  return nodes.map((node) => ({
    _id: node.parentId,
    children: toSpdfTocItems(node.children ?? []),
    ...(node.id1 === undefined ? { id: node.id } : { href: `Page ${node.id1}`, id: `Page ${node.id1}` }),
    id1: node.id1,
    label: node.title,
    parentId: node.parentId,
    playOrder: node.playOrder,
    urn: node.uri,
  }));
}
