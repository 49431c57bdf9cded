/** A spine page: a fragment of XHTML in the book's `text` folder, without what the script adds around it. */
export interface PageSource {
  /** File name without its ending. */
  file: string;
  title: string;
  /** Pages of level 2 and 3 stand below the page before them in the table of contents; default 1. */
  level?: 1 | 2 | 3;
  /** Left out of the table of contents. */
  unlisted?: boolean;
  /** Left out of the reading order too: shown only where a link leads to it. */
  isAside?: boolean;
  /** How the page differs from the others of its book: its layout and its side of a spread. */
  spineProperties?: string;
  /** In pixels, for a page of fixed size; "window" takes that of any window. */
  size?: { width: number; height: number } | 'window';
  /** Stands in the table of contents in place of the title, which becomes its description. */
  contentsPicture?: { file: string; tip: string };
  /** A file of a kind that few systems can show stands in the reading order, with the page as its fallback. */
  standsFor?: string;
  bodyClass?: string;
  /** What the printed page is called in the page list. */
  label?: string;
}

export interface EpubSource {
  /** Holds `text` and, where the book has them, `media`, `widgets` and `narration`. */
  folder: string;
  version: '2.0' | '3.0';
  /** Folder of the package document, with a trailing "/"; empty for the top of the archive. */
  root: string;
  identifier: string;
  title: string;
  author: string;
  language: string;
  pages: PageSource[];
  /** Attribute by which annotations find the paragraphs of the text again. */
  anchor?: 'resource' | 'data-contenturn';
  /** Pictures by file name. */
  images: Record<string, string | Buffer>;
  /** Pictures that take their time, made with the book. */
  lateImages?: Record<string, () => Buffer>;
  /** Further files by path, of kinds that the book's other folders don't hold. */
  extras?: Record<string, { content: string | Buffer; mediaType: string }>;
  /** What to show in place of a file that a reading system can't show or may not run, by path. */
  fallbacks?: Record<string, string>;
  /** Records of the players in the pages, by file name; they lie beside the media. */
  records?: Record<string, object>;
  /** Files that make up the style sheet. */
  styles: string[];
  /** Font files, by the name that the style sheet gives them. */
  fonts?: Record<string, string>;
  /** Fonts that lie masked in the book. */
  lockedFonts?: Record<string, string>;
  /** The layout file; a height above 0 makes the layout fixed. */
  layout?: { height: number; width: number; versoStart: number };
}
