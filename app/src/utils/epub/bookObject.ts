import type { BookshelfEntry, WrappedBook } from '@velmora/contract';
import { joinPath, pathSeparator } from '@velmora/framework/connection';

import type { EpubData, LayoutFile, MediaOverlay, TocEntry } from './epubData.ts';
import { openPublication } from './openPublication.ts';
import { findLabelsByPage } from './pageList.ts';
import { readPublication } from './readPublication.ts';

interface BookPage {
  id: string;
  href: string;
  url: string;
  index: number;
}

/** What the application keeps of an EPUB book beside its files. */
export interface BookObject {
  metadata: {
    title: string;
    coverImage: Record<string, never>;
    opsRoot: string;
    type: 'epub';
    path: string;
    contentPath: string;
    mediaOverlayActiveClass: string;
    custom?: LayoutFile;
  };
  mediaOverlays: Record<string, MediaOverlay> | '';
  toc: TocEntry[];
  pages: BookPage[];
  /** By page number from 1. */
  pageLabels: Record<string, string>;
  /**
   * The first label on each page, by its place; only where the page list does not go page by page, as with
   * chapters that hold many printed pages.
   */
  labelsByPage?: Record<string, string>;
  productId?: string;
  payload: BookshelfEntry;
}

export interface ParsedBook {
  book: BookObject;
  fileCount: number;
  opsRoot: string;
}

/** Builds the book object of a Zintra book that was unpacked into the folder. */
export async function constructBookData(payload: WrappedBook, folder: string): Promise<ParsedBook> {
  payload.contentPath = folder;
  return generateBookObject(payload, folder);
}

/** Reads the package at the source, an archive or a folder; the addresses lead into the record's `contentPath`. */
export async function generateBookObject(payload: WrappedBook, source: string): Promise<ParsedBook> {
  const publication = await openPublication(source);
  return toParsedBook(payload, await readPublication(publication, { isLenient: true }));
}

function toParsedBook(payload: WrappedBook, { easy, fileCount, paths }: EpubData): ParsedBook {
  const { opsRoot } = paths;
  const folder = toPackageFolder(payload.contentPath ?? '', opsRoot);
  const title = easy.simpleMeta[0]?.['dc:title'];
  const book: BookObject = {
    metadata: {
      title: typeof title === 'string' ? title : '',
      coverImage: {},
      opsRoot,
      type: 'epub',
      path: folder,
      contentPath: folder,
      mediaOverlayActiveClass: easy.mediaOverlayActiveClass ?? '',
      ...(easy.custom ? { custom: easy.custom } : {}),
    },
    mediaOverlays: easy.mediaOverlayJSON,
    toc: easy.tocJSON,
    pages: [...easy.linearSpine.values()].map(({ item: { id, href } }, index) => ({
      id,
      href,
      url: `file://${folder}${href}`,
      index,
    })),
    pageLabels: Object.fromEntries(easy.pageJSON.map((label, index) => [index + 1, label])),
    ...compareLabels(easy),
    productId: payload.book.productId,
    payload: payload.book,
  };
  return { book, fileCount, opsRoot };
}

function compareLabels(easy: EpubData['easy']): Pick<BookObject, 'labelsByPage'> {
  const labelsByPage = findLabelsByPage(easy);
  const labelled = Object.entries(labelsByPage);
  // A page list that leads to no page of the spine goes by the order alone.
  const isPageByPage =
    labelled.length === 0 ||
    (labelled.length === easy.pageJSON.length &&
      labelled.every(([place, label]) => easy.pageJSON[Number(place)] === label));
  return isPageByPage ? {} : { labelsByPage };
}

function toPackageFolder(contentPath: string, opsRoot: string): string {
  return joinPath(contentPath, opsRoot) + pathSeparator(contentPath);
}
