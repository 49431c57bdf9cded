import { Utilities } from '@velmora/framework/utilities';

import type { MediaItem } from '../../core/links/mediaItem.ts';
import type { InteractiveMarkup } from '../../core/markup/interactiveMarkup.ts';

/** What of a film is played: its ends in seconds, and its length in milliseconds. */
export interface PlayedPart {
  startTime?: number;
  endTime?: number;
  duration?: number;
}

/** The part that a clip of the markup names, else that of the record. */
export function selectClip(
  { startTime, endTime, duration }: Pick<MediaItem, 'startTime' | 'endTime' | 'duration'>,
  markup?: InteractiveMarkup,
  clipID?: boolean | string | number,
): PlayedPart {
  const whole = {
    startTime: startTime || undefined,
    endTime: endTime || undefined,
    duration: duration || undefined,
  };
  const clip = clipID ? markup?.navigation?.clips?.find(({ id }) => id === String(clipID)) : undefined;
  if (!clip) return whole;
  const start = clip.in ? Utilities.convert24ToSeconds(clip.in) : undefined;
  const end = clip.out ? Utilities.convert24ToSeconds(clip.out) : undefined;
  return {
    startTime: start,
    endTime: end,
    duration: end ? Utilities.formatSecondsToMilliSeconds(end - (start ?? 0)) : whole.duration,
  };
}
