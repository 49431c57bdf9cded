import { PictureInPicture2 } from 'lucide-react';

import { FilmButton } from '../controls/film/FilmButton.tsx';
import { joinClasses } from '../controls/place/themes.ts';
import { useKeyboardMode } from '../controls/place/useKeyboardMode.ts';
import { VideoVolumeControl } from '../controls/volume/VideoVolumeControl.tsx';
import { useMediaText } from '../core/MediaTexts.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';
import { CaptionsButton, PlayButton, SettingsButton, SkipButton, SpeedButton } from './barButtons.tsx';
import { BarTime, CurrentTime } from './BarTime.tsx';
import { FilmSeekBar } from './FilmSeekBar.tsx';
import { FrameNavigation } from './frames/FrameNavigation.tsx';
import { hasFrames, hasSections } from './navigation.ts';
import { SectionSkipControl } from './SectionSkipControl.tsx';

import css from './controlBar.module.css';

/** The controls of "skin0": the seek bar, and below it times and ways, playback, and what can be set. */
export function ControlBar({ view }: { view: VideoViewProps }) {
  const text = useMediaText();
  const isKeyPressed = useKeyboardMode();
  const { video, showControlPanel, fullScreenMode, showOnlyPlayPause } = view;
  if (!video) return null;
  const hidden = (view.showOnlyEssential || showOnlyPlayPause) && !fullScreenMode && 'hidden';
  const hasRoomFor = view.isControllerIconApplicable;

  return (
    <div
      ref={view.getControlBarRef}
      className={joinClasses(
        css.bar,
        css.skin0,
        fullScreenMode && css.full,
        'controls',
        view.showPlaybackSpeed && 'new-speed-ui',
      )}
      style={showControlPanel ? { opacity: 1 } : { opacity: 0, visibility: 'hidden' }}
    >
      <div className={joinClasses(css.progress, 'video-progress', hidden)}>
        <FilmSeekBar view={view} />
      </div>
      <div className={`${css.panel} controlpanel-container`}>
        <div className={`${css.section} controlpanel-container__left-section`}>
          <div className={joinClasses(css.time, 'current-duration-and-total-duration', hidden)}>
            <BarTime view={view} />
          </div>
          {/* A classic player that has no room for its times doesn't show this one either. */}
          <div className={joinClasses(css.time, 'current-duration-only', view.look && hidden)}>
            <CurrentTime view={view} />
          </div>
          {hasFrames(view) ? (
            <FrameNavigation
              key={view.frameRate}
              view={view}
              hide={Boolean(hidden) || !hasRoomFor('FrameNavControl')}
            />
          ) : (
            hasSections(view) && (
              <SectionSkipControl {...view} hide={Boolean(hidden) || !hasRoomFor('SectionNavControl')} />
            )
          )}
        </div>
        <div className={joinClasses(css.section, 'controlpanel-container__middle-section', hidden)}>
          <SkipButton view={view} isForward={false} />
          <PlayButton view={view} />
          <SkipButton view={view} isForward />
        </div>
        <div
          className={joinClasses(
            css.section,
            'controlpanel-container__right-section',
            showOnlyPlayPause && 'hidden',
          )}
        >
          {view.enableMiniPlayer && !view.slideshow && hasRoomFor('MiniPlayer') && (
            <FilmButton
              label={text('LaunchMiniPlayer')}
              className={joinClasses('miniplayer-launch-icon-btn', hidden)}
              onClick={view.launchMiniPlayer}
            >
              <PictureInPicture2 aria-hidden size={22} />
            </FilmButton>
          )}
          {!view.IsIOS && (
            <VideoVolumeControl
              {...view}
              media={video}
              namePrefix={view.look?.volumeName}
              onAnalyticsDispatchCall={view.dispatchEvent}
              getRef={view.getVolumeControlRef}
              showToggleOnly={!hasRoomFor('VolumeController')}
            />
          )}
          <CaptionsButton view={view} isKeyPressed={isKeyPressed} />
          <SpeedButton view={view} />
          <SettingsButton view={view} className={hidden} />
        </div>
      </div>
    </div>
  );
}
