import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { Pause, Play, RotateCcw } from 'lucide-react';
import type { Ref } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { joinClasses } from '../place/themes.ts';
import { pressable } from '../press.ts';
import { DurationTimestamp } from './DurationTimestamp.tsx';
import { FilmButton } from './FilmButton.tsx';
import { findFilmSkin } from './filmSkins.table.ts';
import { FullScreenButton } from './FullScreenButton.tsx';
import { TitleOverlay } from './TitleOverlay.tsx';

import css from './film.module.css';

type Act = (event?: unknown) => void;

export interface PlayReplayOverlayProps {
  isPlaying: boolean;
  isCompleted: boolean;
  showProgress?: boolean;
  frameNavigationInProgress?: boolean;
  showOnlyEssential?: boolean;
  showOnlyPlayPause?: boolean;
  /** The way to the full view stands there. */
  hasHeader?: boolean;
  miniPlayer?: boolean;
  fullScreenMode?: boolean;
  showProgressDuration?: boolean;
  showControlPanel?: boolean;
  titleOverlay?: boolean;
  /** Names of the player's size, separated by blanks. */
  sizeClass?: string;
  skin?: string;
  title?: string;
  containerTitle?: Content;
  getPlayIconRef?: Ref<HTMLDivElement>;
  getFocusOnButtonforToggleRef?: Ref<HTMLDivElement>;
  pauseListener: Act;
  onFullScreen?: Act;
  handleReplay: Act;
  handlePlayPauseClicked: Act;
  handleFocusInPlayOrReplayButton?: Act;
  handleFocusOutPlayOrReplayButton?: Act;
  getCurrentTime?: () => number;
  getDuration?: () => number;
}

/** Names of sizes at which a bar and the big button hardly have room for each other. */
const SMALL = /size-(188-300|200-350)/;

/** The big button in the middle of the picture; small players also have it while they play. */
export function PlayReplayOverlay(props: PlayReplayOverlayProps) {
  const text = useMediaText();
  const { isPlaying, isCompleted, miniPlayer, fullScreenMode, skin = 'skin0', sizeClass = '' } = props;
  if (props.showProgress || props.frameNavigationInProgress) return null;
  if (isPlaying) return <PauseOverlay {...props} />;
  const hasTime =
    !miniPlayer &&
    (props.showProgressDuration || props.showOnlyEssential) &&
    !props.showOnlyPlayPause &&
    !fullScreenMode &&
    !props.showControlPanel &&
    findFilmSkin(skin).hasLength;
  const [label, Icon] = isCompleted ? (['Replay', RotateCcw] as const) : (['Play', Play] as const);
  return (
    // The button in it is there for the keys.
    <div
      ref={props.getFocusOnButtonforToggleRef}
      className={joinClasses(
        css.middle,
        // The bar would lie over it.
        SMALL.test(sizeClass) && props.showControlPanel && css.raised,
        miniPlayer ? 'mini-player-play-replay-icon-overlay' : `play-replay-icon ${skin}`,
      )}
      {...pressable(isCompleted ? props.handleReplay : props.handlePlayPauseClicked)}
    >
      <div className={css.column}>
        {!isCompleted && <TitleOverlay {...props} />}
        <FilmButton
          size={findButtonSize(props)}
          label={`${text(label)} ${Utilities.stripHtml(props.title)}`.trim()}
          tooltip={text(label)}
          skin={skin}
          tooltipClass={isCompleted ? undefined : 'playCircleTooltip'}
          className={joinClasses(
            css.big,
            isCompleted
              ? 'video-player-replay-btn'
              : props.titleOverlay
                ? 'video-player-play-cirle-btn'
                : 'video-player-play-btn',
          )}
          onClick={isCompleted ? props.handleReplay : props.handlePlayPauseClicked}
          onFocus={props.handleFocusInPlayOrReplayButton}
          onBlur={props.handleFocusOutPlayOrReplayButton}
        >
          <Icon
            aria-hidden
            size="45%"
            className={
              isCompleted ? (props.titleOverlay ? 'replayCircleOverlay' : 'replayCircle') : 'playCircle'
            }
          />
        </FilmButton>
        {hasTime && (
          <DurationTimestamp
            getCurrentDuration={props.getCurrentTime}
            getTotalDuration={props.getDuration}
            showOnlyEssential={props.showOnlyEssential}
          />
        )}
      </div>
    </div>
  );
}

/** Players that have no room for a bar pause by a button on the picture. */
function PauseOverlay(props: PlayReplayOverlayProps) {
  const text = useMediaText();
  const { showOnlyEssential, showOnlyPlayPause, miniPlayer, fullScreenMode, skin, sizeClass = '' } = props;
  const isSmall = findFilmSkin(skin).smallSizes?.test(sizeClass);
  if (fullScreenMode || !(showOnlyEssential || showOnlyPlayPause || miniPlayer || isSmall)) return null;
  return (
    <div
      ref={props.getPlayIconRef}
      className={joinClasses(
        css.middle,
        miniPlayer ? 'mini-player-play-replay-icon-overlay' : `play-replay-icon ${skin}`,
      )}
    >
      <div className={`${css.column} pause-btn`}>
        <FilmButton
          size={findButtonSize(props)}
          label={text('Pause')}
          skin={skin}
          className={`${css.big} video-player-pause-btn`}
          onClick={props.pauseListener}
        >
          <Pause aria-hidden size="45%" className="pauseCircle" />
        </FilmButton>
      </div>
      {showOnlyEssential && !props.hasHeader && (
        <div className={css.corner}>
          <FullScreenButton showFullScreen={fullScreenMode} onFullScreen={props.onFullScreen} />
        </div>
      )}
    </div>
  );
}

function findButtonSize({
  miniPlayer,
  showOnlyPlayPause,
  sizeClass = '',
  fullScreenMode,
}: PlayReplayOverlayProps) {
  if (fullScreenMode) return 90;
  if (miniPlayer) return 45;
  return showOnlyPlayPause || sizeClass.includes('size-100-177') || SMALL.test(sizeClass) ? 48 : 72;
}
