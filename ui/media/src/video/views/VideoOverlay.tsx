import { Utilities } from '@velmora/framework/utilities';

import { joinClasses } from '../../controls/place/themes.ts';
import { pressable } from '../../controls/press.ts';
import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';
import type { VideoViewProps } from '../core/videoViewProps.ts';

import css from './VideoOverlay.module.css';

/** The surface over the picture, which plays and pauses wherever it is pressed. */
export function VideoOverlay({ view }: { view: VideoViewProps }) {
  const { miniPlayer, isPlaying, fullScreenMode, enable360VideoSupport, internalConceptCheck } = view;
  return (
    // The button in the middle and the player's keys do the same.
    <div
      className={joinClasses(
        css.surface,
        miniPlayer ? css.mini : 'video-overlay',
        internalConceptCheck && 'internal-concept-check',
        isPlaying ? 'playing' : 'not-playing',
        view.sizeClass === 'size-100-177' && !fullScreenMode && 'show-pause-on-playing',
      )}
      style={{
        ...(fullScreenMode ? view.videoElementFullscreenStyle : view.videoElementStyle),
        zIndex: MediaConstants.ZINDEX_STACK.videoOverlay,
        pointerEvents: isPlaying && enable360VideoSupport ? 'none' : undefined,
      }}
      {...pressable(view.handlePlayPauseClicked)}
    >
      <SpokenDuration view={view} />
    </div>
  );
}

/** How long the film is, for those who don't see the bar. */
function SpokenDuration({ view }: { view: VideoViewProps }) {
  const { isPlaying, showControlPanel, showProgress, miniPlayer, duration } = view;
  const isBusy = isPlaying && ((!showControlPanel && !showProgress) || !miniPlayer);
  const isTold = view.showProgressDuration || view.showOnlyPlayPause || view.fullScreenMode;
  if (isBusy || isTold || !view.isVideoLoaded || !duration) return null;
  return <span className={`${css.spoken} sr-only`}>{Utilities.secondsTo24ForAlly(duration).trim()}</span>;
}
