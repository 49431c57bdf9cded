type Delimiters = [open: string, close: string];

/**
 * By which signs formulas are told from the text around them. Each library brings its own as a constant,
 * for which the engine keeps a record.
 */
export interface MathNotation {
  texInline: Delimiters[];
  texDisplay: Delimiters[];
  asciiMath: Delimiters[];
}

/** The notation of book and media texts. */
export const CONTENT_MATH: MathNotation = {
  texInline: [
    ['\\(', '\\)'],
    ['\\[', '\\]'],
  ],
  texDisplay: [['$$', '$$']],
  asciiMath: [['\\$$', '\\$$']],
};
