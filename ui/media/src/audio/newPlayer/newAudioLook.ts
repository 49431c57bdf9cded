import { standardPlayButton } from '../../controls/buttons/playButtonLook.ts';
import { extendColors, joinClasses } from '../../controls/place/themes.ts';
import type { PlayerLook } from '../../controls/playerLook.ts';
import { aroundTheSlider } from '../../controls/timeline/progressLook.ts';
import { horizontalVolume } from '../../controls/volume/volumeLook.ts';

import css from './NewAudioPlayerView.module.css';

export const newAudioLook = {
  // Dark in every theme.
  colors: extendColors({
    default: css.night,
    dark: joinClasses(css.night, css.nightDark),
    sepia: joinClasses(css.night, css.nightSepia),
  }),
  playButton: { ...standardPlayButton, titleWhilePlaying: true },
  skip: { forward: 'AudioForward10', rewind: 'AudioReplay10', button: 32, glyph: 20 },
  progress: {
    ...aroundTheSlider,
    parts: ['current', 'divider', 'total', 'slider'],
    slider: css.progress,
  },
  volume: {
    ...horizontalVolume,
    button: 32,
    smallButton: 32,
    barClass: 'ferrow-new-audio-volume-bar-container',
    sizes: { thumb: 12, track: 4 },
    keys: ['ArrowRight', 'ArrowLeft'],
    hasEndGlyphs: true,
    followsMiniPlayer: true,
  },
  captions: {
    list: 'new-audio-captions',
    item: 'new-audio-captions__list-item',
    icon: 'new-audio-captions__list-item__icon',
  },
} satisfies PlayerLook;
