import type { PlayStatus } from './filmGallery.ts';

/** What is said of the film that is shown, by the id of its text. */
export function findLabel(
  index: number,
  isPlayed: readonly (PlayStatus | undefined)[] = [],
): 'NowPlaying' | 'Replay' | 'Next' | undefined {
  const status = isPlayed[index];
  if (status === 'play' || status === 'pause') return 'NowPlaying';
  if (status === 'ended') return 'Replay';
  return index > 0 && isPlayed[index - 1] === 'ended' ? 'Next' : undefined;
}

/** "1h 2m 5s", without the parts that are 0. */
export function formatTime(seconds: number): string {
  const parts = { h: seconds / 3600, m: (seconds / 60) % 60, s: seconds % 60 };
  return Object.entries(parts)
    .map(([unit, value]) => [Math.floor(value), unit] as const)
    .filter(([value]) => value > 0)
    .map(([value, unit]) => `${value}${unit}`)
    .join(' ');
}
