export { followPointer } from './followPointer.ts';

/** Holds what is dragged between two bounds; where there is too little room, its start is seen. */
export function holdBetween(value: number, least: number, most: number): number {
  return Math.max(least, Math.min(value, most));
}

/** Pixels of the wheel that double the size. */
const DOUBLING = 500;

/** By how much Ctrl and the wheel, or two fingers on a touchpad, enlarge what they stand over; the window then doesn't zoom. */
export function zoomWithWheel(event: WheelEvent): number | undefined {
  if (!event.ctrlKey) return undefined;
  event.preventDefault();
  return 2 ** (-event.deltaY / DOUBLING);
}
