import type { ReactNode } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { useKeptFocus } from '../../controls/place/useKeptFocus.ts';
import type { VideoViewProps } from '../core/videoViewProps.ts';

import css from './PlayerWrapper.module.css';

/** What takes the keys, but has no use for the space bar: the time bar, and links over the picture. */
const SPACELESS = '[role="slider"], a';

interface PlayerPartProps {
  view: VideoViewProps;
  children: ReactNode;
}

/** The player's outermost element. Its classes tell of the state; a skin's own tell of questions. */
export function PlayerWrapper({ view, children }: PlayerPartProps) {
  const { skin, quizMode, enableFrameNavigation, frameRate, getVideoWrapperRef } = view;
  const keptFocus = useKeptFocus(getVideoWrapperRef, view.findPlayButton);
  const isSkin1 = skin === 'skin1';
  return (
    <div
      {...keptFocus}
      role="presentation"
      tabIndex={-1}
      data-componentversion={view.version}
      className={joinClasses(
        css.wrapper,
        view.look?.className,
        'video-player-wrapper-v3 video-highlighter video-player-wrapper-v3-positioning',
        view.isSafari && 'safari',
        view.smallScreenMode && 'video-in-small-width-screen',
        enableFrameNavigation && frameRate && 'video-frame-navigation-in-progress',
        view.showTranscript && !view.suppressTranscript && 'video-player__transcript-shown',
        view.slideshow && 'slideshow',
        view.closedCaptionOverlayCls,
        view.isClosedCaptionShown && 'closed-caption-shown',
        isSkin1 && view.internalConceptCheck && 'internal-conceptcheck-active',
        isSkin1 && view.isExternalConceptQuizOpen && 'video-player__external-conceptcheck-shown',
        skin,
        view.notYetPlayed && 'not-yet-played',
        view.autoPlay && 'auto-play',
        view.enableControlsOnPause && 'show-controls-on-pause',
        !view.isMobile && quizMode === 'OVERLAY' && 'quiz-overlay',
        !view.isMobile && quizMode === 'SIDEBYSIDE' && 'quiz-side-by-side',
      )}
      onKeyUpCapture={view.detectKeyNavigation}
      onKeyDownCapture={view.detectKeyNavigation}
      onClickCapture={view.detectPointerNavigation}
      onKeyDown={(event) => {
        view.holdPage(event.nativeEvent);
        const isUnused = event.target === event.currentTarget || (event.target as Element).matches(SPACELESS);
        // The box hears the keys of what is in it. Of what stands beside it, one leads out of the full view.
        if (event.key !== ' ') view.toggleFullScreenMode(event);
        else if (isUnused) {
          // It stands for the button, which may have gone with the controls, and the page would scroll.
          event.preventDefault();
          if (!event.repeat) view.handlePlayPauseClicked();
        }
      }}
    >
      {children}
    </div>
  );
}

/** The box of the picture and all that lies over it. */
export function PlayerBox({ view, children }: PlayerPartProps) {
  const { skin, isPlaying, showControlPanel, setVideoHeight, quizMode } = view;
  return (
    <div
      ref={view.getVideoContainerRef}
      role="presentation"
      // With its controls hidden, a film would have nothing for the keys to stand on.
      // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
      tabIndex={skin === 'skin1' && isPlaying && !showControlPanel ? 0 : undefined}
      className={joinClasses(
        css.box,
        'video-player-v3',
        showControlPanel && 'control-shown',
        isPlaying ? 'playing' : 'not-playing',
        skin,
        view.enableNativeTextTracks && 'show-native-texttrack',
        quizMode !== 'OFF' && 'scaled',
        quizMode !== 'OFF' && view.isAnimated && 'animated',
      )}
      style={typeof setVideoHeight === 'number' ? { height: setVideoHeight } : undefined}
      onKeyDownCapture={view.toggleFullScreenMode}
    >
      <Poster view={view} />
      {children}
    </div>
  );
}

function Poster({ view }: { view: VideoViewProps }) {
  const { poster, posterUrl, posterTitle, fullScreenMode } = view;
  if (!poster || !posterUrl) return null;
  return (
    <div
      className={joinClasses(css.poster, 'video-poster')}
      style={fullScreenMode ? view.videoElementFullscreenStyle : view.videoElementStyle}
    >
      <img
        src={posterUrl}
        alt={posterTitle ?? ''}
        // With a text it is more than decoration.
        role={posterTitle ? undefined : 'presentation'}
        style={view.setPosterStyle(view.isSafari)}
        onError={view.handlePosterLoadError}
      />
    </div>
  );
}
