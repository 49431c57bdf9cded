import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';

import { dateTimeUtils } from './dateTimeUtils.ts';

beforeEach(() => {
  vi.stubEnv('TZ', 'America/New_York');
  vi.useFakeTimers({ now: new Date('2026-07-15T12:00:00Z'), toFake: ['Date'] });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

test.each([
  ['12', '00', 'AM', '00:00'],
  ['12', '30', 'pm', '12:30'],
  ['1', '5', 'PM', '13:05'],
  ['13', '00', 'AM', ''],
  ['0', '10', 'AM', ''],
  ['1', '60', 'AM', ''],
  ['', '10', 'AM', ''],
])('turns %s:%s %s into "%s"', (hour, minute, period, time) => {
  expect(dateTimeUtils.convertTo24Hour(hour, minute, period)).toBe(time);
});

test.each([
  ['9:30', '09:30'],
  [' 23:59 ', '23:59'],
  ['24:00', null],
  ['7:05 p.m.', '19:05'],
  ['12:00AM', '00:00'],
  ['13:00 pm', null],
  ['noon', null],
  ['  ', null],
  [undefined, null],
])('reads the time %j as %j', (text, time) => {
  expect(dateTimeUtils.toFormTime(text)).toBe(time);
});

test('brings the segments of a time field into range', () => {
  expect(['', '0', '7', '15', 'x'].map(dateTimeUtils.validateHour)).toEqual(['01', '01', '07', '12', '01']);
  expect(['', '5', '75', 'x'].map(dateTimeUtils.validateMinute)).toEqual(['00', '05', '59', '00']);
  expect(['00:05', '12:30', '23:59', '24:10'].map(dateTimeUtils.parse24Hour)).toEqual([
    { hour: '12', minute: '05', period: 'am' },
    { hour: '12', minute: '30', period: 'pm' },
    { hour: '11', minute: '59', period: 'pm' },
    { hour: '', minute: '', period: 'pm' },
  ]);
});

test.each([
  ['2026-03-05', '2026-03-05'],
  ['2026-03-05T03:00:00Z', '2026-03-04'],
  ['2026-02-30', ''],
  ['soon', ''],
  ['', ''],
  [null, ''],
])('keeps the due date %j as "%s"', (text, date) => {
  expect(dateTimeUtils.toFormDueDate(text)).toBe(date);
});

test('reads days as local ones', () => {
  expect(dateTimeUtils.parseDate('2026-03-05')?.toISOString()).toBe('2026-03-05T05:00:00.000Z');
  expect(dateTimeUtils.parseDate('2026-3-5')).toBeNull();
  expect(dateTimeUtils.formatDateToStorage(new Date(NaN))).toBe('');
  expect(dateTimeUtils.formatMonthYear(new Date(2026, 2, 1))).toBe('March 2026');
  expect(dateTimeUtils.formatMonthYear(new Date(NaN))).toBe('');
});

describe('a wall clock', () => {
  test.each([
    { zone: 'Asia/Kathmandu', date: '2026-03-05', time: '9:00', instant: '2026-03-05T03:15:00.000Z' },
    { zone: 'Europe/Paris', date: '2026-07-01', time: null, instant: '2026-07-01T21:59:00.000Z' },
    // Clocks go from 02:00 to 03:00 that night, and back from 02:00 to 01:00 in autumn.
    { zone: 'America/New_York', date: '2026-03-08', time: '02:30', instant: '2026-03-08T07:30:00.000Z' },
    { zone: 'America/New_York', date: '2026-11-01', time: '01:30', instant: '2026-11-01T05:30:00.000Z' },
    { zone: 'Not/AZone', date: '2026-03-05', time: '09:00', instant: undefined },
    { zone: 'Europe/Paris', date: 'soon', time: '09:00', instant: undefined },
    { zone: '', date: '2026-03-05', time: '09:00', instant: undefined },
  ])('in "$zone" shows $date $time at $instant', ({ zone, date, time, instant }) => {
    expect(dateTimeUtils.wallClockToUTC(date, time, zone)?.toISOString()).toBe(instant);
  });

  test('shows an instant, and a time that has no offset as it is', () => {
    const read = dateTimeUtils.utcToWallClock;
    expect(read('2026-03-05T20:15:00Z', 'Asia/Kathmandu')).toEqual({ date: '2026-03-06', time: '02:00' });
    expect(read('2026-03-05T20:15', 'Asia/Kathmandu')).toEqual({ date: '2026-03-05', time: '20:15' });
    expect([read('2026-03-05', 'Asia/Kathmandu'), read('2026-03-05T20:15:00Z', 'Not/AZone')]).toEqual([
      null,
      null,
    ]);
  });

  test('is translated into the one here', () => {
    expect(dateTimeUtils.wallClockToBrowserLocal('2026-03-05', '03:00', 'Europe/Paris')).toEqual({
      date: '2026-03-04',
      time: '21:00',
    });
    expect(dateTimeUtils.wallClockToBrowserLocal(null, '03:00', 'Europe/Paris')).toBeNull();
  });
});

test.each([
  ['2026-03-05', '14:30', '2:30 PM'],
  ['2026-03-05', undefined, '11:59 PM'],
  ['2026-03-05T19:00:00Z', '08:00', '2:00 PM'],
  ['2026-03-05', '25:00', ''],
  ['soon', '14:30', ''],
  ['', '14:30', ''],
])('shows the time of %j and %j as "%s"', (date, time, text) => {
  expect(dateTimeUtils.formatDisplayTime(date, time)).toBe(text);
});

describe('time-zone choices', () => {
  test('go by the standard offset and carry the name in use', () => {
    const options = dateTimeUtils.buildTimeZoneOptions();
    expect(dateTimeUtils.buildTimeZoneOptions()).toBe(options);
    const find = (zone: string) => options.find(({ value }) => value === zone);
    expect(find('America/New_York')).toMatchObject({ abbr: 'EDT', offset: 'UTC-05' });
    expect(find('Europe/London')).toMatchObject({ abbr: 'BST', offset: 'UTC+00' });
    expect(find('Asia/Kathmandu')).toMatchObject({ abbr: 'NPT', offset: 'UTC+05:45' });
    const zones = options.map(({ value }) => value);
    const some = ['America/New_York', 'America/St_Johns', 'Europe/London', 'Europe/Paris', 'Asia/Kathmandu'];
    expect(zones.filter((zone) => some.includes(zone))).toEqual(some);
  });

  test.each([
    { zone: 'America/New_York', label: 'EDT' },
    { zone: 'US/Eastern', label: 'EDT' },
    { zone: 'UTC', label: 'UTC' },
    { zone: 'Not/AZone', label: null },
    { zone: null, label: null },
  ])('name $zone $label', ({ zone, label }) => {
    expect(dateTimeUtils.getTzLabelFromOptions(zone, dateTimeUtils.buildTimeZoneOptions())).toBe(label);
  });

  test('stand for a zone that shows the same time', () => {
    const option = (value: string, abbr: string) => ({ value, name: value, group: [], abbr, offset: 'UTC?' });
    const options = [option('Not/AZone', 'none'), option('America/Toronto', ''), option('Asia/Dubai', 'GST')];
    expect(dateTimeUtils.matchTimezoneToOptions(options)).toBe('America/Toronto');
    expect(dateTimeUtils.getTzLabelFromOptions('America/New_York', options)).toBe('UTC?');
    expect(dateTimeUtils.getTzLabelFromOptions('Not/Another', options)).toBeNull();
    expect(dateTimeUtils.matchTimezoneToOptions([])).toBeNull();
  });

  test('count as UTC where this machine names none', () => {
    vi.spyOn(Intl.DateTimeFormat.prototype, 'resolvedOptions').mockReturnValue({
      timeZone: 'Etc/Unknown',
    } as never);
    expect(dateTimeUtils.getBrowserTimezone()).toBe('UTC');
  });
});
