import { dateTimeUtils } from '@velmora/framework/dates';
import { isValid, parseISO } from 'date-fns';

import { PAST_DUE_DATE } from '../constants.ts';
import { parseLocalDay, toLocalDay } from '../dates/days.ts';
import type { ValidationError } from './validationError.ts';

type Text = string | null | undefined;

/** The instant at which clocks here show the date and time; nothing when they name none. */
export function combineDateAndTime(date: Text, time: Text): Date | undefined {
  const day = dateTimeUtils.formatDateToStorage(parseLocalDay(date));
  const clock = dateTimeUtils.toFormTime(time);
  const instant = parseISO(`${day}T${clock}`);
  return isValid(instant) ? instant : undefined;
}

export function validateDate(date: Text, time?: Text): ValidationError | null {
  if (!date) return { type: 'NO_DATE', message: 'Due date is required' };
  const due = time ? combineDateAndTime(date, time) : parseLocalDay(date);
  if (!due) return { type: 'INVALID_DATE', message: 'Invalid date format' };
  // Today itself is early enough for what has no time.
  if (due >= (time ? new Date() : toLocalDay(new Date()))) return null;
  return { type: PAST_DUE_DATE, message: `Due date ${time ? 'and time ' : ''}is in the past` };
}

export function validateDueTime(time: Text): ValidationError | null {
  return time?.trim() ? null : { type: 'NO_TIME', message: 'Due time is required' };
}
