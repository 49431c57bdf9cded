export type { TimeSegments } from './clockTimes.ts';
export { dateTimeUtils } from './dateTimeUtils.ts';
export type { WallClock } from './dueDates.ts';
export type { TimeZoneOption } from './timeZones.ts';
