import { standardPlayButton } from '../../controls/buttons/playButtonLook.ts';
import type { PlayerLook } from '../../controls/playerLook.ts';
import { horizontalVolume } from '../../controls/volume/volumeLook.ts';

/** The look of the default player where it has little room. */
export const compactLook = {
  playButton: { ...standardPlayButton, glyph: 14 },
  volume: {
    ...horizontalVolume,
    barClass: 'horizontal-new-audio-volume-bar-container',
    sizes: { thumb: 12, track: 4 },
    opening: 'sideways',
  },
} satisfies PlayerLook;
