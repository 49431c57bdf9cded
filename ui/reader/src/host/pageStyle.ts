const XHTML = 'http://www.w3.org/1999/xhtml';

/** Comes before the book's own rules, so that any of them counts more. */
const FLOWING_PAGE = ':where(img, video, svg) { max-width: 100%; object-fit: contain }';

/** What a page's own style seldom cares for: large pictures, room above a link's target, a quiet scroll bar. */
export function dressPage(page: Document, isFlowing: boolean): void {
  const { documentElement: root, head } = page;
  root.style.scrollPaddingBlockStart = '24px';
  root.style.scrollbarWidth = 'thin';
  if (!isFlowing) {
    // A page that was made for its frame may still be a hair too large.
    root.style.overflow = 'hidden';
    return;
  }
  const style = page.createElementNS(XHTML, 'style');
  style.textContent = FLOWING_PAGE;
  head?.prepend(style);
}
