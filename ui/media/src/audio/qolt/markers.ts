import { Utilities } from '@velmora/framework/utilities';

import type { ChapterSection } from '../../core/markup/interactiveMarkup.ts';

/** Where a section begins, in seconds; what isn't a time counts as the start. */
export function readSectionTime({ timestamps }: ChapterSection): number {
  return Utilities.convert24ToSeconds(timestamps?.[0]);
}

/** The marker of a time in whole seconds: the last one that has begun, of equal ones the first. */
export function findMarker(times: readonly number[], time: number): number {
  const exact = times.indexOf(time);
  return exact >= 0 ? exact : times.findLastIndex((marker) => marker < time);
}
