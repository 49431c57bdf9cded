import { dateTimeUtils } from '@velmora/framework/dates';
import { eachDayOfInterval, isValid, startOfDay } from 'date-fns';

import { WEEKDAY_INDEX } from '../constants.ts';
import { parseLocalDay } from './days.ts';

type DateValue = Date | string | null | undefined;

interface DistributeOptions {
  startTime?: string;
  endTime?: string;
  /** "even" spreads the items from the first day to the last; anything else fills the days from the first on. */
  fillStrategy?: string;
}

interface Distributed {
  date: string;
  startTime: string | undefined;
  endTime: string | undefined;
}

/** Gives each item one of the chosen weekdays between two days, both included. */
export function distributeDates<Item extends object>(
  items: readonly Item[] | null | undefined,
  start: DateValue,
  end: DateValue,
  weekdays: readonly string[] | null | undefined,
  { startTime, endTime, fillStrategy = 'even' }: DistributeOptions = {},
): (Item & Distributed)[] {
  if (!items?.length) return [];
  const dates = findDates(start, end, weekdays);
  const isEven = fillStrategy === 'even' && dates.length >= items.length && items.length > 1;
  const step = (dates.length - 1) / (items.length - 1);
  return items.map((item, position) => {
    const date = dates[isEven ? Math.round(position * step) : position % dates.length]!;
    return { ...item, date, startTime, endTime };
  });
}

function findDates(start: DateValue, end: DateValue, weekdays?: readonly string[] | null): string[] {
  if (!start || !end) throw new Error('Start and end dates required');
  const [first, last] = [readDay(start), readDay(end)];
  if (!first || !last) throw new Error('Invalid date format');
  if (first > last) throw new Error('Start date must be <= end date');
  const days = new Set(weekdays?.flatMap((code) => WEEKDAY_INDEX[code.trim()] ?? []));
  if (days.size === 0) throw new Error('At least one day must be selected');
  const dates = eachDayOfInterval({ start: first, end: last }).filter((day) => days.has(day.getDay()));
  if (dates.length === 0) throw new Error('No matching weekdays in date range');
  return dates.map(dateTimeUtils.formatDateToStorage);
}

function readDay(value: Date | string): Date | null {
  if (typeof value === 'string') return parseLocalDay(value);
  return isValid(value) ? startOfDay(value) : null;
}
