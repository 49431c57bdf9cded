import { expect, test } from 'vitest';

import { fitPicture } from './fitPicture.ts';

test.each([
  { place: [640, 480], fit: { scale: 0.5, widthOffset: 0, heightOffset: 60 } },
  { place: [640, 360], fit: { scale: 0.5, widthOffset: 0, heightOffset: 0 } },
  { place: [800, 360], fit: { scale: 0.5, widthOffset: 80, heightOffset: 0 } },
])('a picture of 1280 x 720 in $place', ({ place: [width = 0, height = 0], fit }) => {
  expect(fitPicture({ width, height }, { videoWidth: '1280', videoHeight: '720' })).toEqual(fit);
});
