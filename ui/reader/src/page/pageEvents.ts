import { followPlace, isVertical, measureRest, type ReadingPlace } from '../book/readingPlace.ts';
import { followSwipes } from './swipes.ts';

export interface PageHandlers {
  /** The user follows a link; true keeps the page from following it itself. */
  onLink: (address: string) => boolean;
  /** A key that the page has no use for itself. */
  onKey: (event: KeyboardEvent) => void;
  /** A finger is drawn over the page. */
  onSwipe: (isLeftwards: boolean) => void;
  /** The wheel is turned with Ctrl, or two fingers move apart on a touchpad. */
  onSize: (isLarger: boolean) => void;
  onScroll: (rest: { before: number; after: number }) => void;
  /** The reading has come to rest at a place; none is the page's start. */
  onPlace: (place: ReadingPlace | undefined, page: Document) => void;
}

const XLINK = 'http://www.w3.org/1999/xlink';
const BUTTONS = 'button, summary, [role="button"]';
/** Where the arrow keys are needed for something else. */
export const OWN_KEYS =
  'input, textarea, select, audio, video, [contenteditable], [role="slider"], [role="tree"]';
/** A notch of a mouse wheel turns it farther, a touchpad tells many small turns, in pixels. */
const LEAST_TURN = 40;

/**
 * Listens to a page in its frame. Scripts of the page come first and can keep an event to themselves; a page
 * that waits behind the shown one has few handlers.
 */
export function listenToPage(
  page: Document,
  findHandlers: () => Partial<PageHandlers>,
  signal: AbortSignal,
): void {
  const follow = (event: MouseEvent) => {
    const address = event.defaultPrevented || event.button > 1 ? undefined : findAddress(event, page);
    if (address !== undefined && findHandlers().onLink?.(address)) event.preventDefault();
  };
  page.addEventListener('click', follow, { signal });
  page.addEventListener('auxclick', follow, { signal });
  page.addEventListener(
    'keydown',
    (event) => {
      const target = event.target as Element;
      if (event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey) return;
      // Extends what is selected.
      if (event.shiftKey && event.key.startsWith('Arrow')) return;
      if (target.closest(event.key === ' ' ? `${OWN_KEYS}, ${BUTTONS}` : OWN_KEYS)) return;
      if (/^Arrow(Left|Right)$/.test(event.key) && isInWideBox(target)) return;
      findHandlers().onKey?.(event);
    },
    { signal },
  );
  page.addEventListener('scroll', () => findHandlers().onScroll?.(measureRest(page)), {
    passive: true,
    signal,
  });
  // Who reads is not away. What watches for that hears the reader's own window alone.
  for (const name of ['pointerdown', 'keydown', 'wheel']) {
    const tell = () => window.dispatchEvent(new Event('scroll'));
    page.addEventListener(name, tell, { capture: true, passive: true, signal });
  }
  followPlace(page, (place) => findHandlers().onPlace?.(place, page), signal);
  followSwipes(page, (isLeftwards) => findHandlers().onSwipe?.(isLeftwards), signal);
  followSizes(page, (isLarger) => findHandlers().onSize?.(isLarger), signal);
  if (isVertical(page)) scrollSideways(page, signal);
}

/** Wide tables and listings with a scroll bar of their own are moved by the arrow keys, once they have the focus. */
function isInWideBox(element: Element): boolean {
  const { body, documentElement: root } = element.ownerDocument;
  for (let box: Element | null = element; box && box !== body && box !== root; box = box.parentElement) {
    const isWide = box.scrollWidth > box.clientWidth + 1;
    if (isWide && /auto|scroll/.test(getComputedStyle(box).overflowX)) return true;
  }
  return false;
}

function followSizes(page: Document, onSize: (isLarger: boolean) => void, signal: AbortSignal): void {
  let turn = 0;
  page.addEventListener(
    'wheel',
    ({ ctrlKey, deltaY }) => {
      turn = ctrlKey ? turn + deltaY : 0;
      if (Math.abs(turn) < LEAST_TURN) return;
      onSize(turn < 0);
      turn = 0;
    },
    { passive: true, signal },
  );
}

/** A mouse wheel turns downwards, lines that stand upright run sideways. */
function scrollSideways(page: Document, signal: AbortSignal): void {
  page.addEventListener(
    'wheel',
    (event) => {
      if (event.deltaX !== 0 || event.ctrlKey) return;
      const isLeftwards = getComputedStyle(page.documentElement).writingMode !== 'vertical-lr';
      page.defaultView?.scrollBy({ left: isLeftwards ? -event.deltaY : event.deltaY });
    },
    { passive: true, signal },
  );
}

/** Links of drawings keep their address in an attribute of their own. */
function findAddress(event: Event, page: Document): string | undefined {
  const link = (event.target as Element).closest('a, area');
  const address = link?.getAttribute('href') ?? link?.getAttributeNS(XLINK, 'href');
  if (address === null || address === undefined) return undefined;
  return URL.canParse(address, page.baseURI) ? new URL(address, page.baseURI).href : undefined;
}
