import { getAbsolutePath } from '../../platform/addresses/query.ts';
import { CONSTANTS } from '../../platform/constants/constants.ts';
import { env } from '../../platform/environment/env.ts';
import type { ShelfBook } from './shelfBook.ts';

/** The web address below which the book's content lies. */
export function getWebBasePath(book: ShelfBook, forPdfAssets = false, skipPdf = false): string | null {
  const { basePath = '', product_model: model, index_id: index = '' } = book;
  const type = book.book_type?.toUpperCase();
  const plus = env.PLUS_URL;
  if (type === CONSTANTS.TESSIK_BOOK_TYPE) return `${plus}/${env.TESSIK_BASE_PATH}/${basePath}`;
  if (type === CONSTANTS.ABSOLUTE_PATH_BOOK_TYPE || model === CONSTANTS.ABSOLUTE_PATH_PRODUCT_MODEL) {
    return getAbsolutePath(book.contentBasePath);
  }
  if (model === CONSTANTS.CASTREL_EPUB_PRODUCT_MODEL) return `${plus}/${env.EPUB_BASE_PATH_AH}/${basePath}/`;
  if (model === CONSTANTS.STANDARD_EPUB_PRODUCT_MODEL)
    return `${plus}/${env.EPUB_STD_BASE_PATH}/${basePath}/`;
  if (model === CONSTANTS.PDF_PRODUCT_MODEL && !skipPdf) {
    const assetSet = basePath.split('/')[3] ?? '';
    return forPdfAssets
      ? `${plus}/fennic/pdfassets/${assetSet}/ebookassets/ebook${index}/ipadpdfs/`
      : `${plus}/eplayer/ebookassets/${assetSet}/ebook${index}/`;
  }
  if (model === CONSTANTS.CASTREL_VIEWER_PRODUCT_MODEL) return `${plus}/${env.CASTREL_BASE_PATH}/${basePath}`;
  // Other books' paths begin with their own "/".
  return `${plus}${basePath}/`;
}
