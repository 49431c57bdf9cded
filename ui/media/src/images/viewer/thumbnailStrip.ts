export type Direction = 'next' | 'prev';

export interface Strip {
  /** Width of one thumbnail with its margins; all are equally wide. */
  thumbnail: number;
  /** Width of the window through which the strip is seen. */
  seen: number;
  count: number;
  /** By how much the strip is moved out of the window at its start. */
  offset: number;
}

/** Where the strip stands so that the chosen thumbnail is seen, with half of its neighbour when there is one. */
export function moveStrip(strip: Strip, index: number, direction: Direction): number {
  const { thumbnail, seen, count, offset } = strip;
  const end = thumbnail * (index + 1);
  const half = thumbnail / 2;
  const all = count * thumbnail;
  if (direction === 'next') {
    if (end >= seen + offset) return Math.max(0, end - seen + (end + half < all ? half : 0));
    return index === 0 ? 0 : offset;
  }
  if (offset + thumbnail > end) return Math.max(0, end - thumbnail - half);
  return index + 1 === count ? Math.max(0, all - seen) : offset;
}
