import { expect, onTestFinished, test, vi } from 'vitest';

import { makeSound } from '../../samples/sound.ts';
import { createPlayback } from './createPlayback.ts';
import type { PlaybackOwner } from './playback.ts';

/** Every player's medium may be a video, too. */
function connect(owner: Partial<PlaybackOwner> = {}) {
  const medium = document.createElement('video');
  medium.muted = true;
  const report = vi.fn<(action: string) => void>();
  const playback = createPlayback(medium, { report, ...owner });
  onTestFinished(playback.connect());
  return { medium, playback, reports: () => report.mock.calls.map(([action]) => action) };
}

test('a clip that begins again at its end has ended, but never paused', async () => {
  const { medium, playback, reports } = connect({
    readClip: () => ({ startTime: 20, endTime: 20.3 }),
    onEnd: () => reports().length < 4 && playback.play(),
  });
  playback.load(makeSound(100), true);
  await expect.poll(reports).toEqual(['Play', 'End', 'Play', 'End']);
  expect(medium.paused).toBe(true);
  playback.seek(50);
  expect(medium.currentTime).toBe(20.3);
});

test('another source stops the one that plays, and keeps its rate', async () => {
  const onPause = vi.fn<() => void>();
  const { medium, playback, reports } = connect({ onPause });
  const [first, second] = [makeSound(100), makeSound(101)];
  playback.setRate(1.5);
  playback.load(first, true);
  await expect.poll(reports).toEqual(['Play']);
  expect(playback.load(first)).toBe(false);
  expect(onPause).not.toHaveBeenCalled();

  expect(playback.load(second)).toBe(true);
  expect(onPause).toHaveBeenCalledOnce();
  playback.play();
  await expect.poll(() => medium.currentTime).toBeGreaterThan(0);
  expect([medium.duration, medium.playbackRate]).toEqual([101, 1.5]);
  expect(reports()).toEqual(['Play', 'Pause', 'Play']);
});
