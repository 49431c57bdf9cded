import { GridNav, type GridDirection, type GridPosition } from './GridNav.ts';
import { nameOfKey } from './keys.ts';

/** Rows of buttons. The last one may be shorter. */
export type ButtonGrid = readonly (readonly HTMLElement[])[];

interface GridOptions {
  /** The inner lists are columns. */
  verticalRows?: boolean;
}

type Move = keyof Pick<
  GridNav,
  'stepRight' | 'stepDown' | 'stepLeft' | 'stepUp' | 'moveLeft' | 'moveRight' | 'moveTop' | 'moveBottom'
>;

/** For each key the move, the one among columns, and where to look for a button when the move meets none. */
const MOVES: Readonly<Record<string, readonly [Move, Move]>> = {
  ArrowRight: ['stepRight', 'stepDown'],
  ArrowDown: ['stepDown', 'stepRight'],
  ArrowLeft: ['stepLeft', 'stepUp'],
  ArrowUp: ['stepUp', 'stepLeft'],
  Home: ['moveLeft', 'moveTop'],
  End: ['moveRight', 'moveBottom'],
  PageUp: ['moveTop', 'moveLeft'],
  PageDown: ['moveBottom', 'moveRight'],
};

const BACK: Record<Move, GridDirection> = {
  stepRight: 'left',
  moveRight: 'left',
  stepLeft: 'right',
  moveLeft: 'right',
  stepDown: 'up',
  moveBottom: 'up',
  stepUp: 'down',
  moveTop: 'down',
};

export function gridBtnByPos(grid: ButtonGrid, [x, y]: GridPosition = [0, 0]): HTMLElement | undefined {
  return grid[y]?.[x];
}

/** Gives the button at `to` the focus and the grid's one tab stop, when there is one. */
export function moveFocus(grid: ButtonGrid, from: GridPosition, to: GridPosition): HTMLElement | undefined {
  const button = gridBtnByPos(grid, to);
  if (!button) return undefined;
  gridBtnByPos(grid, from)?.setAttribute('tabindex', '-1');
  button.setAttribute('tabindex', '0');
  button.focus();
  return button;
}

/** The keydown handler of a grid of buttons. */
export function getGridNavHandler(
  grid: ButtonGrid,
  { verticalRows = false }: GridOptions = {},
): (event: KeyboardEvent) => void {
  const nav = new GridNav((grid[0]?.length ?? 0) - 1, grid.length - 1);
  return (event) => {
    const move = MOVES[nameOfKey(event)]?.[verticalRows ? 1 : 0];
    if (!move) return;
    event.preventDefault();
    const from = findPosition(grid, event.target) ?? nav.current();
    nav.moveTo(...from);
    nav[move]();
    correct(grid, nav, BACK[move]);
    moveFocus(grid, from, nav.current());
  };
}

/** Lets arrow keys walk the grid, which has one tab stop. Returns what undoes it. */
export function enableGridHandler(
  container: HTMLElement,
  grid: ButtonGrid,
  options?: GridOptions,
): () => void {
  const handler = getGridNavHandler(grid, options);
  container.setAttribute('data-a11y-grid-kb-handler', '');
  gridBtnByPos(grid)?.setAttribute('tabindex', '0');
  container.addEventListener('keydown', handler);
  return () => {
    container.removeEventListener('keydown', handler);
    container.removeAttribute('data-a11y-grid-kb-handler');
    gridBtnByPos(grid)?.setAttribute('tabindex', '-1');
  };
}

/** A cell without a button is left the way that the move came. */
function correct(grid: ButtonGrid, nav: GridNav, direction: GridDirection): void {
  for (const position of nav.cursor().walk(direction)) {
    nav.moveTo(...position);
    if (gridBtnByPos(grid, position)) return;
  }
  console.log('Cell with button not found.');
}

/** Whoever has pressed a button with the mouse goes on from there. */
function findPosition(grid: ButtonGrid, target: EventTarget | null): GridPosition | undefined {
  for (const [y, row] of grid.entries()) {
    const x = row.findIndex((button) => button.contains(target as Node));
    if (x >= 0) return [x, y];
  }
  return undefined;
}
