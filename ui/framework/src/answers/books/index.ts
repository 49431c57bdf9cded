export {
  getActiveBooks,
  getIsStudent,
  installDownloadLookup,
  isActiveBook,
  isBookDownloaded,
} from './bookQuestions.ts';
export { isArchivedBook, isAudioBook, isPDF, isZintraBook } from './bookTypes.ts';
export { isExactOrLiteMatch, isIntegratedBMC } from './businessModels.ts';
export type { Hotspot } from './hotspots.ts';
export { toPagePath } from './pagePath.ts';
export { noteCourse, noteReading } from './readingNotes.ts';
export type { ShelfBook } from './shelfBook.ts';
export { sortBooksOnStartDateAndStatus } from '../bookshelf/shelfOrder.ts';
export { getWebBasePath } from './webBasePath.ts';
