import { CONSTANTS } from '../../platform/constants/constants.ts';

const ZINTRA_BOOK_TYPES: readonly string[] = [CONSTANTS.MIRRAT_BOOK_TYPE, CONSTANTS.TESSIK_BOOK_TYPE];
const ZINTRA_PRODUCT_MODELS: readonly string[] = [
  CONSTANTS.CASTREL_EPUB_PRODUCT_MODEL,
  CONSTANTS.STANDARD_EPUB_PRODUCT_MODEL,
  CONSTANTS.PDF_PRODUCT_MODEL,
];

/** Whether the book's pages are read straight from its extracted folder. */
export function isZintraBook(bookType?: string, productModel?: string): boolean {
  return (
    ZINTRA_BOOK_TYPES.includes(bookType?.toUpperCase() ?? '') ||
    ZINTRA_PRODUCT_MODELS.includes(productModel ?? '')
  );
}

export function isPDF(productModel?: string): boolean {
  return productModel === CONSTANTS.PDF_PRODUCT_MODEL;
}

/** Takes the names of the collections that the user has put the book into. */
export function isArchivedBook(collections?: readonly string[] | null): boolean {
  return collections?.includes(CONSTANTS.ARCHIVED_COLLECTION) ?? false;
}

export function isAudioBook(audioBookSupported?: string | null): boolean {
  return Boolean(audioBookSupported) && audioBookSupported !== CONSTANTS.NO_AUDIO_BOOK;
}
