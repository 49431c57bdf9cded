import { expect, test } from 'vitest';

import { sampleFilms } from '../../samples/films.ts';
import { PreloadThumbnail } from './preloadThumbnail.ts';

async function load(src: string): Promise<HTMLVideoElement> {
  const video = document.createElement('video');
  video.muted = true;
  video.src = src;
  await new Promise((resolve) => {
    video.addEventListener('canplaythrough', resolve, { once: true });
  });
  return video;
}

function follow(video: HTMLVideoElement) {
  const seconds: number[] = [];
  const steps = new Set<number>();
  const thumbnails = new PreloadThumbnail();
  thumbnails.generate(video, (second, url, step) => {
    URL.revokeObjectURL(url);
    seconds.push(second);
    steps.add(step);
  });
  return { thumbnails, seconds, steps };
}

test('takes a picture of each second of a short film, and ends', async () => {
  const { thumbnails, seconds } = follow(await load(sampleFilms.pond.src));
  await expect.poll(() => seconds.length).toBe(9);
  expect(seconds.toSorted((a, b) => a - b)).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8]);
  expect([...thumbnails.processedTracker.values()]).not.toContain(false);
});

test('goes on where the viewer looks, and also takes the last picture of a film of odd length', async () => {
  const { thumbnails, seconds, steps } = follow(await load(sampleFilms.long.src));
  thumbnails.jumpTo(735);
  // 735 to 739, then what is left from the beginning.
  await expect.poll(() => seconds.includes(739) && seconds.length > 6).toBe(true);
  expect([...steps]).toEqual([2]);
  expect(seconds.some((second) => second > 0 && second < 20)).toBe(true);
  thumbnails.jumpTo(740);
  await expect.poll(() => seconds).toContain(740);
  thumbnails.stopToGenerate();
});
