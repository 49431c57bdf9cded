import { classicShapes } from '../controls/conceptChecks/answerShapes.ts';
import type { FilmLook } from '../video/views/filmLook.ts';

import css from './classicPlayer.module.css';

/** How the classic player wants the views and controls that all films share. */
export const classicLook: FilmLook = {
  className: css.player,
  quizClass: css.quiz,
  seekBar: 'classic',
  volumeName: 'Selected',
  speedUnit: 'X',
  shapes: classicShapes,
  readHeader(view) {
    const { isPlaying, fullScreenMode, enableControlsOnPause, castInProgress } = view;
    const isActive = isPlaying || fullScreenMode || enableControlsOnPause || castInProgress;
    const { miniPlayer, quizMode } = view;
    const isWindow = !miniPlayer && (!view.embeddedMode || view.standAloneMode);
    return {
      hasSteadyExit: true,
      // The small copy can be closed like a question.
      quizMode: miniPlayer || quizMode !== 'OFF',
      onFullScreen: isActive ? view.onFullScreen : undefined,
      // A player over the page is closed as its full view is left.
      ...(isWindow && quizMode === 'OFF' && { onClose: undefined }),
    };
  },
};
