const XHTML = 'http://www.w3.org/1999/xhtml';

/** Of the reader's lower bar, under which flowing pages run: their last lines end above it. */
export const BAR_HEIGHT = 55;

/** Comes before the book's own rules, so that any of them counts more. */
const FLOWING_PAGE = ':where(img, video, svg) { max-width: 100%; object-fit: contain }';

/** What a page's own style seldom cares for: large pictures, room above a link's target, a quiet scroll bar. */
export function dressPage(page: Document, isFlowing: boolean): void {
  const { documentElement: root, head } = page;
  // Pages in a language other than HTML's.
  if (!('style' in root)) return;
  root.style.scrollPaddingBlockStart = '24px';
  if (isFlowing) root.style.paddingBottom = `${BAR_HEIGHT + 16}px`;
  root.style.scrollbarWidth = 'thin';
  if (!isFlowing) {
    // A page that was made for its frame may still be a hair too large.
    root.style.overflow = 'hidden';
    return;
  }
  const style = page.createElementNS(XHTML, 'style');
  style.textContent = FLOWING_PAGE;
  head?.prepend(style);
  showWholePicture(page);
}

/** A page that is a picture, as covers are, is seen at once. Long strips are made to be scrolled. */
function showWholePicture({ body }: Document): void {
  const [picture, ...others] = body?.querySelectorAll<HTMLElement | SVGElement>('img, svg') ?? [];
  if (!picture || others.length > 0 || body.textContent.trim() !== '') return;
  const { top, width, height } = picture.getBoundingClientRect();
  if (height > 2 * width) return;
  picture.style.maxHeight = `calc(100vh - ${Math.round(2 * top) + 8}px)`;
  // Made to fill the page of a small device.
  if (picture.getAttribute('preserveAspectRatio') === 'none') picture.removeAttribute('preserveAspectRatio');
}
