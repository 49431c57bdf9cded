import { standardCaptions } from '../../controls/menus/CaptionsMenu.tsx';
import { extendColors } from '../../controls/place/themes.ts';
import type { PlayerLook } from '../../controls/playerLook.ts';
import { horizontalVolume, type VolumeLook } from '../../controls/volume/volumeLook.ts';

import css from './DriskAudioPlayerView.module.css';

/** What is spoken is English in every language. */
export const driskLook = {
  colors: extendColors({ default: css.colors }),
  playButton: {
    button: 70,
    glyph: 32,
    spoken: {
      play: 'Play, To play audio, press Control-Option-Space.',
      pause: 'Pause, To pause audio, press Control-Option-Space.',
      paused: 'Audio paused',
    },
  },
  skip: {
    forward: 'DriskAudioForward',
    rewind: 'DriskAudioRewind',
    button: 40,
    glyph: 26,
    isAnnounced: true,
  },
  progress: {
    className: 'drisk-audio-progress-bar',
    parts: ['slider', 'current', 'divider', 'total'],
    portraitParts: ['slider', 'current'],
    current: 'drisk-audio-current-duration',
    divider: 'drisk-audio-divider',
    total: 'drisk-audio-total-duration',
    sizes: { thumb: 16, track: 8 },
    spoken: 'Track progress',
  },
  volume: {
    ...horizontalVolume,
    button: 40,
    glyph: 24,
    smallButton: 40,
    spoken(volume) {
      const [state, action] = volume === 0 ? ['mute.', 'unmute'] : ['sound on.', 'mute'];
      return `Adjust volume, ${state} To ${action} audio, press Control-Option-Space.`;
    },
    hasLowGlyph: false,
    barClass: 'ferrow-drisk-audio-volume-bar-container',
    sizes: { thumb: 16, track: 8 },
    isOpenedByBar: true,
    hasBackdrop: false,
    followsMiniPlayer: true,
  },
  captions: { ...standardCaptions, list: 'captions drisk-audio-captions' },
} satisfies PlayerLook;

/** The bar opens on hover, in place of always being there. */
export const floatingDriskVolume: VolumeLook = {
  ...driskLook.volume,
  barClass: 'ferrow-drisk-audio-volume-bar-container-on-hover',
  isFloating: true,
};
