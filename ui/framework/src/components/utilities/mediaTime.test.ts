/*
 * Checks the time texts of media and the way back from text to seconds. The results in the first
 * table are computed while the table is built, so an exception there stops the whole file from
 * being collected instead of failing one case.
 */
import { expect, onTestFinished, test, vi } from 'vitest';

import {
  convert24ToSeconds,
  formatMillisecondsToSeconds,
  formatMillisecondsToTime,
  formatTime,
  formatTimeWithMilliseconds,
  secondsTo24,
  secondsTo24ForAlly,
} from './mediaTime.ts';

// Milliseconds are rounded before they are split: 65.25 becomes 65250, which gives "1:05" and 250.
// Hours wrap after a day: 90000 seconds are 25 hours, written as 01.
test.each([
  { name: 'seconds', result: formatTime(65), text: '1:05' },
  { name: 'padded minutes', result: formatTime(65, true), text: '01:05' },
  { name: 'minutes above 60', result: formatTime(3725), text: '62:05' },
  { name: 'a medium without a length yet', result: formatTime(Number.NaN), text: '0:00' },
  { name: 'milliseconds', result: formatTimeWithMilliseconds(65.25), text: '1:05:250' },
  { name: 'whole seconds with milliseconds', result: formatTimeWithMilliseconds(65), text: '1:05:000' },
  { name: 'binary fractions', result: formatTimeWithMilliseconds(1.001), text: '0:01:001' },
  { name: 'a medium of no length', result: formatMillisecondsToTime(0), text: '0:01' },
  { name: 'a medium of 65 seconds', result: formatMillisecondsToTime(65_900), text: '1:05' },
  { name: 'hours', result: secondsTo24(3661), text: '01:01:01' },
  { name: 'hours above a day', result: secondsTo24(90_000), text: '01:00:00' },
  { name: 'a numeric text', result: secondsTo24('61.9'), text: '00:01:01' },
  { name: 'any other text', result: secondsTo24('soon'), text: '00:00:00' },
  { name: 'spoken hours', result: secondsTo24ForAlly(3661), text: '1 hour 1 minute 1 second' },
  { name: 'spoken full hours', result: secondsTo24ForAlly(7200), text: '2 hours 0 second' },
  { name: 'spoken minutes', result: secondsTo24ForAlly(125), text: ' 2 minutes 5 seconds' },
  { name: 'spoken seconds', result: secondsTo24ForAlly(59), text: ' 59 seconds' },
])('writes $name', ({ result, text }) => {
  expect(result).toBe(text);
});

// The clean-up is registered before the global is replaced, so `document` comes back even when the
// expectation fails.
test('speaks English on a page in another language', () => {
  onTestFinished(() => void vi.unstubAllGlobals());
  vi.stubGlobal('document', { documentElement: { lang: 'de' } });
  expect(secondsTo24ForAlly(3661)).toBe('1 hour 1 minute 1 second');
});

// The fourth group is rounded to a whole second, so 750 adds 1 to 65. An hour of one digit does
// not match the pattern and reads as 0.
test.each([
  { text: '00:01:05', seconds: 65 },
  { text: '00:01:05:750', seconds: 66 },
  { text: '1:01:05', seconds: 0 },
])('reads $text as $seconds seconds', ({ text, seconds }) => {
  expect(convert24ToSeconds(text)).toBe(seconds);
});

test('rounds milliseconds below a second, and cuts them above', () => {
  expect([500, 501, 999, 1000, 1999].map(formatMillisecondsToSeconds)).toEqual([0, 1, 1, 1, 1]);
});
