import type { ComponentType } from 'react';

/** How a player draws its play and pause button. */
export interface PlayButtonLook {
  /** Sides in pixels. */
  button: number;
  glyph: number;
  /** In place of the plain glyphs; it takes the whole button. */
  Glyph?: ComponentType<{ isPlaying: boolean }>;
  /** What the label says beside "Play" and "Pause". */
  titleWhilePlaying?: boolean;
  durationWhilePaused?: boolean;
  /** A tooltip in the colours of the given theme. */
  hasThemedTooltip?: boolean;
  /** Spoken in place of the label, and after a pause; English in every language. */
  spoken?: { play: string; pause: string; paused: string };
}

export const standardPlayButton: PlayButtonLook = { button: 36, glyph: 18 };
