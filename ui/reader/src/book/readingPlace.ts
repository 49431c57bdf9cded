import { contentChildren } from '@velmora/annotations/library';
import { glide } from '@velmora/framework/theme';

import { findPageBreak } from './pageViews.ts';

/** A place in a page that outlasts changes of the text size and of the window. */
export interface ReadingPlace {
  /** From the page's body down to an element, by position among its siblings. */
  path: number[];
  /** How much of the element lies before the place, as a part of its extent. */
  part: number;
}

/** Where a page is opened. */
export interface PageStart {
  fragment?: string;
  place?: ReadingPlace;
}

const MARKER = '#f4d97b';

/** What is read first in the page's window; undefined at the very start of the page. */
export function readPlace(page: Document): ReadingPlace | undefined {
  const flow = findFlow(page);
  if (!page.body || flow.offset() < 1) return undefined;
  const path: number[] = [];
  let element: Element = page.body;
  while (flow.start(element) < 0 || element === page.body) {
    const children = ownElements(element);
    const next = children.findIndex((one) => flow.extent(one) > 0 && flow.start(one) + flow.extent(one) > 0);
    const child = children[next];
    if (!child) break;
    path.push(next);
    element = child;
  }
  return { path, part: -flow.start(element) / flow.extent(element) };
}

/** The last words of a page, for those who come from the page behind it. */
export const END_OF_PAGE: ReadingPlace = { path: [], part: 1 };

/** Brings the place back to where it was read; without one, the page's start. */
export function goToPlace(page: Document, place: ReadingPlace | undefined): void {
  const flow = findFlow(page);
  if (!place || !page.body) {
    flow.scrollBy(-flow.offset());
    return;
  }
  flow.scrollBy(measurePlace(page, place));
}

/** Whether the place can be seen in the page's window; without one, the page's start. */
export function isInSight(page: Document, place: ReadingPlace | undefined): boolean {
  const flow = findFlow(page);
  const start = place && page.body ? measurePlace(page, place) : -flow.offset();
  // Places are told in parts of elements, which come back with a small error.
  return start > -4 && start < flow.windowExtent() - 4;
}

/** Whether what stands here ends before the place. */
export function endsBefore(text: Range, place: ReadingPlace | undefined): boolean {
  const page = text.startContainer.ownerDocument!;
  const flow = findFlow(page);
  const start = place ? measurePlace(page, place) : -flow.offset();
  return flow.start(text) + flow.extent(text) <= start;
}

/** From the start of the window to the place. */
function measurePlace(page: Document, place: ReadingPlace): number {
  const flow = findFlow(page);
  const element = findElement(page, place);
  return flow.start(element) + place.part * flow.extent(element);
}

/** The element that the place is in. */
export function findElement(page: Document, { path }: Pick<ReadingPlace, 'path'>): Element {
  let element: Element = page.body;
  for (const position of path) element = ownElements(element)[position] ?? element;
  return element;
}

/** A highlight made or removed since must not lead elsewhere. */
function ownElements(element: Element): Element[] {
  return [...contentChildren(element)].filter((child) => child.nodeType === Node.ELEMENT_NODE) as Element[];
}

/** Tells where the reading comes to rest, and holds that place while the window changes its size. */
export function followPlace(
  page: Document,
  onPlace: (place: ReadingPlace | undefined) => void,
  signal: AbortSignal,
): void {
  let place: ReadingPlace | undefined;
  /** Where the page was put when its window changed: the place that it was read at still holds there. */
  let heldOffset: number | undefined;
  const readOffset = () => findFlow(page).offset();
  page.addEventListener(
    'scrollend',
    () => {
      if (heldOffset !== undefined && Math.abs(readOffset() - heldOffset) < 2) return;
      heldOffset = undefined;
      place = readPlace(page);
      onPlace(place);
    },
    { signal },
  );
  const view = page.defaultView;
  let width = view?.innerWidth;
  view?.addEventListener(
    'resize',
    () => {
      if (view.innerWidth !== width) {
        goToPlace(page, place);
        heldOffset = readOffset();
      }
      width = view.innerWidth;
    },
    { signal },
  );
}

export function goToFragment(page: Document, fragment: string): boolean {
  const element = findFragment(page, fragment);
  if (!element) return false;
  element.scrollIntoView({ block: 'start', inline: 'start', behavior: 'instant' });
  // Near the end of a page the target is not the first line that one sees.
  const isShort = element.getBoundingClientRect().height < page.documentElement.clientHeight / 2;
  if (isShort) element.animate([{ backgroundColor: MARKER }, {}], { duration: 2000, easing: 'ease-in' });
  return true;
}

/** Brings an element or a piece of text into sight, with what comes before it. */
export function reveal(target: Element | Range): void {
  const isRange = 'startContainer' in target;
  const node = isRange ? target.startContainer : target;
  const element = node.nodeType === Node.ELEMENT_NODE ? (node as Element) : node.parentElement;
  element?.scrollIntoView({ block: 'center', inline: 'nearest', behavior: 'instant' });
  if (!isRange || !node.ownerDocument) return;
  // A long paragraph may be in sight without the words that are looked for.
  const flow = findFlow(node.ownerDocument);
  const start = flow.start(target);
  if (start < 0 || start > flow.windowExtent() * 0.8) flow.scrollBy(start - flow.windowExtent() / 3);
}

/** Older books name the places that links lead to; printed pages are told by their number. */
function findFragment(page: Document, fragment: string): Element | undefined {
  const number = /^page=(.+)/.exec(fragment)?.[1];
  return (
    page.getElementById(fragment) ??
    page.getElementsByName(fragment)[0] ??
    (number ? findPageBreak(page, number) : undefined)
  );
}

/** Whether the heading with this id has left the lower half of the page's window. */
export function isPassed(page: Document, fragment: string): boolean {
  const element = findFragment(page, fragment);
  const flow = findFlow(page);
  return element !== undefined && flow.start(element) < flow.windowExtent() / 2;
}

/** Scrolls by a windowful, as Page Down does. */
export function scrollWindowful(scroller: Scroller, direction: 1 | -1): void {
  const flow = findFlow(scroller);
  flow.scrollBy(direction * flow.windowExtent() * 0.9, glide());
}

/** How much lies before the window and how much after it, in pixels. */
export function measureRest(scroller: Scroller): { before: number; after: number } {
  const flow = findFlow(scroller);
  return { before: flow.offset(), after: flow.length() - flow.windowExtent() - flow.offset() };
}

/** Whether the text's lines stand upright and run sideways. */
export function isVertical(scroller: Scroller): boolean {
  return 'defaultView' in scroller && writingMode(scroller).startsWith('vertical');
}

/** A page in its frame, or the part of the reader in which an enlarged page is moved. */
export type Scroller = Document | Element;

interface Flow {
  /** Distance of the element's start from that of the window. */
  start(element: Element | Range): number;
  extent(element: Element | Range): number;
  offset(): number;
  length(): number;
  windowExtent(): number;
  scrollBy(distance: number, behavior?: ScrollBehavior): void;
}

/** Measures along the way that the text runs: downwards, or sideways where its lines stand upright. */
function findFlow(place: Scroller): Flow {
  const scroller = 'defaultView' in place ? (place.scrollingElement ?? place.documentElement) : place;
  if (!('defaultView' in place) || !isVertical(place)) {
    return {
      start: (element) => element.getBoundingClientRect().top,
      extent: (element) => element.getBoundingClientRect().height,
      offset: () => scroller.scrollTop,
      length: () => scroller.scrollHeight,
      windowExtent: () => scroller.clientHeight,
      scrollBy: (top, behavior = 'instant') => scroller.scrollBy({ top, behavior }),
    };
  }
  const sign = writingMode(place) === 'vertical-lr' ? 1 : -1;
  return {
    start: (element) => {
      const { left, right } = element.getBoundingClientRect();
      return sign > 0 ? left : scroller.clientWidth - right;
    },
    extent: (element) => element.getBoundingClientRect().width,
    offset: () => Math.abs(scroller.scrollLeft),
    length: () => scroller.scrollWidth,
    windowExtent: () => scroller.clientWidth,
    scrollBy: (distance, behavior = 'instant') => scroller.scrollBy({ left: sign * distance, behavior }),
  };
}

/**
 * The body's counts for the whole page unless the root has one of its own; none in a page that has just led its frame
 * elsewhere.
 */
function writingMode(page: Document): string {
  const modeOf = (element: Element | null) =>
    element ? getComputedStyle(element).writingMode : 'horizontal-tb';
  const root = modeOf(page.documentElement);
  return root === 'horizontal-tb' ? modeOf(page.body) : root;
}
