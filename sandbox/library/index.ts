export { readBookContents } from './readBookContents.ts';
export { escapeMarkup } from './build/markup.ts';
export { openLibrary } from './buildLibrary.ts';
export { LIBRARY } from './library.table.ts';
export type { Product, ResourceTopic } from './manifest.ts';
export { SERVED_MEDIA, type ServedMedium } from './media.table.ts';
export { readBookPages, type TextPage } from './readBookPages.ts';
export { readSampleNotes } from './notes/readSampleNotes.ts';
export { listShelf, withOrigin } from './shelf.ts';
export {
  type BookQuestion,
  type ChapterQuestions,
  type ContentsNode,
  readBookQuestions,
  readContentsTree,
} from './readBookQuestions.ts';
