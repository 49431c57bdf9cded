import type { PDFMatrix } from '../geometry.ts';

/** The characters of a page, as its folder's `text.json` holds them. Many tools write numbers as texts. */
export interface TextRecord {
  /** The page's place in its document, from 0. */
  pagenum: Numeric;
  /** In reading order. */
  texts: TextObjectEntry[];
}

export interface TextObjectEntry {
  /** Line, from 0. */
  li: Numeric;
  /** Position of the first character among the page's characters. */
  oi: Numeric;
  /** Position of the first character in the page's text, which has separators between the entries. */
  ci: Numeric;
  cs: CharacterEntry[];
  /** Text matrix. */
  mt?: PDFMatrix | null;
  wm?: WritingMode | null;
}

/** A corner of the character's box, its extent from there (which may be negative), and its UTF-16 code unit. */
export type CharacterEntry = [x: Numeric, y: Numeric, width: Numeric, height: Numeric, code: Numeric];

export type Numeric = number | string;

export const WritingMode = {
  TEXT_WRITING_MODE_LRTB: 0,
  TEXT_WRITING_MODE_RLTB: 1,
  TEXT_WRITING_MODE_LRBT: 2,
  TEXT_WRITING_MODE_RLBT: 3,
} as const;

export type WritingMode = (typeof WritingMode)[keyof typeof WritingMode];
