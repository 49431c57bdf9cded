import type { PlayerLook } from '../../controls/playerLook.ts';
import { aroundTheSlider } from '../../controls/timeline/progressLook.ts';
import { horizontalVolume } from '../../controls/volume/volumeLook.ts';
import { QoltPlayGlyph } from './QoltPlayGlyph.tsx';
import { QoltTooltip } from './QoltTooltip.tsx';
import { shapeQoltBar } from './shapeQoltBar.ts';

import css from './QoltPlayerView.module.css';

export const qoltLook = {
  playButton: { button: 36, glyph: 36, Glyph: QoltPlayGlyph },
  progress: {
    ...aroundTheSlider,
    className: 'qolt-audio-progress-bar',
    current: 'current-duration',
    total: 'total-duration',
    slider: css.progress,
    sizes: { thumb: 8, track: 8 },
    shape: shapeQoltBar,
    thumb: 'qolt-progress-bar-thumb',
  },
  volume: {
    ...horizontalVolume,
    glyph: 24,
    mute: 'QoltMute',
    unmute: 'QoltUnmute',
    hasLowGlyph: false,
    Tooltip: QoltTooltip,
    thumbTooltip: 'bottom',
    barClass: 'horizontal-qolt-audio-volume-bar-container',
    opening: 'click',
    hasBackdrop: false,
    followsMiniPlayer: true,
    keepsSmallValues: true,
  },
} satisfies PlayerLook;
