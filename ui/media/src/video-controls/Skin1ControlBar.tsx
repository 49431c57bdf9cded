import type { ReactNode } from 'react';

import { joinClasses } from '../controls/place/themes.ts';
import { useKeyboardMode } from '../controls/place/useKeyboardMode.ts';
import { VideoVolumeControl } from '../controls/volume/VideoVolumeControl.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';
import { CaptionsButton, PlayButton, SettingsButton, SkipButton, SpeedButton } from './barButtons.tsx';
import { BarTime } from './BarTime.tsx';
import { FilmSeekBar } from './FilmSeekBar.tsx';
import { FrameNavigation } from './frames/FrameNavigation.tsx';
import { hasFrames, hasSections } from './navigation.ts';
import { Skin1SectionNavControl } from './Skin1SectionNavControl.tsx';

import css from './controlBar.module.css';

interface Skin1ControlBarProps {
  view: VideoViewProps;
  /** Further buttons, before that of the captions. */
  children?: ReactNode;
}

/** The controls of "skin1": the seek bar with its sections, and below it one row of buttons. */
export function Skin1ControlBar({ view, children }: Skin1ControlBarProps) {
  const isKeyPressed = useKeyboardMode();
  const { video, player, showControlPanel, fullScreenMode } = view;
  if (!player || !video) return null;
  const hasRoomFor = view.isControllerIconApplicable;
  const isCompact = (view.showOnlyEssential || view.showOnlyPlayPause) && !fullScreenMode;
  // The smallest players are moved by the button on their picture. The volume is there for hosts and keys.
  const isAway = !hasRoomFor('PlayPause') || (view.showOnlyPlayPause && !fullScreenMode);
  const part = { view, isKeyPressed };

  return (
    <div
      ref={view.getControlBarRef}
      className={joinClasses(css.bar, css.skin1, fullScreenMode && css.full, 'controls', isAway && 'hidden')}
      style={showControlPanel ? { opacity: 1 } : { opacity: 0, visibility: 'hidden' }}
    >
      {hasRoomFor('ProgressBar') && (
        <div className={joinClasses(css.progress, 'video-progress', isCompact && 'hidden')}>
          <FilmSeekBar view={view} />
        </div>
      )}
      <div className={css.panel}>
        {!isCompact && (
          <>
            <PlayButton {...part} />
            <div className={css.skips}>
              <SkipButton {...part} isForward={false} />
              <SkipButton {...part} isForward />
            </div>
          </>
        )}
        {hasFrames(view) ? (
          <FrameNavigation key={view.frameRate} {...part} hide={isCompact} />
        ) : (
          hasSections(view) && <Skin1SectionNavControl {...part} hide={isCompact} />
        )}
        <div className={css.time}>
          <BarTime view={view} />
        </div>
        <div className={css.rest}>
          {!view.IsIOS && (
            <VideoVolumeControl
              {...view}
              media={video}
              onAnalyticsDispatchCall={view.dispatchEvent}
              getRef={view.getVolumeControlRef}
              showToggleOnly={!hasRoomFor('VolumeController')}
              isKeyPressed={isKeyPressed}
            />
          )}
          {children}
          <CaptionsButton {...part} />
          <SpeedButton {...part} />
          <SettingsButton {...part} />
        </div>
      </div>
    </div>
  );
}
