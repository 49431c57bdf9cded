import { joinClasses } from '../../controls/place/themes.ts';
import type { VideoViewProps } from '../core/videoViewProps.ts';

import css from './PicturePlace.module.css';

/** The place of the picture, which the player fills. */
export function PicturePlace({ view, className }: { view: VideoViewProps; className?: string }) {
  const { fullScreenMode, controlOverlay, closedCaptionOverlay } = view;
  const normal = fullScreenMode ? view.videoElementFullscreenStyle : view.videoElementStyle;
  return (
    <div
      ref={view.getVideoElementWrapperRef}
      className={joinClasses(css.picture, className)}
      style={fullScreenMode && controlOverlay && closedCaptionOverlay ? undefined : normal}
    />
  );
}
