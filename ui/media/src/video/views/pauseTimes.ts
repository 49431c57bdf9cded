import { Utilities } from '@velmora/framework/utilities';

export type TimeParts = ReturnType<typeof Utilities.extractTimeFromSeconds>;

export function joinTime({ hours, minutes, seconds }: TimeParts): number {
  return hours * 3600 + minutes * 60 + seconds;
}

/** The most that each field may hold beside the others, so that the time lies within the film. */
export function findLimits(duration: number, { hours, minutes }: TimeParts): TimeParts {
  const end = Utilities.extractTimeFromSeconds(duration);
  const isLastHour = hours >= end.hours;
  const isLastMinute = isLastHour && minutes >= end.minutes;
  return {
    hours: end.hours,
    minutes: isLastHour ? end.minutes : 59,
    seconds: isLastMinute ? end.seconds : 59,
  };
}

/** What the fields hold after one was changed: nothing new where the value has no place in the film. */
export function changeTime(duration: number, time: TimeParts, change: Partial<TimeParts>): TimeParts {
  const changed = { ...time, ...change };
  const limits = findLimits(duration, changed);
  const isRefused = (Object.keys(change) as (keyof TimeParts)[]).some((part) => changed[part] > limits[part]);
  if (isRefused) return time;
  // A later hour may leave fewer minutes and seconds.
  const minutes = Math.min(changed.minutes, limits.minutes);
  const { seconds } = findLimits(duration, { ...changed, minutes });
  return { hours: changed.hours, minutes, seconds: Math.min(changed.seconds, seconds) };
}

/** As the markup writes times. */
export function writePauseTime({ hours, minutes, seconds }: TimeParts): string {
  return [hours, minutes, seconds, 0]
    .map((part, index) => String(part).padStart(index === 3 ? 3 : 2, '0'))
    .join(':');
}
