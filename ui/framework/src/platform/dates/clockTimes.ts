/** What the three segments of a time field show. */
export interface TimeSegments {
  hour: string;
  minute: string;
  period: 'am' | 'pm';
}

const CLOCK_24 = /^(\d{1,2}):(\d{2})$/;
const CLOCK_12 = /^(\d{1,2}):(\d{2})\s*([ap])\.?\s*m\.?$/i;

/** "HH:mm", or the empty text for what is no time of the 12-hour clock. */
export function convertTo24Hour(hour: string, minute: string, period?: string | null): string {
  const hours = Number.parseInt(hour, 10);
  const minutes = Number.parseInt(minute, 10);
  if (!isWithin(hours, 1, 12) || !isWithin(minutes, 0, 59)) return '';
  return `${pad((hours % 12) + (period?.toLowerCase() === 'pm' ? 12 : 0))}:${pad(minutes)}`;
}

/** The time as forms keep it, "HH:mm", from either clock; null for anything else. */
export function toFormTime(text?: string | null): string | null {
  const time = text?.trim() ?? '';
  const [, hour = '', minute = '', period] = CLOCK_24.exec(time) ?? CLOCK_12.exec(time) ?? [];
  if (period) return convertTo24Hour(hour, minute, `${period}m`) || null;
  return hour && Number(hour) <= 23 && Number(minute) <= 59 ? `${hour.padStart(2, '0')}:${minute}` : null;
}

/** The nearest hour of the 12-hour clock, in two digits. */
export function validateHour(text: string): string {
  return clamp(text, 1, 12);
}

/** The nearest minute, in two digits. */
export function validateMinute(text: string): string {
  return clamp(text, 0, 59);
}

/** An unreadable time gives the segments of an empty field. */
export function parse24Hour(time: string): TimeSegments {
  const [hour, minute] = toFormTime(time)?.split(':') ?? [];
  if (!hour || !minute) return { hour: '', minute: '', period: 'pm' };
  return { hour: pad(Number(hour) % 12 || 12), minute, period: Number(hour) < 12 ? 'am' : 'pm' };
}

function clamp(text: string, least: number, most: number): string {
  return pad(Math.min(most, Math.max(least, Number.parseInt(text, 10) || least)));
}

function isWithin(value: number, least: number, most: number): boolean {
  return value >= least && value <= most;
}

function pad(value: number): string {
  return String(value).padStart(2, '0');
}
