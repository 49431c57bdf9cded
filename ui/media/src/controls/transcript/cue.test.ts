import { describe, expect, test } from 'vitest';

import { findCurrentCue, formatTimeStamp, readPlainText } from './cue.ts';

describe('the playing cue, of cues that start at 0, 5 and 10 s', () => {
  test.each([
    [0, 0],
    [5, 0],
    [5.01, 1],
    [10, 1],
    [100, 2],
  ])('at %d s it is number %d', (time, index) => {
    expect(findCurrentCue([0, 5, 10], time)).toBe(index);
  });
});

test.each([
  [5.9, '00:05'],
  [3725, '01:02:05'],
  [-3, '00:00'],
])('%d s reads %s', (seconds, text) => {
  expect(formatTimeStamp(seconds)).toBe(text);
});

test('searches look through texts without markup and line breaks', () => {
  expect(readPlainText('The <i>Loud</i>\nnote: 3 < 4')).toBe('the loud note: 3 < 4');
});
