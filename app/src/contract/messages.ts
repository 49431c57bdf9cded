import type { BookshelfEntry, DownloadFailure, WrappedBook } from './books.ts';
import type { FileRequests } from './files.ts';
import type { MenuView } from './menu.ts';
import type { DeploymentSettings } from './settings.ts';
import type { CurrentBook } from './values.ts';

export interface CookieRecord {
  url: string;
  name: string;
  domain: string;
  path: string;
  value: string;
  /** A date text, or seconds since 1970. */
  expirationDate: string | number;
  sameSite: 'no_restriction' | 'lax' | 'strict';
}

export interface StreamRequest {
  fileUrl: string;
  fileSavePath: string;
  book: BookshelfEntry;
}

export interface StreamResult {
  downloadedSize: number;
  serverStatus: number;
}

export interface FormPost {
  address: string;
  fields: Record<string, string>;
}

/** Asked by a page, answered by the main process; a failure reaches the page with its message. */
export interface Requests extends FileRequests {
  getGlobal: { payload: string; reply: unknown };
  'set-cookie': { payload: CookieRecord; reply: void };
  'clear-cookie': { payload: { url: string; name: string }; reply: void };
  'book-download-stream': { payload: StreamRequest; reply: StreamResult };
  /** Aborts the running stream download when it is that of the given book. */
  'book-download-abort': { payload: string | undefined; reply: void };
  /** Tells which book the reader opens, before its first page loads; null when it is closed. */
  'open-book': { payload: { contentPath: string; book: CurrentBook } | null; reply: void };
  'reload-app': { payload: string; reply: void };
  /** Lets the page do what the browser allows only after a press, such as filling the screen. */
  'count-as-pressed': { payload: undefined; reply: void };
  'get-settings': { payload: undefined; reply: DeploymentSettings };
  'get-menu': { payload: undefined; reply: MenuView[] };
}

/** One way, from a page to the main process. */
export interface Notices {
  'open-new-window': string;
  /** Opens a web address in a window of its own, with fields that are posted there. */
  'post-to-new-window': FormPost;
  'on-lang-change': string;
  'download-started-from-renderer': { book: BookshelfEntry };
  'download-progress-from-renderer': { book: BookshelfEntry; bookid: string; status: number };
  'download-completed-from-renderer': WrappedBook;
  'download-failed-from-renderer': DownloadFailure;
  'extraction-progress-from-renderer': WrappedBook;
  'extraction-failed-from-renderer': WrappedBook;
  'resource-download-completed-from-renderer': undefined;
  /** The user chose an item of the menu bar that the page draws. */
  'menu-chosen': string;
  /** The answer to "application-ending". */
  'notes-sent': undefined;
}

/** One way, from the main process to one page. */
export interface PageNotices {
  'book-download-progress': { book: BookshelfEntry; loaded: number; total: number };
  'menu-changed': MenuView[];
  /** The user asked what application this is. */
  'show-about': { name: string; version: string };
  /** To the queue page: the last notes are to be sent, for which there is little time. */
  'application-ending': undefined;
}

export type RequestName = keyof Requests;
export type NoticeName = keyof Notices;
export type PageNoticeName = keyof PageNotices;
