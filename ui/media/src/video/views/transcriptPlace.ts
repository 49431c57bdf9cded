import type { BoxSize } from '../../controls/place/useBoxSize.ts';

/** Beside the picture or, in narrow players: below the player, under the picture in it, or over the picture. */
export type TranscriptPlace = 'beside' | 'below' | 'under' | 'over';

interface PlayerFacts {
  fullScreenMode: boolean;
  /** The player has the size of its place, and nothing below it. */
  fitToParent?: boolean;
}

/** Pixels of width below which picture and transcript have no room side by side. */
const NARROW = 560;
const NARROW_FULL = 692;
/** Pixels of height that a few lines need. */
const LINES = 160;

export function findTranscriptPlace(
  size: BoxSize | undefined,
  { fullScreenMode, fitToParent }: PlayerFacts,
): TranscriptPlace {
  if (!size || size.width >= (fullScreenMode ? NARROW_FULL : NARROW)) return 'beside';
  if (!fullScreenMode && !fitToParent) return 'below';
  const free = size.height - (size.width * 9) / 16;
  return free >= LINES ? 'under' : 'over';
}
