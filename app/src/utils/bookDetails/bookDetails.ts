import type { AssetContent } from '../assets/assetRecord.ts';
import type { PageItem } from '../assets/pageItem.ts';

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

/** The layout that a package declares. */
export function describeLayout({
  isFixedLayout = false,
  slates,
}: AssetContent): Pick<BookDetails, 'isFixedLayout' | 'layoutDimensions'> {
  const sized = slates.find(({ layout }) => layout?.size);
  const rightStart = slates[0]?.spread !== 'first';
  return { isFixedLayout, layoutDimensions: isFixedLayout ? { ...sized?.layout?.size, rightStart } : {} };
}
