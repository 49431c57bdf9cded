export type { TimeSegments } from './clockTimes.ts';
export { dateTimeUtils } from './dateTimeUtils.ts';
export type { WallClock } from './dueDates.ts';
export { STATUS_COLOR_TOKENS, type StatusColors } from './statusColors.table.ts';
export { statusColorUtils, type StatusStyles } from './statusColorUtils.ts';
export type { TimeZoneOption } from './timeZones.ts';
