import { isVertical } from '../book/readingPlace.ts';

/** In em of the text itself. */
const LONGEST_LINE = 48;
/** In em of the page, for books that leave the width of their lines to the reader. */
const COLUMN = 38;
const LEAST_MARGIN = 12;
const SAMPLES = 12;
/** Letters that fill a line of any size. */
const LINE = 100;

/**
 * Gives a page's text margins where it has none: lines across a whole window are hard to read. Pages that
 * see to it themselves are left alone, and so are coloured grounds that reach from side to side.
 */
export function limitLines(page: Document): void {
  const { documentElement: root, body } = page;
  if (!body || isVertical(page)) return;
  root.style.removeProperty('padding-inline');
  const lines = sampleTexts(page, LINE);
  // Pages of a few words, such as titles, begin where those with lines do.
  const isTooWide = (lines.length > 0 ? lines : sampleTexts(page, 1)).some((text) => {
    const { left, right, width } = boxOf(text);
    const { direction, fontSize } = getComputedStyle(text.parentElement!);
    const margin = direction === 'rtl' ? root.clientWidth - right : left;
    return width > LONGEST_LINE * Number.parseFloat(fontSize) || (width > 0 && margin < LEAST_MARGIN);
  });
  if (isTooWide) root.style.paddingInline = `max(24px, calc(50% - ${COLUMN / 2}rem))`;
}

/** The first texts of at least so many letters. */
function sampleTexts(page: Document, length: number): Text[] {
  const walker = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (texts.length < SAMPLES && walker.nextNode()) {
    const text = walker.currentNode as Text;
    if (text.data.trim().length >= length && !text.parentElement?.closest('pre, table, script, style')) {
      texts.push(text);
    }
  }
  return texts;
}

function boxOf(text: Text): DOMRect {
  const range = text.ownerDocument.createRange();
  range.selectNodeContents(text);
  return range.getBoundingClientRect();
}
