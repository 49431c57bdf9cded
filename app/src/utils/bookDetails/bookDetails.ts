import type { AssetContent, AssetSlate } from '../assets/assetRecord.ts';

/** A page as the reader's views take it. */
export interface PageItem extends Pick<AssetSlate, 'layout' | 'spread' | 'isForeign'> {
  _id?: string | number;
  href: string;
  id: string;
  index: number;
  pagenumber: string;
  title?: string;
  type: 'page';
  uri: string;
  /** Of a page with scripts of its own: its address when they may run. At `uri` it is shown without them. */
  scriptedUri?: string;
}

export interface TocItem {
  _id?: string | number;
  children: TocItem[];
  id: string;
  label?: string;
  urn?: string;
  level?: number;
  href?: string;
  url?: string;
  audio?: unknown;
  audioTTSMetadata?: unknown;
  id1?: string | number;
  parentId?: string | number;
  playOrder?: string | number;
}

/** The reader's description of a downloaded book. */
export interface BookDetails {
  author?: string;
  bookId: string;
  courseId?: string;
  contentType: string;
  isDoublePage: boolean;
  /** Whether the pages are fixed unless their own `layout` says otherwise. */
  isFixedLayout: boolean;
  /** Whether the pages are turned from right to left. */
  isRightToLeft?: boolean;
  /** The size of the first fixed page, for those without one of their own, and whether it stands alone. */
  layoutDimensions: { height?: number; width?: number; rightStart?: boolean };
  thumbnailUrl: string;
  title?: string;
  title2?: string;
  pagePlaylist: PageItem[];
  tocData: { children: TocItem[]; mediaOverlays?: string } | null;
  /** JSON text of the labels by page number. */
  pageLabels?: string;
  contentPath?: string;
  /** For the main process, which then answers requests for these pictures with others. */
  standIns?: AssetContent['standIns'];
}

/** "na" stands for a book without an author. */
export function withoutNa(author: string): string {
  return author.toLowerCase() === 'na' ? '' : author;
}

/** Where a page is found, and what its asset record tells of it for the reader; `root` is that of all addresses. */
export function toPageFacts(
  { uri, scriptedUri, layout, spread, isForeign }: AssetSlate,
  root: string,
): Pick<PageItem, 'uri' | 'scriptedUri' | 'layout' | 'spread' | 'isForeign'> {
  return {
    uri: root + uri,
    ...(scriptedUri && { scriptedUri: root + scriptedUri }),
    ...(layout && { layout }),
    ...(spread && { spread }),
    ...(isForeign && { isForeign }),
  };
}

/** The layout that a package declares. */
export function describeLayout({
  isFixedLayout = false,
  slates,
}: AssetContent): Pick<BookDetails, 'isFixedLayout' | 'layoutDimensions'> {
  const sized = slates.find(({ layout }) => layout?.size);
  const rightStart = slates[0]?.spread !== 'first';
  return { isFixedLayout, layoutDimensions: isFixedLayout ? { ...sized?.layout?.size, rightStart } : {} };
}
