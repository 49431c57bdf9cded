import type { AssetNode } from '../assets/assetRecord.ts';

export const PLAYLIST_CHAPTER = 'chapter';
export const PLAYLIST_SLATE = 'slate';

export interface FlatTocItem {
  chapterId: string;
  chapterTitle?: string;
  id: string;
  href?: string;
  uri?: string;
  type: 'page';
  title?: string;
  playOrder?: string | number;
}

export interface PlaylistItem {
  id: string;
  type: string;
  children?: PlaylistItem[];
  parentid?: string;
}

export class PlaylistUtils {
  /** Every entry of a table of contents in reading order, each before those below it. */
  static flattenToc(nodes: AssetNode[]): FlatTocItem[] {
    return nodes.flatMap(({ id, title, uri, playOrder, children = [] }) => [
      { chapterId: id, chapterTitle: title, id, href: uri, uri, type: 'page', title, playOrder },
      ...PlaylistUtils.flattenToc(children),
    ]);
  }

  /** Collects the pages of a playlist; each learns the chapter right above it. */
  static playlistMapper(
    items: PlaylistItem[],
    collection: PlaylistItem[] = [],
    chapterId?: string,
  ): PlaylistItem[] {
    for (const item of items) {
      if (item.type === PLAYLIST_SLATE) {
        item.parentid = chapterId;
        collection.push(item);
      } else if (item.children?.length) {
        const above = item.type === PLAYLIST_CHAPTER ? item.id : undefined;
        PlaylistUtils.playlistMapper(item.children, collection, above);
      }
    }
    return collection;
  }
}
