import type { Clip } from '../timeline/clip.ts';

/** A stretch of a film, in seconds. */
export interface Stretch {
  start: number;
  end: number;
}

/** What a player has loaded, as the bar of its clip shows it: from the clip's start on. */
export function findLoaded(buffered: TimeRanges, clip: Clip, duration: number): Stretch[] {
  const begin = clip.startTime || 0;
  const stretches = Array.from({ length: buffered.length }, (_, index) => ({
    start: Math.max(buffered.start(index) - begin, 0),
    end: Math.min(buffered.end(index) - begin, duration),
  }));
  return stretches.filter(({ start, end }) => end > start);
}

/** The parts of the stretches that lie in a section, from its start on. */
export function cutToSection(stretches: readonly Stretch[], section: Stretch): Stretch[] {
  return stretches
    .map(({ start, end }) => ({
      start: Math.max(start, section.start) - section.start,
      end: Math.min(end, section.end) - section.start,
    }))
    .filter(({ start, end }) => end > start);
}

/** How the end of the fill is shaped, which would stand beyond the ends of the bar. */
export function findProgressStatus(percentage: number): string {
  if (percentage > 99) return 'near-end';
  if (percentage <= 0.2) return 'early-0';
  if (percentage <= 0.4) return 'early-1';
  return percentage <= 0.6 ? 'early-2' : 'middle';
}

/** The film's time under the pointer, held within the bar; of no use before the length is known. */
export function findPointedTime(x: number, bar: DOMRect, duration: number): number | undefined {
  const time = ((x - bar.left) / bar.width) * duration;
  return Number.isFinite(time) ? Math.min(Math.max(time, 0), duration) : undefined;
}
