export type { PageItem } from '../assets/pageItem.ts';
export type { BookDetails, TocItem } from './bookDetails.ts';
export { BookContentUtils } from './BookContentUtils.ts';
export { PLAYLIST_CHAPTER, PLAYLIST_SLATE, PlaylistUtils } from './PlaylistUtils.ts';
export { readBookDetails } from './readBookDetails.ts';
export { ZintraBookContentUtils } from './ZintraBookContentUtils.ts';
