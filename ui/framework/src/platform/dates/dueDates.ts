import { tz } from '@date-fns/tz';
import { format, isValid, parseISO, startOfDay } from 'date-fns';

import { toFormTime } from './clockTimes.ts';
import { getBrowserTimezone } from './timeZones.ts';

/** A calendar day, "yyyy-MM-dd", and a time of day, "HH:mm", as a clock on the wall shows them. */
export interface WallClock {
  date: string;
  time: string;
}

type Text = string | null | undefined;

const DAY = 'yyyy-MM-dd';
const TIME = 'HH:mm';
/** Whatever is due on a day may be handed in until its end. */
export const DEFAULT_DUE_TIME = '23:59';

/** Local midnight of the day; that of an instant is the day on which it falls here. */
export function parseDate(text: Text): Date | null {
  const date = parseISO(text ?? '');
  return isValid(date) ? startOfDay(date) : null;
}

/** The local day as forms keep it; the empty text without a date. */
export function formatDateToStorage(date?: Date | null): string {
  return date && isValid(date) ? format(date, DAY) : '';
}

export function formatMonthYear(date?: Date | null): string {
  return date && isValid(date) ? format(date, 'MMMM yyyy') : '';
}

/** The due date of a stored assignment, a day or an instant, as forms keep it. */
export function toFormDueDate(text: Text): string {
  return formatDateToStorage(parseDate(text));
}

export function combineLocalDateTime(date: Text, time?: Text): string | null {
  return date ? `${date}T${toFormTime(time) ?? DEFAULT_DUE_TIME}` : null;
}

/** The instant at which clocks in the zone show the date and time. */
export function wallClockToUTC(date: Text, time: Text, zone: Text): Date | null {
  const wallClock = combineLocalDateTime(date, time);
  if (!wallClock || !zone) return null;
  const instant = parseISO(wallClock, { in: tz(zone) });
  return isValid(instant) ? new Date(instant.getTime()) : null;
}

/** What clocks in the zone show at an instant; a text without an offset is taken as their time already. */
export function utcToWallClock(instant: Text, zone: Text): WallClock | null {
  if (!instant?.includes('T') || !zone) return null;
  const date = parseISO(instant, { in: tz(zone) });
  return isValid(date) ? { date: format(date, DAY), time: format(date, TIME) } : null;
}

/** What clocks here show when those in the zone show the date and time. */
export function wallClockToBrowserLocal(date: Text, time: Text, zone: Text): WallClock | null {
  return utcToWallClock(wallClockToUTC(date, time, zone)?.toISOString(), getBrowserTimezone());
}

/** "9:05 AM": the local time of an instant, or the given one of a day. */
export function formatDisplayTime(date: Text, time?: Text): string {
  if (!date) return '';
  const instant = parseISO(date.includes('T') ? date : `${date}T${time || DEFAULT_DUE_TIME}`);
  return isValid(instant) ? format(instant, 'h:mm a') : '';
}
