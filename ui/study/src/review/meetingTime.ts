import { dateTimeUtils } from '@velmora/framework/dates';
import type { IntlShape } from 'react-intl';

/** From Sunday on. */
const DAYS = ['Su', 'M', 'T', 'W', 'Th', 'F', 'Sa'];
const MEETING = /^((?:Su|M|Th|T|W|F|Sa)+)(?: +(\d+:\d+(?: *[ap]m)?)(?:[ -]+(\d+:\d+(?: *[ap]m)?))?)?$/;
/** A Sunday. */
const WEEK = Date.UTC(2024, 0, 7);

/**
 * When a class meets, as the page's language says it. Services write "TTh 13:30-14:45" or "TTh 01:30 pm 02:45 pm"; what
 * was read in a syllabus stays as it is.
 */
export function describeMeeting(
  text: string | null | undefined,
  { formatDate, formatDateTimeRange, formatList }: IntlShape,
): string {
  const told = text?.trim() ?? '';
  const [, codes, from, to = from] = MEETING.exec(told) ?? [];
  if (!codes) return told;
  const days = codes.match(/[A-Z][a-z]?/g)!.map((code) => {
    const day = WEEK + DAYS.indexOf(code) * 86_400_000;
    return formatDate(day, { weekday: 'short', timeZone: 'UTC' });
  });
  const [start, end] = [from, to].map((time) => Date.parse(`2024-01-07T${dateTimeUtils.toFormTime(time)}Z`));
  const hours =
    start && end
      ? formatDateTimeRange(start, end, { hour: 'numeric', minute: 'numeric', timeZone: 'UTC' })
      : '';
  return `${formatList(days, { type: 'unit' })} ${hours}`.trim();
}
