const SECONDS_AN_HOUR = 3600;

export interface TimeParts {
  hours: number;
  minutes: number;
  seconds: number;
}

/** "62:05": the minutes may pass 60. */
export function formatTime(seconds: number, padsMinutes = false): string {
  const whole = wholeSeconds(seconds);
  const minutes = Math.floor(whole / 60);
  return `${padsMinutes ? twoDigits(minutes) : minutes}:${twoDigits(whole % 60)}`;
}

/** "62:05:250" */
export function formatTimeWithMilliseconds(seconds: number): string {
  const milliseconds = Math.round(seconds * 1000) || 0;
  return `${formatTime(milliseconds / 1000)}:${String(milliseconds % 1000).padStart(3, '0')}`;
}

export function formatMillisecondsToSeconds(milliseconds: number): number {
  if (milliseconds < 1000) return milliseconds > 500 ? 1 : 0;
  return Math.floor(milliseconds / 1000);
}

export function formatSecondsToMilliSeconds(seconds: number): number {
  return seconds * 1000;
}

/** A medium of less than a second still shows as one second long. */
export function formatMillisecondsToTime(milliseconds: number): string {
  return milliseconds < 1000 ? '0:01' : formatTime(formatMillisecondsToSeconds(milliseconds));
}

/** "01:02:05", the hours starting anew after a day. */
export function secondsTo24(seconds: number | string): string {
  const parts = extractTimeFromSeconds(seconds);
  return [parts.hours % 24, parts.minutes, parts.seconds].map(twoDigits).join(':');
}

/** What is no such time, or missing, is the start. */
export function convert24ToSeconds(text = ''): number {
  const match = /^(\d{2}):(\d{2}):(\d{2})(?::(\d{1,10}))?$/.exec(text);
  if (!match) return 0;
  const [hours = 0, minutes = 0, seconds = 0, fraction = 0] = match.slice(1).map((part) => Number(part ?? 0));
  return hours * SECONDS_AN_HOUR + minutes * 60 + seconds + formatMillisecondsToSeconds(fraction);
}

export function extractTimeFromSeconds(seconds: number | string): TimeParts {
  const whole = wholeSeconds(seconds);
  return {
    hours: Math.floor(whole / SECONDS_AN_HOUR),
    minutes: Math.floor((whole % SECONDS_AN_HOUR) / 60),
    seconds: whole % 60,
  };
}

/**
 * "1 hour 2 minutes 5 seconds", in English whatever the language of the page; a text without hours begins with a blank,
 * which joins it to a label.
 */
export function secondsTo24ForAlly(time: number | string): string {
  const { hours, minutes, seconds } = extractTimeFromSeconds(time);
  const hourText = hours > 0 ? countOf(hours, 'hour') : '';
  const minuteText = minutes > 0 ? ` ${countOf(minutes, 'minute')}` : '';
  return `${hourText}${minuteText} ${countOf(seconds, 'second')}`;
}

function countOf(count: number, unit: string): string {
  return `${count} ${unit}${count > 1 ? 's' : ''}`;
}

/** Media that are still loading have no length yet, which counts as 0. */
function wholeSeconds(seconds: number | string): number {
  const value = Math.trunc(Number(seconds));
  return Number.isFinite(value) ? Math.max(value, 0) : 0;
}

function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}
