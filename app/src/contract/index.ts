export type * from './books.ts';
export type * from './menu.ts';
export type * from './messages.ts';
export type * from './settings.ts';
export type * from './values.ts';
export {
  AS_HTML,
  BOOK_ROUTE,
  BOOK_SCHEME,
  FILE_ROUTE,
  FRAME_SCRIPT,
  PRACTICE_WIDGET,
  RUN,
  type FileFacts,
} from './files.ts';
export { recordingLoader } from './recordingLoader.ts';
