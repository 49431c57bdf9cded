import { expect, test } from 'vitest';

import { findTranscriptPlace } from './transcriptPlace.ts';

test.each([
  { name: 'beside a wide picture', size: [680, 383], place: 'beside' },
  { name: 'below a narrow player in a page', size: [480, 270], place: 'below' },
  { name: 'under the picture of a high player', size: [400, 700], fitToParent: true, place: 'under' },
  { name: 'over the picture where it fills its place', size: [480, 270], fitToParent: true, place: 'over' },
  { name: 'under the picture in a narrow window', size: [600, 700], fullScreenMode: true, place: 'under' },
])('the transcript stands $name', ({ size, fullScreenMode = false, fitToParent, place }) => {
  const [width = 0, height = 0] = size;
  expect(findTranscriptPlace({ width, height }, { fullScreenMode, fitToParent })).toBe(place);
});
