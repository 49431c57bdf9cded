import { expect, test } from 'vitest';

import { findLabel, formatTime } from './findLabel.ts';
import { fitFilm } from './VideoResponsive.tsx';

test.each([
  { name: 'as wide as it goes', room: [800, 460], size: { width: 800, height: 450 } },
  { name: 'as high as it goes', room: [1000, 400], size: { width: 711, height: 400 } },
])('a film is $name', ({ room: [width, height], size }) => {
  expect(fitFilm(width!, height!)).toEqual(size);
});

test.each([
  { seconds: 3725, text: '1h 2m 5s' },
  { seconds: 3600, text: '1h' },
  { seconds: 65.9, text: '1m 5s' },
  { seconds: 0, text: '' },
  { seconds: Number.NaN, text: '' },
])('$seconds seconds read "$text"', ({ seconds, text }) => {
  expect(formatTime(seconds)).toBe(text);
});

test('says of the shown film what comes of its button', () => {
  expect(findLabel(0, ['pause'])).toBe('NowPlaying');
  expect(findLabel(1, ['ended', 'ended'])).toBe('Replay');
  expect(findLabel(2, ['play', 'ended'])).toBe('Next');
  expect(findLabel(2, ['ended', 'pause', ''])).toBeUndefined();
  expect(findLabel(0)).toBeUndefined();
});
