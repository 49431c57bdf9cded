export {
  getActiveBooks,
  getIsStudent,
  installDownloadLookup,
  isActiveBook,
  isBookDownloaded,
} from './bookQuestions.ts';
export { isArchivedBook, isAudioBook, isPDF, isZintraBook } from './bookTypes.ts';
export type { Hotspot } from './hotspots.ts';
export { sortBooksOnStartDateAndStatus } from '../bookshelf/shelfOrder.ts';
export { getWebBasePath } from './webBasePath.ts';
