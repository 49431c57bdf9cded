/** Marks raised pictures; its value is the `position` that they have in the book's style. */
export const RAISED = 'data-raised';

/** Styles that keep what an element holds in a layer of its own, with the values that don't. */
const LAYER_STYLES = Object.entries({
  backdropFilter: 'none',
  clipPath: 'none',
  contain: 'none',
  contentVisibility: 'visible',
  filter: 'none',
  isolation: 'auto',
  maskImage: 'none',
  mixBlendMode: 'normal',
  opacity: '1',
  perspective: 'none',
  rotate: 'none',
  scale: 'none',
  transform: 'none',
  translate: 'none',
  willChange: 'auto',
  zIndex: 'auto',
}) as [keyof CSSStyleDeclaration, string][];

/** Higher than any page, in pixels. */
const FAR = 1e7;

/** For how many times as long as a look at the page took, none follows it: large pages must not stand still. */
const REST = 4;

/**
 * Marks the pictures that can lie above all of a page but what floats over it, and looks again whenever the page
 * changes, until the signal ends it. Others stay where they are: they belong to a layer, or words or buttons stand on
 * them.
 */
export function raisePictures(page: Document, pictures: string, floating: string, signal: AbortSignal): void {
  const view = page.defaultView!;
  let frame = 0;
  let restsUntil = 0;
  const raise = () => {
    frame = 0;
    const start = performance.now();
    if (start < restsUntil) {
      raiseSoon();
      return;
    }
    const found = [...page.querySelectorAll(pictures)]
      .filter(({ parentElement }) => !parentElement?.closest(pictures))
      .map(findCard);
    const layers = new Map<Element, boolean>();
    const free = findUncovered(page, found, floating).filter(
      ({ parentElement }) => !isInLayer(parentElement, layers),
    );
    // All is read before anything is written, or the browser would lay the page out anew for each.
    const positions = new Map(
      free.map((picture) => [picture, picture.getAttribute(RAISED) ?? getComputedStyle(picture).position]),
    );
    for (const picture of page.querySelectorAll(`[${RAISED}]`)) {
      if (!positions.has(picture)) picture.removeAttribute(RAISED);
    }
    for (const [picture, position] of positions) picture.setAttribute(RAISED, position);
    const end = performance.now();
    restsUntil = end + REST * (end - start);
  };
  const raiseSoon = () => (frame ||= view.requestAnimationFrame(raise));
  const observer = new MutationObserver(raiseSoon);
  observer.observe(page.body, { childList: true, subtree: true });
  page.addEventListener('load', raiseSoon, { capture: true, signal });
  view.addEventListener('resize', raiseSoon, { signal });
  signal.addEventListener('abort', () => {
    observer.disconnect();
    view.cancelAnimationFrame(frame);
    for (const picture of page.querySelectorAll(`[${RAISED}]`)) picture.removeAttribute(RAISED);
  });
  raise();
}

/** The outermost box that a picture fills, with buttons on it. */
function findCard(picture: Element): Element {
  const { width, height } = picture.getBoundingClientRect();
  let card = picture;
  let around = (picture as Partial<HTMLElement>).offsetParent;
  while (around && around !== picture.ownerDocument.body) {
    const box = around.getBoundingClientRect();
    if (Math.abs(box.width - width) > 2 || Math.abs(box.height - height) > 2) break;
    card = around;
    around = (around as HTMLElement).offsetParent;
  }
  return card;
}

/** What it finds of an element is kept in `known`: most pictures of a page stand in the same parts of it. */
function isInLayer(element: Element | null, known: Map<Element, boolean>): boolean {
  if (!element || element === element.ownerDocument.documentElement) return false;
  const found = known.get(element);
  if (found !== undefined) return found;
  const style = getComputedStyle(element);
  const isLayer =
    /fixed|sticky/.test(style.position) ||
    LAYER_STYLES.some(([name, value]) => style[name] !== value) ||
    isInLayer(element.parentElement, known);
  known.set(element, isLayer);
  return isLayer;
}

/** Those on which no words stand, nor anything else that needn't keep to its place in the text. */
function findUncovered(page: Document, pictures: readonly Element[], floating: string): Element[] {
  let places = pictures.map((picture) => {
    const { left, right, top, bottom } = picture.getBoundingClientRect();
    return { picture, left: left + 1, right: right - 1, top: top + 1, bottom: bottom - 1 };
  });
  const cover = (node: Node, element: Element, { left, right, top, bottom }: DOMRect) => {
    const isFree = (place: (typeof places)[number]) =>
      top >= place.bottom ||
      bottom <= place.top ||
      left >= place.right ||
      right <= place.left ||
      node.contains(place.picture) ||
      place.picture.contains(node);
    if (places.every(isFree)) return;
    // Words for screen readers alone are cut to a dot.
    const isCut = element.checkVisibility() && element.getBoundingClientRect().width <= 1;
    if (!isCut && !element.closest(floating)) places = places.filter(isFree);
  };
  for (const element of page.body.querySelectorAll('*')) {
    if (places.length === 0) return [];
    const { position } = getComputedStyle(element);
    if (position !== 'static') cover(element, element, findReach(element, position));
  }
  const range = page.createRange();
  const texts = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT);
  while (places.length > 0 && texts.nextNode()) {
    const text = texts.currentNode;
    if (!text.nodeValue!.trim()) continue;
    range.selectNodeContents(text);
    for (const { x, y, width, height } of range.getClientRects()) {
      // No letter is as high as its line, which may reach into a picture closely above.
      const free = Math.min(width, height) / 4;
      cover(text, text.parentElement!, new DOMRect(x, y + free, width, height - free));
    }
  }
  return places.map(({ picture }) => picture);
}

/** Where a positioned element may come to lie: the page scrolls under some, and others are shown by its style alone. */
function findReach(element: Element, position: string): DOMRect {
  const box = element.getBoundingClientRect();
  const isHidden = !element.checkVisibility();
  if (position === 'fixed' && isHidden) return new DOMRect(-FAR, -FAR, 2 * FAR, 2 * FAR);
  if (position === 'fixed') return new DOMRect(box.x, -FAR, box.width, 2 * FAR);
  if (position !== 'sticky' && !(isHidden && position === 'absolute')) return box;
  const parent = element.parentElement as HTMLElement;
  const around = getComputedStyle(parent).position === 'static' ? parent.offsetParent : parent;
  const { body, documentElement: root } = element.ownerDocument;
  // Page numbers that are never shown are no reason to spoil the pictures of a page.
  const isAnywhere = !around || around === body || around.clientHeight > root.clientHeight;
  return isHidden && isAnywhere ? box : (around ?? parent).getBoundingClientRect();
}
