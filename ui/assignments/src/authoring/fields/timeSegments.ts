import { dateTimeUtils } from '@velmora/framework/dates';

import { TIME_PERIOD } from '../../foundation/constants.ts';

export interface TimeSegments {
  hour: string;
  minute: string;
  period: 'am' | 'pm';
}

/** The two segments that are typed, with their bounds and where an empty one begins to count. */
export const TYPED_SEGMENTS = {
  hour: { least: 1, most: 12, start: 1, validate: dateTimeUtils.validateHour },
  minute: { least: 0, most: 59, start: 0, validate: dateTimeUtils.validateMinute },
} as const;

export type TypedSegment = keyof typeof TYPED_SEGMENTS;

export function readSegments(value: string): TimeSegments {
  return value.includes(':')
    ? dateTimeUtils.parse24Hour(value)
    : { hour: '', minute: '', period: TIME_PERIOD.PM };
}

/** The time of the segments; the empty text while one is missing, and null while they name no time. */
export function toTime({ hour, minute, period }: TimeSegments): string | null {
  if (!hour || !minute) return '';
  return dateTimeUtils.convertTo24Hour(hour, minute, period) || null;
}

/** What stays of a typed text: two digits within the bounds, else the first of them. */
export function limitDigits(segment: TypedSegment, text: string): string {
  const { most } = TYPED_SEGMENTS[segment];
  const digits = text.replace(/\D/g, '').slice(0, 2);
  if (Number(digits) <= most) return digits;
  return String(most).startsWith(digits.charAt(0)) ? String(most) : digits.charAt(0);
}

/** The next number up or down; after the last comes the first. */
export function stepSegment(segment: TypedSegment, text: string, step: 1 | -1): string {
  const { least, most, start } = TYPED_SEGMENTS[segment];
  const next = (text ? Number(text) : start) + step;
  if (next > most) return String(least);
  return String(next < least ? most : next);
}

export function switchPeriod(period: TimeSegments['period']): TimeSegments['period'] {
  return period === TIME_PERIOD.AM ? TIME_PERIOD.PM : TIME_PERIOD.AM;
}
