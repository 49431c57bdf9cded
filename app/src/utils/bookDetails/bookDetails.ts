import type { SpreadPlace } from '../epub/epubData.ts';

/** A page as the reader's views take it. */
export interface PageItem {
  _id?: string | number;
  href: string;
  id: string;
  index: number;
  pagenumber: string;
  title?: string;
  type: 'page';
  uri: string;
  /** Only where the book says so. */
  spread?: SpreadPlace;
  /** Marks a page of text among fixed ones. */
  isFlowing?: boolean;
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
  isFixedLayout: boolean;
  /** Whether the pages are turned from right to left. */
  isRightToLeft?: boolean;
  layoutDimensions: { height?: number; width?: number; rightStart?: boolean };
  thumbnailUrl: string;
  title?: string;
  title2?: string;
  pagePlaylist: PageItem[];
  tocData: { children: TocItem[]; mediaOverlays?: string } | null;
  /** JSON text of the labels by page number. */
  pageLabels?: string;
  contentPath?: string;
}

/** "na" stands for a book without an author. */
export function withoutNa(author: string): string {
  return author.toLowerCase() === 'na' ? '' : author;
}
