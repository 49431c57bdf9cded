/** One share of a ring or bar. */
export interface ChartSegment {
  label: string;
  value: number;
  /** Its part of the ring, measured against the chart's total; without it no arc is drawn. */
  valueInPercentage?: number;
  /** Also tells the shares apart while one is pointed at. */
  color: string;
  /** A status; "completed" ones are counted in the centre. */
  type?: string;
}

export interface Arc {
  segment: ChartSegment;
  start: number;
  end: number;
  isWhole: boolean;
}

interface RingOptions {
  total: number;
  /** Degrees between two shares; 0 for none. */
  gap: number;
}

/** Where the shares lie on the ring, in degrees clockwise from the top. */
export function layOutRing(segments: readonly ChartSegment[], { total, gap }: RingOptions): Arc[] {
  const shown = segments.filter(({ valueInPercentage: share = 0 }) => share > 0);
  const space = shown.length > 1 ? gap : 0;
  let end = 0;
  return shown.map((segment) => {
    const sweep = (segment.valueInPercentage! / total) * (360 - space * shown.length);
    const start = end + space;
    end = start + sweep;
    return { segment, start, end, isWhole: sweep >= 359.9 };
  });
}

export function pointOnCircle(cx: number, cy: number, r: number, angle: number): { x: number; y: number } {
  const radians = ((angle - 90) * Math.PI) / 180;
  return { x: cx + r * Math.cos(radians), y: cy + r * Math.sin(radians) };
}

/** The path of an arc, drawn backwards from its end. */
export function arcPath(cx: number, cy: number, r: number, start: number, end: number): string {
  const from = pointOnCircle(cx, cy, r, end);
  const to = pointOnCircle(cx, cy, r, start);
  return ['M', from.x, from.y, 'A', r, r, 0, end - start > 180 ? 1 : 0, 0, to.x, to.y].join(' ');
}

/** Whether a share counts as done. */
export function isCompleted({ type }: Pick<ChartSegment, 'type'>): boolean {
  return type?.trim().toLowerCase() === 'completed';
}
