import { CONSTANTS } from '@velmora/framework/constants';

import type { AssetContent } from '../assets/assetRecord.ts';
import { createPageIds, listPageIds } from '../assets/pageIds.ts';
import { type PageItem, toPageFacts } from '../assets/pageItem.ts';
import type { BookObject } from '../epub/index.ts';
import { PARAM_EPUB } from '../pipeline/bookFolders.ts';
import { type BookDetails, describeLayout, withoutNa } from './bookDetails.ts';
import { toTocItems } from './tocItems.ts';

/** Describes a downloaded EPUB book; the sources in the book object's media overlays become file addresses. */
export function toEpubBookDetails(book: BookObject, asset: AssetContent): BookDetails {
  const { payload: entry, metadata } = book;
  const toPageId = createPageIds(asset.slates);
  const details: BookDetails = {
    author: withoutNa(entry.author ?? ''),
    bookId: entry.id,
    courseId: entry.id,
    contentType: metadata.type?.toUpperCase() || CONSTANTS.CONTENT_TYPE_EPUB,
    isDoublePage: true,
    ...readLayout(book, asset),
    isRightToLeft: asset.isRightToLeft,
    ...(asset.standIns && { standIns: asset.standIns }),
    thumbnailUrl: entry.cover_image_url ?? '',
    title: entry.title ?? '',
    title2: metadata.title ?? '',
    pagePlaylist: [],
    tocData: { children: toTocItems(asset.children ?? [], toPageId) },
  };
  if (!book.pages) return details;

  const folder = findBookFolder(book);
  const ids = listPageIds(asset.slates, toPageId);
  details.pagePlaylist = asset.slates.map((slate, place) => ({
    ...toPageFacts(slate, `file://${folder}`),
    href: slate.uri,
    id: ids[place] ?? '',
    index: Number.parseInt(slate.playOrder ?? '', 10) - 1,
    pagenumber: slate.playOrder ?? '',
    title: slate.title,
    type: 'page',
  }));
  if (Object.keys(book.pageLabels ?? {}).length > 0) {
    details.pagePlaylist = withLabels(details.pagePlaylist, book);
    details.pageLabels = JSON.stringify(book.pageLabels);
  }
  if (book.mediaOverlays && details.tocData) {
    addressOverlays(book.mediaOverlays, metadata.contentPath.replaceAll('\\', '/'));
    details.tocData.mediaOverlays = JSON.stringify(book.mediaOverlays);
  }
  return details;
}

/** The extracted folder with a trailing "/": the package folder without the package root. */
export function findBookFolder({ metadata }: BookObject): string {
  const folder = metadata.contentPath.replaceAll('\\', '/');
  const root = metadata.opsRoot;
  if (root === '') return folder;
  if (root && folder.endsWith(`/${root}`)) return folder.slice(0, -root.length);
  const name = folder.lastIndexOf(`${PARAM_EPUB}/`);
  return name < 0 ? folder : folder.slice(0, name + PARAM_EPUB.length + 1);
}

function withLabels(pages: PageItem[], { pageLabels, labelsByPage }: BookObject): PageItem[] {
  if (labelsByPage) {
    return pages.map((page, index) => {
      const label = labelsByPage[index];
      return { ...page, title: label || page.title, pagenumber: label ?? '' };
    });
  }
  const labels = Object.entries(pageLabels)
    .sort(([first], [second]) => Number(first) - Number(second))
    .map(([, label]) => label);
  return pages.map((page, index) => ({ ...page, title: labels[index], pagenumber: labels[index] ?? '' }));
}

function addressOverlays(overlays: Exclude<BookObject['mediaOverlays'], ''>, folder: string): void {
  for (const { body } of Object.values(overlays)) {
    for (const { audio, text } of Object.values(body.pars)) {
      for (const medium of [audio, text]) {
        // Full addresses stay: narration on the web, and those that were built before.
        if (medium?.src && !medium.src.includes('://')) medium.src = `file:///${folder}${medium.src}`;
      }
    }
  }
}

/** What the content production says of the pages counts more than the package. */
function readLayout({ metadata }: BookObject, asset: AssetContent) {
  const { height = 0, width, versoStart } = metadata.custom ?? {};
  if (!(height > 0)) return describeLayout(asset);
  return { isFixedLayout: true, layoutDimensions: { height, width, rightStart: versoStart === 0 } };
}
