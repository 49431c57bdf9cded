import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import {
  type KeyboardEvent,
  type ReactNode,
  type Ref,
  type SyntheticEvent,
  useCallback,
  useRef,
} from 'react';

import { LoadingIndicator, LoadingIndicatorV2 } from '../../controls/film/LoadingIndicator.tsx';
import {
  PosterPlayReplayOverlay,
  type PosterPlayReplayOverlayProps,
} from '../../controls/film/PosterPlayReplayOverlay.tsx';
import { VideoCaption, VideoHeader } from '../../controls/film/VideoHeader.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { useKeptFocus } from '../../controls/place/useKeptFocus.ts';

import css from './YouTubePlayerFrame.module.css';

export interface YouTubePlayerFrameProps extends PosterPlayReplayOverlayProps {
  skin?: string;
  getVideoContinerRef?: (box: HTMLElement | null) => void;
  getVideoHeaderRef?: Ref<HTMLDivElement>;
  detectKeyNavigation?: (event: KeyboardEvent) => void;
  detectPointerNavigation?: (event: SyntheticEvent) => void;
  /** Classes: "hidden" while the film plays. */
  toggleOverlay?: string;
  togglePlayPause?: string;
  /** "hide-overlay" while it stands. */
  togglePanelsOverlay?: string;
  posterTitle?: string;
  posterOnLoadHandler?: (event: SyntheticEvent<HTMLImageElement>) => void;
  embeddedMode?: boolean;
  showVideoContent?: boolean;
  /** In milliseconds. */
  duration?: number;
  title?: Content;
  onClose?: (event?: unknown) => void;
  hideCaption?: boolean;
  caption?: ReactNode;
  childrenElement?: ReactNode;
  showProgress?: boolean;
  /** The site's own player. */
  children: ReactNode;
}

/** Gives the player of another site the poster, title bar and button of ours. */
export function YouTubePlayerFrame(props: YouTubePlayerFrameProps) {
  const { skin, toggleOverlay, posterUrl, fullScreenMode, duration, embeddedMode, getVideoContinerRef } =
    props;
  const Indicator = skin === 'skin1' ? LoadingIndicatorV2 : LoadingIndicator;
  const box = useRef<HTMLElement>(null);
  const takeBox = useCallback(
    (element: HTMLElement | null) => {
      box.current = element;
      getVideoContinerRef?.(element);
    },
    [getVideoContinerRef],
  );
  // The site may let its viewer wait, and never come.
  const keptFocus = useKeptFocus(
    takeBox,
    () => box.current?.querySelector<HTMLElement>('[role="alert"] button, .play-replay') ?? null,
  );
  return (
    <div
      {...keptFocus}
      role="presentation"
      tabIndex={-1}
      className={`${css.frame} youtube-player-wrapper-v2 skin0`}
      onKeyUpCapture={props.detectKeyNavigation}
      onKeyDownCapture={props.detectKeyNavigation}
      onClickCapture={props.detectPointerNavigation}
    >
      {props.children}
      <div className={joinClasses(css.poster, 'video-poster', toggleOverlay)}>
        {posterUrl && (
          <img
            className="hidden"
            src={posterUrl}
            alt={props.posterTitle ?? ''}
            role={props.posterTitle ? undefined : 'presentation'}
            onLoad={props.posterOnLoadHandler}
          />
        )}
      </div>
      <div className={joinClasses(css.overlay, 'video-overlay', toggleOverlay)}>
        {!fullScreenMode && duration !== undefined && duration > 0 && (
          <span className={joinClasses(css.time, 'final-timestamp', props.togglePlayPause)}>
            {Utilities.formatMillisecondsToTime(duration)}
          </span>
        )}
      </div>
      <div
        ref={props.getVideoHeaderRef}
        className={joinClasses(
          css.header,
          'video-player-header-v2',
          props.togglePanelsOverlay,
          embeddedMode && 'hidden',
        )}
      >
        {props.showVideoContent && (
          <>
            <VideoHeader
              skin={skin}
              title={props.title}
              onClose={props.onClose}
              quizMode={!embeddedMode}
              // The second skin shows its close button only beside a question, but this film has no other one.
              isExternalConceptQuizOpen={!embeddedMode}
              showVideoTitle
              isFromYoutube
            />
            {props.hideCaption && <VideoCaption caption={props.caption} />}
          </>
        )}
        {props.childrenElement}
      </div>
      {props.showProgress ? <Indicator /> : <PosterPlayReplayOverlay {...props} />}
    </div>
  );
}
