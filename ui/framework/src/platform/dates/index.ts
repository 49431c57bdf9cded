export { dateTimeUtils } from './dateTimeUtils.ts';
export { findTimeZoneOption, type TimeZoneOption } from './timeZones.ts';
