import { dateTimeUtils } from '@velmora/framework/dates';

import { TIME_PERIOD } from '../../foundation/constants.ts';

export interface TimeSegments {
  hour: string;
  minute: string;
  period: 'am' | 'pm';
}

/** The hours of the clock by which the page's language tells the time. */
export type Clock = '12' | '24';

const MINUTE = { least: 0, most: 59, start: 0, validate: dateTimeUtils.validateMinute };

/** The two segments that are typed, with their bounds and where an empty one begins to count. */
const TYPED_SEGMENTS = {
  '12': { hour: { least: 1, most: 12, start: 1, validate: dateTimeUtils.validateHour }, minute: MINUTE },
  '24': {
    hour: { least: 0, most: 23, start: 0, validate: (text: string) => text.padStart(2, '0') },
    minute: MINUTE,
  },
} as const;

export type TypedSegment = 'hour' | 'minute';

export function readSegments(value: string, clock: Clock): TimeSegments {
  if (!value.includes(':')) return { hour: '', minute: '', period: TIME_PERIOD.PM };
  const segments = dateTimeUtils.parse24Hour(value);
  return clock === '24' && segments.hour ? { ...segments, hour: value.split(':')[0]!.trim() } : segments;
}

/** The time of the segments; the empty text while one is missing, and null while they name no time. */
export function toTime({ hour, minute, period }: TimeSegments, clock: Clock): string | null {
  if (!hour || !minute) return '';
  if (clock === '24') return `${hour.padStart(2, '0')}:${minute.padStart(2, '0')}`;
  return dateTimeUtils.convertTo24Hour(hour, minute, period) || null;
}

/** The whole text of a segment that is left. */
export function completeSegment(segment: TypedSegment, text: string, clock: Clock): string {
  return text && TYPED_SEGMENTS[clock][segment].validate(text);
}

/** What stays of a typed text: two digits within the bounds, else the first of them. */
export function limitDigits(segment: TypedSegment, text: string, clock: Clock): string {
  const { most } = TYPED_SEGMENTS[clock][segment];
  const digits = text.replace(/\D/g, '').slice(0, 2);
  if (Number(digits) <= most) return digits;
  return String(most).startsWith(digits.charAt(0)) ? String(most) : digits.charAt(0);
}

/** The next number up or down; after the last comes the first. */
export function stepSegment(segment: TypedSegment, text: string, step: 1 | -1, clock: Clock): string {
  const { least, most, start } = TYPED_SEGMENTS[clock][segment];
  const next = (text ? Number(text) : start) + step;
  if (next > most) return String(least);
  return String(next < least ? most : next);
}

export function switchPeriod(period: TimeSegments['period']): TimeSegments['period'] {
  return period === TIME_PERIOD.AM ? TIME_PERIOD.PM : TIME_PERIOD.AM;
}
