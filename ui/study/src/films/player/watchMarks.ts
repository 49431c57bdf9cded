/** Reported when a film is watched at these seconds; whoever jumps past them is not counted. */
const MARKS = [
  { from: 10, to: 20, label: '10 Seconds Mark' },
  { from: 25, to: 30, label: '25 Seconds Mark' },
  { from: 30, to: Infinity, label: '30 Seconds Mark' },
] as const;

export type WatchMark = (typeof MARKS)[number];

export function findMark(second: number): WatchMark | undefined {
  return MARKS.find(({ from, to }) => second >= from && second < to);
}
