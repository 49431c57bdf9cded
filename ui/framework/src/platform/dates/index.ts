export { dateTimeUtils } from './dateTimeUtils.ts';
export { DEFAULT_DUE_TIME } from './dueDates.ts';
export { findTimeZoneOption, type TimeZoneOption } from './timeZones.ts';
