import type { PDFRect } from '../kit/geometry.ts';
import type { Plugin } from '../kit/plugins.ts';
import { findInPage, type SearchRules, type TextHit } from '../kit/text/findInPage.ts';
import { SearchDirection } from './config.table.ts';
import { drawBoxes } from './drawBoxes.ts';
import type { ReaderApp } from './ReaderApp.ts';

export const FIND_TOOL_PLUGIN = 'Find Tool Plugin';

const LAYER = { suffix: '_HighLights', boxId: 'highlight_', boxClass: 'fwr-search-text-highlight' };

/** Bits of the `flags` of `searchAllText`. */
const MATCH_CASE = 1;
const WHOLE_WORD = 2;

interface DocumentHit extends TextHit {
  pageIndex: number;
}

/** Finds text in the open document, and points out places on its pages until the next click. */
export class FindToolPlugin implements Plugin {
  private readonly app: ReaderApp;
  private shown: { pageIndex: number; rects: PDFRect[] } | undefined;
  private lastHit: DocumentHit | undefined;

  constructor(app: ReaderApp) {
    this.app = app;
  }

  getName = () => FIND_TOOL_PLUGIN;

  init(): void {
    const redraw = () => void this.drawHighlight();
    this.app.on('DOCVIEW_ZOOM_CHANGED', redraw);
    this.app.getMainFrame().addEventListener('click', () => this.clearHighlight());
  }

  clear(): void {
    this.shown = undefined;
    this.lastHit = undefined;
  }

  /** Points out rectangles of a page, in its own space. */
  highlight(pageIndex: number, rects: PDFRect[]): boolean {
    this.clearHighlight();
    this.shown = { pageIndex, rects };
    return this.drawHighlight();
  }

  clearHighlight(): void {
    const pageView = this.app.getDocView()?.getPageView(this.shown?.pageIndex ?? -1);
    this.shown = undefined;
    if (pageView) drawBoxes(pageView, LAYER, []);
  }

  /** Goes from hit to hit, and on from the other end after the last one. */
  searchText(text: string, direction: number): boolean {
    const hits = this.findAll(text);
    const isForward = direction === SearchDirection.Down;
    const last = this.lastHit;
    const hit = isForward
      ? (hits.find((one) => !last || compareHits(one, last) > 0) ?? hits[0])
      : (hits.findLast((one) => last && compareHits(one, last) < 0) ?? hits.at(-1));
    if (!hit) return false;
    this.lastHit = hit;
    const rects = this.app.getTextManager().getTextPage(hit.pageIndex)?.getPDFRect(hit.start, hit.count);
    return this.highlight(hit.pageIndex, rects ?? []);
  }

  /** Tells the hits from a page on by the event "SEARCH_COMPLETE". */
  searchAllText(text: string, count: number, flags: number, pageIndex: number): void {
    const rules = { isCaseKept: (flags & MATCH_CASE) !== 0, isWholeWord: (flags & WHOLE_WORD) !== 0 };
    const results = this.findAll(text, rules).filter((hit) => hit.pageIndex >= pageIndex);
    this.app.fire('SEARCH_COMPLETE', { text, results: results.slice(0, count) });
  }

  private drawHighlight(): boolean {
    const pageView = this.app.getDocView()?.getPageView(this.shown?.pageIndex ?? -1);
    if (!this.shown || !pageView?.isContentCreated()) return false;
    drawBoxes(pageView, LAYER, this.shown.rects);
    return true;
  }

  /** In the pages whose text is there. */
  private findAll(text: string, rules?: SearchRules): DocumentHit[] {
    const pages = Array.from({ length: this.app.getDocument()?.getPageCount() ?? 0 }, (_, index) => index);
    return pages.flatMap((pageIndex) => {
      const page = this.app.getTextManager().getTextPage(pageIndex);
      return page ? findInPage(page, text, rules).map((hit) => ({ ...hit, pageIndex })) : [];
    });
  }
}

function compareHits(first: DocumentHit, second: DocumentHit): number {
  return first.pageIndex - second.pageIndex || first.start - second.start;
}
