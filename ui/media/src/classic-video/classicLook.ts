import { classicShapes } from '../controls/conceptChecks/answerShapes.ts';
import type { FilmLook } from '../video/views/filmLook.ts';

import css from './classicPlayer.module.css';

/** How the classic player wants the views and controls that all films share. */
export const classicLook: FilmLook = {
  className: css.player,
  quizClass: css.quiz,
  titleClass: 'mini-player-title-style',
  seekBar: 'classic',
  volumeName: 'Selected',
  speedUnit: 'X',
  shapes: classicShapes,
  keepsHeader: true,
  readHeader(view) {
    const { isPlaying, fullScreenMode, miniPlayer, quizMode } = view;
    const isActive =
      isPlaying || fullScreenMode || miniPlayer || view.enableControlsOnPause || view.castInProgress;
    const isWindow = !miniPlayer && (!view.embeddedMode || view.standAloneMode);
    return {
      onFullScreen: isActive ? view.onFullScreen : undefined,
      // A player over the page is closed as its full view is left.
      ...(isWindow && quizMode === 'OFF' && { onClose: undefined }),
    };
  },
};
