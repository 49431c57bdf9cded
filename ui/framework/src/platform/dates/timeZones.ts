import { tzName, tzOffset } from '@date-fns/tz';
import { getTimeZones } from '@vvo/tzdb';

export interface TimeZoneOption {
  /** The zone's IANA name. */
  value: string;
  name: string;
  /** Further names of zones that show the same time. */
  group: string[];
  /** The name that is in use now, such as "EDT". */
  readonly abbr: string;
  /** The offset outside of daylight saving time, such as "UTC+05:30". */
  offset: string;
}

let options: TimeZoneOption[] | undefined;

/** The choices of a time-zone field, from west to east. Built once, since every due date asks for them. */
export function buildTimeZoneOptions(): TimeZoneOption[] {
  const now = new Date();
  options ??= getTimeZones({ includeUtc: true, date: now })
    .toSorted((one, other) => one.rawOffsetInMinutes - other.rawOffsetInMinutes)
    .map(({ name, group, currentAbbreviation, rawOffsetInMinutes }) => {
      let abbr: string | undefined;
      return {
        value: name,
        name,
        group,
        // Asking the platform for all names at once would hold up the page; most are never shown.
        get abbr() {
          return (abbr ??= getShortName(name, now) ?? currentAbbreviation);
        },
        offset: formatOffset(rawOffsetInMinutes),
      };
    });
  return options;
}

export function getBrowserTimezone(): string {
  const { timeZone } = new Intl.DateTimeFormat().resolvedOptions();
  // Where the machine names no zone that the browser knows, its clock is that of UTC, and no date takes its answer.
  return timeZone === 'Etc/Unknown' ? 'UTC' : timeZone;
}

/** The choice that stands for this machine's zone. */
export function matchTimezoneToOptions(choices: readonly TimeZoneOption[]): string | null {
  return findTimeZoneOption(getBrowserTimezone(), choices)?.value ?? null;
}

export function getTzLabelFromOptions(
  zone: string | null | undefined,
  choices: readonly TimeZoneOption[] | null | undefined,
): string | null {
  const option = findTimeZoneOption(zone, choices);
  return option?.abbr || option?.offset || null;
}

/** A zone that is not among the choices is stood for by one that shows the same time now. */
export function findTimeZoneOption(
  zone: string | null | undefined,
  choices: readonly TimeZoneOption[] | null | undefined,
): TimeZoneOption | undefined {
  if (!zone || !choices) return undefined;
  const now = new Date();
  return (
    choices.find(({ value }) => value === zone) ??
    choices.find(({ group }) => group.includes(zone)) ??
    choices.find(({ value }) => tzOffset(value, now) === tzOffset(zone, now))
  );
}

/** The platform has names for a few zones only; the others are "GMT+1" to it. */
function getShortName(zone: string, date: Date): string | undefined {
  const name = tzName(zone, date, 'short');
  return name.startsWith('GMT') ? undefined : name;
}

function formatOffset(minutes: number): string {
  const pad = (value: number) => String(value).padStart(2, '0');
  const size = Math.abs(minutes);
  const rest = size % 60 ? `:${pad(size % 60)}` : '';
  return `UTC${minutes < 0 ? '-' : '+'}${pad(Math.floor(size / 60))}${rest}`;
}
