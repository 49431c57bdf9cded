import { type CounterStep, stepCounter } from './counters.ts';

export const GridCursorDirection = { DOWN: 'down', UP: 'up', RIGHT: 'right', LEFT: 'left' } as const;
export type GridDirection = (typeof GridCursorDirection)[keyof typeof GridCursorDirection];

/** Column and row. */
export type GridPosition = readonly [x: number, y: number];

/** A place in a grid, and the steps to others. */
export class GridNav {
  private x = 0;
  private y = 0;
  private readonly xMax: number;
  private readonly yMax: number;
  private readonly clamp: boolean;

  constructor(xMax: number, yMax: number, clamp = true) {
    this.xMax = xMax;
    this.yMax = yMax;
    this.clamp = clamp;
  }

  stepUp = (): GridPosition => this.move(undefined, false);
  stepDown = (): GridPosition => this.move(undefined, true);
  stepLeft = (): GridPosition => this.move(false);
  stepRight = (): GridPosition => this.move(true);
  moveTop = (): GridPosition => this.move(undefined, 0);
  moveBottom = (): GridPosition => this.move(undefined, this.yMax);
  moveLeft = (): GridPosition => this.move(0);
  moveRight = (): GridPosition => this.move(this.xMax);
  moveTo = (x: number, y: number): GridPosition => this.move(x, y);
  current = (): GridPosition => [this.x, this.y];
  cursor = (): GridCursor => new GridCursor(this.current(), this.xMax, this.yMax);

  private move(stepX?: CounterStep, stepY?: CounterStep): GridPosition {
    if (stepX !== undefined) this.x = stepCounter(this.x, stepX, this.xMax, this.clamp);
    if (stepY !== undefined) this.y = stepCounter(this.y, stepY, this.yMax, this.clamp);
    return this.current();
  }
}

/** Walks from a place to each edge of the grid, cell by cell; the place itself comes first. */
export class GridCursor {
  private readonly start: GridPosition;
  private readonly xMax: number;
  private readonly yMax: number;

  constructor(start: GridPosition, xMax: number, yMax: number) {
    this.start = start;
    this.xMax = xMax;
    this.yMax = yMax;
  }

  *walk(direction: GridDirection): Generator<GridPosition, void> {
    const [x, y] = this.start;
    const isColumn = direction === 'up' || direction === 'down';
    const isForward = direction === 'down' || direction === 'right';
    const edge = isForward ? (isColumn ? this.yMax : this.xMax) : 0;
    yield this.start;
    for (let place = isColumn ? y : x; place !== edge;) {
      place += isForward ? 1 : -1;
      yield isColumn ? [x, place] : [place, y];
    }
  }
}
