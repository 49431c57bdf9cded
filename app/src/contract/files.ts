export interface FileFacts {
  kind: 'file' | 'folder';
  size: number;
}

/**
 * File access of the main and queue pages, confined to the user-data and application folders.
 * Contents travel over http (see `FILE_ROUTE`), never through these messages.
 */
export interface FileRequests {
  /** Facts about a path, or null when nothing is there. Links are not followed. */
  'file-facts': { payload: string; reply: FileFacts | null };
  'file-list': { payload: string; reply: string[] };
  /** How many bytes the disk of the path has left. */
  'file-space': { payload: string; reply: number };
  /** Makes the folder and the missing folders above it. */
  'file-make-folder': { payload: string; reply: void };
  /** Removes a file or a whole folder; a path that holds nothing is no failure. */
  'file-remove': { payload: string; reply: void };
  /** Unpacks every entry into the folder and answers their number. */
  'archive-unpack': { payload: { archivePath: string; folder: string }; reply: number };
}

/** Page address below which the main process serves (GET) and stores (PUT) files by their path. */
export const FILE_ROUTE = '/files/';

/** Query of a book's page that is to be read as HTML, as it is no sound XML. */
export const AS_HTML = '?as=html';

/**
 * Query with which a document of the user's files is led to a host of its own. There its scripts run, out of
 * the application's reach; without it they don't.
 */
export const RUN = 'run';

/** Page address below which the open book's folder is served. */
export const BOOK_ROUTE = '/book/';

/** The same folder, as the books themselves and stored addresses name it. */
export const BOOK_SCHEME = 'app://localhost/';

/** What runs in every page of a book, in a folder that is named by its version. */
export const FRAME_SCRIPT = '/mirrat/5_2_6/frame.js';

/** The practice questions, a bundle of their own in a folder that is named by its version. */
export const PRACTICE_WIDGET = '/dalvo/0_0_73/widget.js';
