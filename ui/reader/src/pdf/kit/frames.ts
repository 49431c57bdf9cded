import type { PDFTextPage } from './text/PDFTextPage.ts';

/**
 * The reader has room for two pages, each in a viewer of its own: the first or only page and the second of a
 * spread. Everything that differs between the two stands here.
 */
export const FRAMES = [
  {
    number: 1,
    name: 'frame1',
    container: 'docViewer',
    prefix: 'frame1_',
    pageShowHandler: 'onPageShowCompletetemp',
  },
  {
    number: 2,
    name: 'frame2',
    container: 'docViewer2',
    prefix: 'frame2_',
    pageShowHandler: 'onPageShowCompletetemp2',
  },
] as const;

export type Frame = (typeof FRAMES)[number];

const [FIRST, SECOND] = FRAMES;

/** The second frame for 2, the first for whatever else. */
export function findFrame(frameNumber: number | string | undefined): Frame {
  return Number(frameNumber) === SECOND.number ? SECOND : FIRST;
}

/** The frame that an element belongs to by its id; that of the second contains the name of the first. */
export function findFrameOfElement(id: string): Frame | undefined {
  return [SECOND, FIRST].find(({ container }) => id.includes(container));
}

export function findTextPage(frameNumber: number | string): PDFTextPage | undefined {
  const { name } = Number(frameNumber) === FIRST.number ? FIRST : SECOND;
  return window[name]?.getApp()?.getTextManager()?.getTextPage(0);
}

/** Whether two pages stand side by side, as `storeSpreadChoice` left it. */
export function isSpreadLayout(): boolean {
  const bookId = sessionStorage.getItem(window.WebPDF?.ViewerInstance?.getFileID() ?? '');
  const value = sessionStorage.getItem(spreadKey(bookId));
  return Boolean(value) && value !== 'false';
}

/** Tells everything that works on the shown pages which book they belong to and whether there are two. */
export function storeSpreadChoice(fileId: string, bookId: string, isSpread: boolean): void {
  window.frame1_bookIdReference = bookId;
  sessionStorage.setItem(fileId, bookId);
  sessionStorage.setItem(spreadKey(bookId), String(isSpread));
}

function spreadKey(bookId: string | null): string {
  const { prefix } = bookId === window.frame1_bookIdReference ? FIRST : SECOND;
  return `${prefix}${bookId}_isDoublePageLayout`;
}
