/** In pixels: between what floats, and around it. */
const GAP = 16;
/** In a narrower area there is one column: two would be of no use. */
const LEAST_WIDTH = 540;

/** A place in the window, in pixels. */
export interface WindowBox {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Two columns at the sides of an area, in which what floats stands one below the other. */
export interface FloatingLayer {
  root: HTMLElement;
  /** The one at the end of the lines comes first. */
  columns: readonly HTMLElement[];
}

interface PlacedItem {
  holder: HTMLElement;
  isLow: boolean;
}

/** Covers the window, or the element that it is put into. */
export function createLayer(position: 'fixed' | 'absolute'): FloatingLayer {
  const columns = [createColumn('flex-end'), createColumn('flex-start')];
  const root = createElement({
    position,
    inset: '0',
    // Above pages and bars, below menus and dialogs.
    zIndex: '1200',
    display: 'flex',
    flexDirection: 'row-reverse',
    justifyContent: 'space-between',
    pointerEvents: 'none',
  });
  root.append(...columns);
  return { root, columns };
}

/** The element that a component draws into: it can be moved without being drawn anew. */
export function createHolder(): HTMLElement {
  return createElement({
    display: 'flex',
    flexDirection: 'column',
    flex: '0 1 auto',
    maxWidth: '100%',
    marginBlockEnd: `${GAP}px`,
  });
}

/**
 * Puts the holder into the column that has room, and leaves the words free that it is about: beside them where it can,
 * or else below or above.
 */
export function placeIn(
  { root, columns }: FloatingLayer,
  { holder, isLow }: PlacedItem,
  words?: WindowBox,
): void {
  const faults = columns.slice(0, root.clientWidth < LEAST_WIDTH ? 1 : 2).map((column) => {
    column.append(holder);
    const isFull = column.scrollHeight > column.clientHeight;
    return (isFull ? 4 : 0) + (words ? findPlace(holder, words).fault : 0);
  });
  const column = columns[faults.indexOf(Math.min(...faults))]!;
  column.append(holder);
  if (words) {
    const { top } = findPlace(holder, words);
    if (top > 0) holder.before(createRoom(top));
    return;
  }
  if (isLow) {
    holder.before(createRoom(0, true));
    return;
  }
  const needed = holder.offsetHeight + GAP;
  const room = ([...column.children] as HTMLElement[]).find(
    (one) => isRoom(one) && one.clientHeight >= needed,
  );
  if (!room) return;
  room.before(holder);
  // One that fills its column does so again by itself.
  if (room.style.flexGrow !== '1') room.replaceWith(createRoom(room.clientHeight - needed));
}

/** How far down from where it stands the holder should be, and what is wrong with that. */
function findPlace(holder: HTMLElement, words: WindowBox): { top: number; fault: number } {
  const place = holder.getBoundingClientRect();
  const lowest = holder.parentElement!.getBoundingClientRect().bottom - GAP - place.height;
  // Pages end with a margin, where nothing is lost.
  const isBeside = place.left >= words.right - GAP || place.right <= words.left + GAP;
  if (isBeside) return { top: Math.min(words.top, lowest) - place.top, fault: 0 };
  const below = words.bottom + GAP;
  if (below <= lowest) return { top: below - place.top, fault: 1 };
  return { top: 0, fault: place.bottom <= words.top ? 1 : 2 };
}

/** Brings all into one column where two have no room any more. */
export function narrow({ root, columns: [first, second] }: FloatingLayer): void {
  if (root.clientWidth >= LEAST_WIDTH) return;
  const holders = [...second!.children].filter((child) => !isRoom(child));
  if (holders.length === 0) return;
  keepKeys(() => {
    first!.append(...holders);
    second!.replaceChildren();
  });
}

/** Puts the holder elsewhere when it has come to lie on its words. */
export function uncover(layer: FloatingLayer, item: PlacedItem, words: WindowBox): void {
  const { holder } = item;
  const { left, top, right, bottom } = holder.getBoundingClientRect();
  const isCovered =
    left < words.right - GAP && right > words.left + GAP && top < words.bottom && bottom > words.top;
  if (!isCovered) return;
  keepKeys(() => {
    takeOut(holder);
    placeIn(layer, item, words);
  });
}

/** Elements that are moved lose them. */
function keepKeys(move: () => void): void {
  const focused = document.activeElement as HTMLElement | null;
  move();
  focused?.focus({ preventScroll: true });
}

/** Takes the holder out of its column, where all others stay where they are. */
export function takeOut(holder: HTMLElement): void {
  const column = holder.parentElement;
  holder.replaceWith(createRoom(holder.offsetHeight + GAP));
  while (column?.lastElementChild && isRoom(column.lastElementChild)) column.lastElementChild.remove();
}

function createColumn(alignItems: string): HTMLElement {
  return createElement({
    display: 'flex',
    flexDirection: 'column',
    alignItems,
    boxSizing: 'border-box',
    minWidth: '0',
    // With room for shadows. What no longer fits is scrolled to, and never lies on another.
    padding: `${GAP}px ${GAP}px 0`,
    overflow: 'hidden auto',
    scrollbarWidth: 'none',
  });
}

/** Gives way before anything else does. */
function createRoom(height: number, isFilling = false): HTMLElement {
  const room = createElement({ flex: `${isFilling ? 1 : 0} 1000000 ${height}px` });
  room.dataset.room = '';
  return room;
}

function isRoom(element: Element): boolean {
  return (element as HTMLElement).dataset.room !== undefined;
}

function createElement(style: Partial<CSSStyleDeclaration>): HTMLElement {
  const element = document.createElement('div');
  Object.assign(element.style, style);
  return element;
}
