import { normalizeRect, type PDFMatrix, type PDFRect, uniteRects } from '../kit/geometry.ts';
import type { CaretInfo } from '../kit/text/PDFTextObject.ts';
import { type PDFTextPage, TEXT_RETURN_LINEFEED, type TextBoundInfo } from '../kit/text/PDFTextPage.ts';
import type { WritingMode } from '../kit/text/textRecord.ts';

/** Characters of a text page; the last one belongs to the range. */
export type TextSelectRange = TextBoundInfo;

/**
 * Changes and reads the selection on one text page. There is one selection for both viewers, the list
 * `window.c`: whoever selects replaces it. What this page select set last is kept besides.
 */
export class CReader_TextPageSelect {
  private textPage: PDFTextPage | undefined;
  private ownRanges: TextSelectRange[] = [];

  constructor(textPage?: PDFTextPage) {
    this.textPage = textPage;
  }

  /** Returns the former text page. */
  setTextPage(page: PDFTextPage | undefined): PDFTextPage | undefined {
    const former = this.textPage;
    this.textPage = page;
    return former;
  }

  /** Selects characters. An end right after the last one is taken, a range beyond it clears the selection. */
  addSelectedRectByIndex(start: number, end: number): void {
    window.c = [];
    if (!this.textPage) return;
    if (start > end || start < 0 || end > this.textPage.getSize()) {
      this.clearSelectRect();
      return;
    }
    this.ownRanges = [{ startIndex: start, endIndex: end }];
    window.c.push(...this.ownRanges);
  }

  /** Selects what a rectangle of the page touches, line by line. */
  addSelectedRect(rect: PDFRect): void {
    this.ownRanges = [];
    if (this.textPage?.getBoundPageInfo(normalizeRect(rect), this.ownRanges)) window.c = [...this.ownRanges];
  }

  clearSelectRect(): void {
    window.c = [];
    this.ownRanges = [];
  }

  /** The whole page, for those who read this page select's own ranges. */
  selectAll(): void {
    this.ownRanges = [{ startIndex: 0, endIndex: (this.textPage?.getSize() ?? 0) - 1 }];
  }

  /** Whether anything is selected, on whichever page. */
  isSelected(): boolean {
    return listRanges().length > 0;
  }

  /** Fills the list with the selection's rectangles on this page, one a line where it has no wide gaps. */
  getSelectPDFRect(list: PDFRect[]): number {
    list.splice(0, list.length, ...joinWords(this.measure(listRanges())));
    return list.length;
  }

  /** The same for the ranges that this page select set itself, with the matrix and writing mode of each rectangle. */
  getSelectPDFRectAndMatrix(rects: PDFRect[], matrices: PDFMatrix[], modes: WritingMode[]): number {
    rects.splice(0, rects.length, ...this.measure(this.ownRanges, matrices, modes));
    return rects.length;
  }

  /** The selected text, in a spread that of the frame with this number. */
  getSelectedText(frameNumber?: number | string): string {
    return listRanges()
      .filter((range) => countOf(range) > 0)
      .map((range) => this.textPage?.getPageText(range.startIndex, countOf(range), frameNumber) ?? '')
      .join(TEXT_RETURN_LINEFEED);
  }

  getFirstCaretInfo(caret: CaretInfo): void {
    caret.index = -1;
    const [first] = this.ownRanges;
    if (first) this.textPage?.getCaretByIndex(first.startIndex, caret, true);
  }

  private measure(ranges: TextSelectRange[], matrices?: PDFMatrix[], modes?: WritingMode[]): PDFRect[] {
    return ranges
      .filter((range) => countOf(range) > 0)
      .flatMap((range) => this.textPage?.getPDFRect(range.startIndex, countOf(range), matrices, modes) ?? []);
  }
}

function listRanges(): TextSelectRange[] {
  return window.c ?? [];
}

function countOf({ startIndex, endIndex }: TextSelectRange): number {
  return endIndex - startIndex + 1;
}

/** Unites what stands beside each other, as words do, into one rectangle; columns stay apart. */
function joinWords(rects: readonly PDFRect[]): PDFRect[] {
  const joined: PDFRect[] = [];
  for (const rect of rects) {
    const last = joined.at(-1);
    const gap = last ? rect.left - last.right : Infinity;
    const isBeside = last?.top === rect.top && last.bottom === rect.bottom;
    if (last && isBeside && Math.abs(gap) < rect.top - rect.bottom)
      joined.splice(-1, 1, uniteRects([last, rect]));
    else joined.push(rect);
  }
  return joined;
}
