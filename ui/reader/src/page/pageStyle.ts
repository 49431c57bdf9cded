import { isVertical } from '../book/readingPlace.ts';
import { addFirstRules } from './pageRules.ts';

/** Height of the reader's lower bar. Flowing pages run under it, so their last lines end above it. */
export const BAR_HEIGHT = 55;
const LAST_ROOM = BAR_HEIGHT + 16;

const FLOWING_PAGE = `
:where(body) { max-width: 100% }
:where(img, video, svg) { max-width: 100%; max-inline-size: 100%; object-fit: contain }
/* Narrower than its stated size, a picture is as much lower. */
:where(img[width][height]:not([width$='%'], [height$='%'])) {
  height: auto;
  aspect-ratio: attr(width type(<number>)) / attr(height type(<number>));
}`;

/** What a book looks like that brings no style at all. Anything that its elements say for themselves counts more. */
const PLAIN_PAGE = `
:where(body) { font: 1.0625rem/1.6 Georgia, 'Source Serif 4 Variable', serif; color: #1d2528; margin: 2.5rem 1.5rem }
:where(h1, h2, h3, h4, h5, h6) { line-height: 1.25; margin: 1.8em 0 0.6em; text-wrap: balance }
:where(h1) { font-size: 1.9em; margin-top: 0.4em }
:where(h2) { font-size: 1.45em }
:where(h3) { font-size: 1.2em }
:where(p, ul, ol, dl, table, figure, blockquote, pre) { margin-block: 0 1em }
:where(blockquote) { margin-inline: 1.5em; color: #45545b }
:where(table) { border-collapse: collapse }
:where(th, td) { padding: 0.35em 0.8em; border-bottom: 1px solid #cfd8db; text-align: start; vertical-align: top }
:where(pre, code) { font: 0.9em/1.5 ui-monospace, monospace }
:where(pre) { padding: 0.8em 1em; background: #f1f4f5; overflow: auto }
:where(a:link) { color: #005a70 }
:where(figcaption, caption) { font-size: 0.9em; color: #50626a }
:where(hr) { border: 0; border-top: 1px solid #cfd8db; margin: 2em 0 }`;

/** What a page's own style seldom cares for: large pictures, room above a link's target, a quiet scroll bar. */
export function dressPage(page: Document, isFlowing: boolean): void {
  const { documentElement: root } = page;
  // Pages in a language other than HTML's.
  if (!('style' in root)) return;
  root.style.scrollPaddingBlockStart = '24px';
  if (isFlowing) {
    // Inside the height that a page may give itself: that of the window, for most.
    root.style.cssText += `; padding-bottom: ${LAST_ROOM}px; box-sizing: border-box`;
    // What Tab or a link leads to comes to stand above the bar.
    root.style.scrollPaddingBottom = `${LAST_ROOM}px`;
  }
  root.style.scrollbarWidth = 'thin';
  if (!isFlowing) {
    // A page that was made for its frame may still be a hair too large.
    root.style.overflow = 'hidden';
    return;
  }
  const isPlain = page.styleSheets.length === 0;
  addFirstRules(page, isPlain ? FLOWING_PAGE + PLAIN_PAGE : FLOWING_PAGE);
  widenListings(page);
  letFlow(page);
  showWholePicture(page);
}

/** Lines of code that run out of their box, which is as narrow as the text's column, take its ground with them. */
function widenListings(page: Document): void {
  const listings = [...page.querySelectorAll('pre')];
  const open = listings.filter((listing) => getComputedStyle(listing).overflowX === 'visible');
  for (const { style } of open) style.minInlineSize = 'min-content';
}

/** Pages that are made to be cut to the size of a window: here their rest would be out of reach, or under the bar. */
function letFlow(page: Document): void {
  const { documentElement: root, body } = page;
  const parts = body ? [root, body] : [];
  for (const { style } of parts.filter((part) => /hidden|clip/.test(getComputedStyle(part).overflow))) {
    style.setProperty('overflow', 'visible', 'important');
  }
  if (isVertical(page) || root.scrollHeight <= root.clientHeight || !body.textContent.trim()) return;
  for (const { style } of parts) style.setProperty('height', 'auto', 'important');
}

/** A page that is a picture, as covers are, is seen at once. Long strips are made to be scrolled. */
function showWholePicture(page: Document): void {
  const { body } = page;
  const [picture, ...others] = body?.querySelectorAll<HTMLElement | SVGElement>('img, svg') ?? [];
  // The number that the reader writes beside the page is none of its words.
  const number = body?.querySelector('.pageNumberBlock')?.textContent ?? '';
  if (!picture || others.length > 0 || body.textContent.trim() !== number.trim()) return;
  const { top, width, height } = picture.getBoundingClientRect();
  picture.style.cssText += 'display: block; margin-inline: auto';
  if (height > 2 * width) return;
  const { documentElement: root } = page;
  const leave = (room: number) => (picture.style.maxHeight = `calc(100vh - ${Math.round(room)}px)`);
  const room = 2 * top + 8 + LAST_ROOM;
  leave(room);
  // Margins and captions without words take room, too.
  if (root.scrollHeight > root.clientHeight) leave(room + root.scrollHeight - root.clientHeight);
  // Made to fill the page of a small device.
  if (picture.getAttribute('preserveAspectRatio') === 'none') picture.removeAttribute('preserveAspectRatio');
}
