type Delimiters = [open: string, close: string];

/** By which signs formulas are told from the text around them; each library brings its own. */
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
  texDisplay: [],
  asciiMath: [['\\$$', '\\$$']],
};
