import type { CSSProperties } from 'react';

/** The first rows that the progress, in per cent, is below; the track would otherwise stand out of its round rail. */
const TRACK_HEIGHTS = [
  { below: 0.8, height: 3 },
  { below: 1.3, height: 5 },
  { below: 2.1, height: 7 },
];
const REGULAR = 8;
/** The enlarged thumb stays this far inside the rail, in per cent. */
const EDGE = 4;

/** Track and thumb of the Qolt player near the ends of its bar. */
export function shapeQoltBar(value: number, length: number): CSSProperties {
  const progress = value > 0 ? (length > 0 ? (value / length) * 100 : value) : 0;
  const height = TRACK_HEIGHTS.find(({ below }) => progress < below)?.height ?? REGULAR;
  const place = Math.min(Math.max(progress, EDGE), 100 - EDGE);
  return {
    '--qolt-track-height': `${height}px`,
    '--qolt-track-end': progress > 97 ? `${REGULAR}px` : 0,
    '--qolt-thumb-place': `${place}%`,
  } as CSSProperties;
}
