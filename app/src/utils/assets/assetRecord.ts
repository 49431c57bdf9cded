import type { SpreadPlace } from '../epub/epubData.ts';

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
  /** Marks a page of text among fixed ones. */
  isFlowing?: boolean;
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
  slates: AssetSlate[];
  children: AssetNode[];
}
