import { format, isValid, parseISO } from 'date-fns';

import { CONSTANTS } from '../../platform/constants/constants.ts';
import { dateTimeUtils } from '../../platform/dates/dateTimeUtils.ts';

type DateValue = Date | string | number;

/** Assignments have their due date under one of three names. */
export interface DueAssignment {
  dueDate?: string | null;
  dateDue?: string | null;
  date?: string | null;
  time?: string | null;
}

/** "Mar 05, 2025", of today without a date; empty for what is no date. */
export function formatDate(value: DateValue | null = null): string {
  const date = value === null ? new Date() : readDate(value);
  if (!isValid(date)) return '';
  return CONSTANTS.DUE_DATE_FORMAT.replaceAll('MMM', format(date, 'MMM'))
    .replaceAll('DD', format(date, 'dd'))
    .replaceAll('YYYY', format(date, 'yyyy'));
}

/** "Mar 05, 2025 11:59 PM EST" */
export function formatAssignmentDueDate(assignment: DueAssignment): string {
  const date = assignment.dueDate || assignment.dateDue || assignment.date;
  if (!date) return '';
  const time = dateTimeUtils.formatDisplayTime(date, assignment.time);
  const zone = dateTimeUtils.getTzLabelFromOptions(
    dateTimeUtils.getBrowserTimezone(),
    dateTimeUtils.buildTimeZoneOptions(),
  );
  return [formatDate(date), time, time && zone].filter(Boolean).join(' ');
}

/** "Mar 05, 2025 @ 09:07 pm", or null for what is no date. */
export function formatLocalDateTime(value?: DateValue | null): string | null {
  if (!value) return null;
  try {
    const date = readDate(value);
    return isValid(date) ? format(date, 'MMM dd, yyyy @ hh:mm aaa') : null;
  } catch (error) {
    console.warn('Error formatting local datetime:', error);
    return null;
  }
}

/** `Date` reads more ways of writing, but takes a day without a time, which is a local one, as one in UTC. */
function readDate(value: DateValue): Date {
  const local = typeof value === 'string' && parseISO(value);
  return local && isValid(local) ? local : new Date(value);
}
