export interface PageSize {
  width: number;
  height: number;
}

/** Where a page lies in a spread, in the order of reading. */
export type SpreadPlace = 'first' | 'second' | 'alone';

/** How a page of a package is shown; those of one book may differ. */
export interface PageLayout {
  /** Fixed pages are shown as they were made, larger or smaller as a whole; the text of others flows. */
  isFixed: boolean;
  /** What a fixed page measures, in CSS pixels; one without a size fills whatever window it gets. */
  size?: PageSize;
  /** When this page may be shown beside another; the reader's choice where the book says nothing. */
  spreads?: 'never' | 'landscape' | 'always';
}

/** A page of a book as its asset record lists it. */
export interface AssetSlate {
  id: string;
  type: 'slate';
  /** Relative to the book's content folder. */
  uri: string;
  playOrder?: string;
  title?: string;
  /** What the printed page is called. */
  label?: string;
  /** Only where the book says so. */
  spread?: SpreadPlace;
  /** Absent in page-image books. */
  layout?: PageLayout;
  /** Marks a page of a kind that no browser shows, for which the book names nothing else to show. */
  isForeign?: boolean;
  /** The file to open when the page's own scripts may run. `uri` shows the page without them. */
  scriptedUri?: string;
}

/** An entry of a book's table of contents. */
export interface AssetNode {
  id: string;
  title?: string;
  label?: string;
  href?: string;
  uri?: string;
  playOrder?: string | number;
  level?: number;
  /** False for an entry that stays hidden, with all below it. */
  display?: boolean;
  /** Marks a divider between parts of the book. */
  part?: unknown;
  audio?: unknown;
  audioTTSMetadata?: unknown;
  /** Page index and parent of an entry of a page-image book. */
  id1?: string | number;
  parentId?: string | number;
  /** The nested entries, under one of these names. */
  items?: AssetNode[];
  children?: AssetNode[];
  content?: AssetNode[];
}

/** What a book's own files tell of it. */
export type AssetContent = Omit<AssetRecord, 'id' | 'productId' | 'bookId'>;

/** What the reader is told of a book's order: its pages and its table of contents. */
export interface AssetRecord {
  id: string;
  productId: string;
  bookId: string;
  /** Whether the pages are turned from right to left. */
  isRightToLeft?: boolean;
  /** Whether the book's pages are fixed unless one of them says otherwise. */
  isFixedLayout?: boolean;
  /** Pictures that no browser shows, and those to show in their place; both by their path in the content folder. */
  standIns?: Record<string, string>;
  slates: AssetSlate[];
  children: AssetNode[];
}
