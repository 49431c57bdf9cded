import Collapse from '@mui/material/Collapse';
import { eventBus } from '@velmora/framework/bus';
import { Info, Maximize2, Minimize2, X } from 'lucide-react';
import {
  type KeyboardEvent,
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { type ButtonAction, PlayPauseButton } from '../../controls/buttons/PlayPauseButton.tsx';
import { SkipButton } from '../../controls/buttons/SkipButton.tsx';
import { getThemeColors, joinClasses, settleThemes } from '../../controls/place/themes.ts';
import { PlaybackRateButton } from '../../controls/rates/PlaybackRateButton.tsx';
import { ProgressBar } from '../../controls/timeline/ProgressBar.tsx';
import { AudioTitle } from '../../controls/title/AudioTitle.tsx';
import { VolumeControl } from '../../controls/volume/VolumeControl.tsx';
import { useMediaText, withMediaTexts } from '../../core/MediaTexts.tsx';
import { useEventManager } from '../../core/useEventManager.ts';
import { BetaInfoDialog } from './BetaInfoDialog.tsx';
import { playlistCardLook } from './playlistCardLook.ts';
import { type LastPlayed, PlaylistPlayback } from './playlistPlayback.ts';
import { useCardHeight } from './useCardHeight.ts';

import css from './PlaylistAudioPlayer.module.css';

export interface PlaylistAudioPlayerProps {
  showPlayer?: boolean;
  expanded?: boolean;
  /** Taken once, when the player comes. */
  lastPlayed?: LastPlayed;
  /** What the list area shows. */
  playlistContent?: ReactNode;
  /** Pixels from the top of the window. */
  top?: number;
  /** A theme of the players, or a colour for the ground of the card. */
  theme?: string;
  beta?: boolean;
  customProgressBar?: boolean;
  onClose?: () => void;
  handleExpand?: (isExpanded: boolean) => void;
  /** Receives the way into the card, which takes the way out of it. */
  handleFocus?: (setFocus: (leave?: () => void) => void) => void;
  audioPlayAction?: Ref<ButtonAction>;
}

/** A card over the page that plays what rows and hosts ask for on the bus. Closed, it plays on. */
export const PlaylistAudioPlayerComponent = withMediaTexts(function PlaylistAudioPlayer(
  props: PlaylistAudioPlayerProps,
) {
  const { lastPlayed, playlistContent, theme = '#FFFFFF', beta = false, handleFocus, onClose } = props;
  const text = useMediaText();
  const analytics = useEventManager();
  const [playback] = useState(() => new PlaylistPlayback(lastPlayed, (event) => analytics.dispatch(event)));
  const state = useSyncExternalStore(playback.subscribe, playback.getState);
  const [isShown, setIsShown] = useState(props.showPlayer ?? false);
  const [isExpanded, setIsExpanded] = useState(props.expanded ?? false);
  const [isInfoOpen, setIsInfoOpen] = useState(false);
  const height = useCardHeight(props.top || undefined, isExpanded);
  const entrance = useRef<HTMLSpanElement>(null);
  const expandButton = useRef<HTMLButtonElement>(null);
  const leave = useRef<() => void>(undefined);

  useEffect(() => playback.connect(), [playback]);

  // What the host says holds until the card's own buttons say otherwise.
  const [told, setTold] = useState({ showPlayer: props.showPlayer, expanded: props.expanded });
  if (told.showPlayer !== props.showPlayer || told.expanded !== props.expanded) {
    setTold({ showPlayer: props.showPlayer, expanded: props.expanded });
    if (told.showPlayer !== props.showPlayer) setIsShown(props.showPlayer ?? false);
    if (told.expanded !== props.expanded) setIsExpanded(props.expanded ?? false);
  }

  const open = useEffectEvent(() => {
    if (!lastPlayed || playback.state.isPageAudio) return;
    if (!playback.state.isPlaying) {
      playback.applyStartTime();
      // Loads the item and tells its rows, without playing.
      playback.handleAudioToggle(false);
    }
    entrance.current?.focus();
  });
  const tellClosed = useEffectEvent(() => {
    onClose?.();
    const { id, isPlaying } = playback.state;
    eventBus.publish('PLAYLIST-PLAYERCLOSE', { id, isPlaying });
  });
  const wasShown = useRef(false);
  useEffect(() => {
    if (isShown && !wasShown.current) open();
    else if (!isShown && wasShown.current) tellClosed();
    wasShown.current = isShown;
  }, [isShown]);

  const takeFocus = useEffectEvent((goBack?: () => void) => {
    if (goBack) leave.current = goBack;
    expandButton.current?.focus();
  });
  const offerFocus = useEffectEvent(() => {
    handleFocus?.((goBack) => takeFocus(goBack));
  });
  useEffect(() => offerFocus(), []);

  const leaveBackwards = (event: KeyboardEvent) => {
    if (event.key !== 'Tab' || !event.shiftKey || !leave.current) return;
    event.preventDefault();
    leave.current();
  };
  const expand = () => {
    setIsExpanded(!isExpanded);
    props.handleExpand?.(!isExpanded);
  };

  const { title, displayTitle, isPlaying } = state;
  const { theme: colors } = settleThemes({ theme });
  return (
    <div
      // It stands beside the page and keeps nobody inside.
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
      role="dialog"
      tabIndex={-1}
      aria-modal={false}
      aria-labelledby="audioInfoTitle"
      className={joinClasses(
        css.card,
        getThemeColors(colors),
        'navigation-audio-playlist-player responsive-audio',
        beta && joinClasses(css.beta, 'beta-audio-playlist'),
        !isShown && 'hide',
      )}
      style={{ background: theme === colors ? undefined : theme, ...height.card }}
    >
      <header className={css.header}>
        <div className={css.heading}>
          {beta && (
            <>
              {text('audioPlaylistBeta')}
              <IconButton
                size={28}
                aria-label={text('audioPlaylistBeta')}
                onClick={() => setIsInfoOpen(true)}
              >
                <Info aria-hidden size={14} />
              </IconButton>
            </>
          )}
        </div>
        <ContentMark label={text('DialogContentStarts')} isReachable />
        <IconButton
          ref={expandButton}
          aria-label={text(isExpanded ? 'audioCollapseAll' : 'audioExpandAll')}
          aria-expanded={isExpanded}
          onClick={expand}
          onKeyDown={leaveBackwards}
        >
          {isExpanded ? <Minimize2 aria-hidden size={18} /> : <Maximize2 aria-hidden size={18} />}
        </IconButton>
        <ContentMark ref={entrance} label={text('DialogContentStarts')} isReachable />
        <IconButton size={32} aria-label={text('Close')} onClick={() => setIsShown(false)}>
          <X aria-hidden size={16} />
        </IconButton>
      </header>
      <AudioTitle
        id="audioInfoTitle"
        title={displayTitle?.length ? displayTitle : title || text('Audio')}
        isPlaying={isPlaying}
        hasPlayed
      />
      <div className="navigation-control-wrapper">
        <div className="navigation-controls">
          <div className={joinClasses(css.actions, 'navigation-actions')}>
            <div className="navigation-volume">
              <VolumeControl
                media={playback.audio}
                look={playlistCardLook.volume}
                onAnalyticsDispatchCall={playback.dispatchEvent}
              />
            </div>
            <div className="navigation-rewind">
              <SkipButton type="rewind" media={playback.audio} onAnalyticsDispatchCall={reportNothing} />
            </div>
            <div className="navigation-playpause">
              <PlayPauseButton
                look={playlistCardLook.playButton}
                title={title ?? ''}
                isPlaying={isPlaying}
                color={beta ? '#7c3aa3' : undefined}
                audioPlayAction={props.audioPlayAction}
                onClick={() => playback.handleAudioToggle()}
              />
            </div>
            <div className="navigation-forward">
              <SkipButton type="forward" media={playback.audio} onAnalyticsDispatchCall={reportNothing} />
            </div>
            <div className="navigation-playbackrate">
              <PlaybackRateButton
                currentPlaybackRate={state.currentPlaybackRate}
                handlePlaybackRate={playback.handlePlaybackRate}
              />
            </div>
          </div>
        </div>
      </div>
      <ProgressBar
        media={playback.audio}
        look={playlistCardLook.progress}
        duration={state.duration ?? undefined}
        initalCurrentTime={lastPlayed?.startTime}
        beta={beta}
        customProgressBar={props.customProgressBar}
        className={state.hasPlayed ? undefined : 'progress-hidden'}
        onAnalyticsDispatchCall={playback.dispatchEvent}
      />
      <ContentMark
        label={text('DialogContentEnds')}
        isReachable={!isExpanded}
        onLeave={() => expandButton.current?.focus()}
      />
      <Collapse in={isExpanded} timeout="auto">
        <div className={css.list} style={height.list}>
          {playlistContent}
        </div>
        <ContentMark
          label={text('DialogContentEnds')}
          isReachable={isExpanded}
          onLeave={() => expandButton.current?.focus()}
        />
      </Collapse>
      <BetaInfoDialog open={isInfoOpen} onClose={() => setIsInfoOpen(false)} />
    </div>
  );
});

/** Skips of this player are nobody's business. */
function reportNothing(): void {}

interface ContentMarkProps {
  ref?: Ref<HTMLSpanElement>;
  label: string;
  isReachable: boolean;
  /** Called in place of going on behind the card. */
  onLeave?: () => void;
}

/** Tells screen readers where the card begins and ends. */
function ContentMark({ ref, label, isReachable, onLeave }: ContentMarkProps) {
  return (
    // Keys only lead on from it.
    // oxlint-disable-next-line jsx-a11y/no-static-element-interactions
    <span
      ref={ref}
      // It is there to be come by.
      // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
      tabIndex={isReachable ? 0 : -1}
      aria-hidden={!isReachable}
      className="sr-only"
      onKeyDown={(event) => {
        if (event.key !== 'Tab' || event.shiftKey || !onLeave) return;
        event.preventDefault();
        onLeave();
      }}
    >
      {label}
    </span>
  );
}
