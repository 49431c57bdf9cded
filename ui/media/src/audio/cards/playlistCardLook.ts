import { standardPlayButton } from '../../controls/buttons/playButtonLook.ts';
import type { PlayerLook } from '../../controls/playerLook.ts';
import { belowTheSlider } from '../../controls/timeline/progressLook.ts';
import { horizontalVolume } from '../../controls/volume/volumeLook.ts';

export const playlistCardLook = {
  playButton: { ...standardPlayButton, titleWhilePlaying: true, durationWhilePaused: true },
  progress: { ...belowTheSlider, sizes: { thumb: 10 } },
  volume: { ...horizontalVolume, sizes: { thumb: 10, track: 4, length: 88 } },
} satisfies PlayerLook;
