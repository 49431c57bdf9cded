export { dateTimeUtils } from './dateTimeUtils.ts';
export type { TimeZoneOption } from './timeZones.ts';
