import { isVertical } from '../book/readingPlace.ts';
import { isSeen } from './pageThemes.ts';

/** In em of the text itself. */
const LONGEST_LINE = 48;
/** In em of the page, for books that leave the width of their lines to the reader. */
const COLUMN = 38;
const LEAST_MARGIN = 12;
/** Small, as most pages begin with a heading. */
const TOP_MARGIN = '16px';
const SAMPLES = 12;
/** What has a width of its own, or is none of the page's words. */
const UNMEASURED = 'pre, table, svg, script, style, .pageNumberBlock';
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
  root.style.removeProperty('padding-top');
  const lines = sampleTexts(page, LINE);
  const isTooWide =
    lines.length > 0
      ? lines.some(isWide)
      : sampleTexts(page, 1).some((text) => isWide(text) || hasWideRoom(text));
  if (!isTooWide) return;
  // The margins that a page has are part of those that it gets; others than lengths follow its width.
  const margins = ['margin-left', 'margin-right', 'padding-left', 'padding-right'].map((name) => {
    const { unit, value } = body.computedStyleMap().get(name) as Partial<CSSUnitValue>;
    return unit === 'px' ? value! : 0;
  });
  const own = margins.reduce((sum, margin) => sum + margin) / 2;
  root.style.paddingTop = TOP_MARGIN;
  root.style.paddingInline = `max(24px, calc(50% - ${COLUMN / 2}rem - ${own}px))`;
}

function isWide(text: Text): boolean {
  const { left, right, width } = boxOf(text);
  const { direction, fontSize } = getComputedStyle(text.parentElement!);
  const margin = direction === 'rtl' ? text.ownerDocument.documentElement.clientWidth - right : left;
  return width > LONGEST_LINE * Number.parseFloat(fontSize) || (width > 0 && margin < LEAST_MARGIN);
}

/** Pages of a few words, such as titles, begin where those with lines do: it is their room that counts. */
function hasWideRoom(text: Text): boolean {
  const { body, documentElement: root } = text.ownerDocument;
  let room: Element | null = null;
  for (let element = text.parentElement; element && element !== body; element = element.parentElement) {
    const { display, backgroundColor, backgroundImage } = getComputedStyle(element);
    if (!room && !/^(inline|contents|ruby)/.test(display)) room = element;
    if (isSeen(backgroundColor) || backgroundImage !== 'none') return false;
  }
  const { paddingLeft, paddingRight } = getComputedStyle(room ?? body);
  const width = (room ?? body).clientWidth - Number.parseFloat(paddingLeft) - Number.parseFloat(paddingRight);
  return width > LONGEST_LINE * Number.parseFloat(getComputedStyle(root).fontSize);
}

/** The first texts of at least so many letters. */
function sampleTexts(page: Document, length: number): Text[] {
  const walker = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (texts.length < SAMPLES && walker.nextNode()) {
    const text = walker.currentNode as Text;
    if (countLetters(text) >= length && !text.parentElement?.closest(UNMEASURED)) texts.push(text);
  }
  return texts;
}

/** Accents and vowel signs stand over other letters, and the blanks of the source are none. */
function countLetters({ data }: Text): number {
  return data.match(/[^\s\p{M}]/gu)?.length ?? 0;
}

function boxOf(text: Text): DOMRect {
  const range = text.ownerDocument.createRange();
  range.selectNodeContents(text);
  return range.getBoundingClientRect();
}
