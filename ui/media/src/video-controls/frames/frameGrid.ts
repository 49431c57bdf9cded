import { Decimal } from 'decimal.js';

/** A frame is looked at shortly before its end, where no rounding shows another one. */
const BEFORE_END = 0.002;
/** Seconds by which a browser may be off when it tells that a frame began. */
const TOLERANCE = 0.001;

/** Where a film stands and where it ends, in its own seconds. */
export interface FilmMoment {
  time: number;
  end: number;
}

/** The frames of a film, counted from 1. Reckoned in decimals: binary fractions would miss a frame now and then. */
export class FrameGrid {
  readonly #length: Decimal;
  /** One browser counts a frame from its very start on. */
  readonly #isEarly: boolean;
  #prefix = new Decimal(0);

  constructor(frameRate: string, isEarly = false) {
    this.#length = new Decimal(1).div(frameRate);
    this.#isEarly = isEarly;
  }

  countFrames(end: number): number {
    return new Decimal(end).div(this.#length).toDecimalPlaces(0, Decimal.ROUND_HALF_CEIL).toNumber();
  }

  /** Not a number while the time is unknown. */
  findFrame({ time, end }: FilmMoment): number {
    const place = new Decimal(time).minus(this.#prefix).div(this.#length);
    const isWhole = place.toNumber() === place.floor().toNumber();
    const frame = isWhole ? place.toNumber() + (this.#isEarly ? 1 : 0) : place.ceil().toNumber();
    const count = this.countFrames(end);
    return frame > count ? count : frame;
  }

  /** The time at which a frame is shown. */
  findTime(frame: number): number {
    return cut(this.#findEnd(frame));
  }

  /** At the last frame the film stays where it is. */
  findNext(moment: FilmMoment): number {
    const frame = this.findFrame(moment);
    if (!(frame < this.countFrames(moment.end))) return cut(new Decimal(moment.time));
    const target = this.findTime(frame + 1);
    const end = new Decimal(moment.end);
    return target >= cut(end) ? cut(end.minus(BEFORE_END)) : target;
  }

  findPrevious(moment: FilmMoment): number {
    const frame = this.findFrame(moment);
    return frame > 0 ? Math.max(this.findTime(frame - 1), 0) : cut(new Decimal(moment.time));
  }

  /** Takes the moment at which any of the frames begins: not every film begins its first one at 0. */
  alignTo(start: number): void {
    const frames = new Decimal(start).div(this.#length).round();
    const rest = new Decimal(start).minus(frames.times(this.#length));
    if (rest.isNaN()) return;
    if (rest.abs().lessThan(TOLERANCE)) this.#prefix = new Decimal(0);
    else this.#prefix = rest.isNegative() ? rest.plus(this.#length) : rest;
  }

  /** For browsers that don't tell when a frame begins: what is left of the film after all whole frames. */
  alignToEnd(end: number): void {
    const round = (seconds: Decimal) => seconds.toDecimalPlaces(3, Decimal.ROUND_HALF_DOWN);
    const rest = round(new Decimal(end)).minus(round(this.#length.times(this.countFrames(end))));
    if (rest.greaterThan(0)) this.#prefix = rest;
  }

  #findEnd(frame: number): Decimal {
    return new Decimal(Math.trunc(frame)).times(this.#length).plus(this.#prefix).minus(BEFORE_END);
  }
}

/** Nothing for a film that doesn't say how many frames a second has. */
export function createFrameGrid(frameRate: string | undefined, isEarly?: boolean): FrameGrid | undefined {
  const rate = frameRate?.trim() ?? '';
  return /^\d*\.?\d+$/.test(rate) && Number(rate) > 0 ? new FrameGrid(rate, isEarly) : undefined;
}

/** To whole milliseconds; what is beyond them is left out. */
function cut(seconds: Decimal): number {
  return seconds.toDecimalPlaces(3, Decimal.ROUND_DOWN).toNumber();
}

/** Seconds as the field for them shows them. */
export function writeSeconds(seconds: number): string {
  return new Decimal(seconds).toDecimalPlaces(3, Decimal.ROUND_HALF_DOWN).toFixed(3);
}

/** The time some milliseconds on, from what was typed; nothing when that is no number. */
export function moveTime(typed: string, step: number): number | undefined {
  const text = typed.trim() || '0';
  return Number.isFinite(Number(text)) ? cut(new Decimal(text).plus(step)) : undefined;
}
