import { convertTo24Hour, parse24Hour, toFormTime, validateHour, validateMinute } from './clockTimes.ts';
import {
  combineLocalDateTime,
  formatDateToStorage,
  formatDisplayTime,
  formatMonthYear,
  parseDate,
  toFormDueDate,
  utcToWallClock,
  wallClockToBrowserLocal,
  wallClockToUTC,
} from './dueDates.ts';
import {
  buildTimeZoneOptions,
  getBrowserTimezone,
  getTzLabelFromOptions,
  matchTimezoneToOptions,
} from './timeZones.ts';

/** Due dates and times, as forms keep them and as people read them. Nothing here throws. */
export const dateTimeUtils = {
  buildTimeZoneOptions,
  combineLocalDateTime,
  convertTo24Hour,
  formatDateToStorage,
  formatDisplayTime,
  formatMonthYear,
  getBrowserTimezone,
  getTzLabelFromOptions,
  matchTimezoneToOptions,
  parse24Hour,
  parseDate,
  toFormDueDate,
  toFormTime,
  utcToWallClock,
  validateHour,
  validateMinute,
  wallClockToBrowserLocal,
  wallClockToUTC,
};
