import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { Airplay, Cast, PictureInPicture2, SquareArrowOutUpLeft, X } from 'lucide-react';
import { type ReactNode, useRef } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';
import { joinClasses } from '../place/themes.ts';
import { useKeyboardMode } from '../place/useKeyboardMode.ts';
import { FilmButton, type FilmButtonProps } from './FilmButton.tsx';
import { FullScreenButton } from './FullScreenButton.tsx';
import { useMiniPlayerFocus } from './useMiniPlayerFocus.ts';

import css from './header.module.css';

type Act = (event?: unknown) => void;

export interface VideoHeaderProps {
  skin?: string;
  title?: Content;
  fullScreenMode?: boolean;
  /** In a page: the film has a full view, and nothing to close. */
  embeddedMode?: boolean;
  standAloneMode?: boolean;
  /** A question is open, which the header closes. */
  quizMode?: boolean;
  onFullScreen?: Act;
  onClose?: Act;
  /** Shows the title outside of the full view as well. */
  showVideoTitle?: boolean;
  miniPlayer?: boolean;
  exitMiniPlayer?: Act;
  playing?: boolean;
  /** That site's player shows its own title. */
  isFromYoutube?: boolean;
  video360Playing?: boolean;
  enableChromeCast?: boolean;
  onChromeCast?: Act;
  enableAirPlay?: boolean;
  onAirPlayStart?: Act;
  mandatoryToAnswer?: boolean;
  /** The host's outer element, in which the way back from the mini player is found. */
  tooltipContainer?: Element | null;

  // Only the second skin has these.
  sizeClass?: string;
  isMobile?: boolean;
  isControllerIconApplicable?: (control: 'Chromecast' | 'AirPlay' | 'MiniPlayer') => boolean;
  enableMiniPlayer?: boolean;
  launchMiniPlayer?: Act;
  slideshow?: boolean;
  showOnlyEssential?: boolean;
  showOnlyPlayPause?: boolean;
  isExternalConceptQuizOpen?: boolean;
  internalConceptCheck?: boolean;
  checkIfInternalConceptCheckShouldNotBeShownInNormal?: () => boolean;
}

/** Title, casting, and the way out of the player, in the form of its skin. */
export function VideoHeader(props: VideoHeaderProps) {
  return props.skin === 'skin1' ? <Skin1VideoHeader {...props} /> : <Skin0VideoHeader {...props} />;
}

export function Skin0VideoHeader(props: VideoHeaderProps) {
  const { miniPlayer, enableChromeCast, enableAirPlay, mandatoryToAnswer, quizMode } = props;
  return (
    <Bar {...props}>
      {miniPlayer && <ExitButton {...props} name="ExitMiniPlayer" />}
      <Title {...props} isShown={props.fullScreenMode || props.showVideoTitle} />
      <div className={`${css.controls} video-player-header-control-wrapper`}>
        {enableChromeCast && <CastButton {...props} />}
        {enableAirPlay && <AirPlayButton {...props} />}
        {!(quizMode && mandatoryToAnswer) && (
          <WayOut {...props} isShown={quizMode || Boolean(props.onFullScreen)} />
        )}
      </div>
    </Bar>
  );
}

export function Skin1VideoHeader(props: VideoHeaderProps) {
  const text = useMediaText();
  const isKeyPressed = useKeyboardMode();
  const { miniPlayer, fullScreenMode, quizMode, isMobile, mandatoryToAnswer, onFullScreen } = props;
  const hasRoomFor = props.isControllerIconApplicable ?? (() => true);
  const isCompact = props.showOnlyEssential || props.showOnlyPlayPause;
  const isLaunchable =
    !miniPlayer && !mandatoryToAnswer && props.enableMiniPlayer && !props.slideshow && props.embeddedMode;
  const isQuestionHidden =
    props.internalConceptCheck &&
    !fullScreenMode &&
    props.checkIfInternalConceptCheckShouldNotBeShownInNormal?.();
  const isWayOutShown =
    (quizMode && props.isExternalConceptQuizOpen && !mandatoryToAnswer) ||
    miniPlayer ||
    (!quizMode && Boolean(onFullScreen)) ||
    isQuestionHidden;
  return (
    <Bar {...props}>
      {miniPlayer && <ExitButton {...props} name="ExitMiniPlayerSkin1" hint=" (i)" />}
      <Title {...props} isShown={!miniPlayer && (fullScreenMode || props.showVideoTitle)} />
      <div className={joinClasses(css.controls, 'flex-container', isMobile && 'flex-container-for-mobile')}>
        {!miniPlayer && props.enableChromeCast && hasRoomFor('Chromecast') && (
          <CastButton {...props} isKeyPressed={isKeyPressed} />
        )}
        {!miniPlayer && props.enableAirPlay && hasRoomFor('AirPlay') && (
          <AirPlayButton {...props} isKeyPressed={isKeyPressed} />
        )}
        {isLaunchable && hasRoomFor('MiniPlayer') && (!isCompact || fullScreenMode) && (
          <FilmButton
            label={text('LaunchMiniPlayerSkin1')}
            hint=" (i)"
            skin="skin1"
            isKeyPressed={isKeyPressed}
            className="miniplayer-launch-icon-btn"
            onClick={props.launchMiniPlayer}
          >
            <PictureInPicture2 aria-hidden size={22} className="miniplayer-launch-icon" />
          </FilmButton>
        )}
        <WayOut {...props} isShown={isWayOutShown} isKeyPressed={isKeyPressed} />
      </div>
    </Bar>
  );
}

/** The line under the title. */
export function VideoCaption({ caption }: { caption: ReactNode }) {
  return <div className={`${css.caption} video-caption`}>{caption}</div>;
}

function Bar({ fullScreenMode, miniPlayer, children }: VideoHeaderProps & { children: ReactNode }) {
  return (
    <div
      role="presentation"
      className={joinClasses(css.bar, fullScreenMode && css.full, miniPlayer && css.mini, 'app-bar tool-bar')}
    >
      {children}
    </div>
  );
}

function Title({ title, isShown, isFromYoutube, isMobile }: VideoHeaderProps & { isShown?: boolean }) {
  // A title may bring a heading of its own.
  const Heading = typeof title === 'string' && title.includes('<h') ? 'span' : 'h6';
  return (
    <div
      className={joinClasses(
        css.title,
        'video-player-header-title-wrapper',
        isMobile && 'video-player-header-title-wrapper-for-mobile',
      )}
    >
      {title && isShown && !isFromYoutube && <Heading>{Utilities.textFromContent(title)}</Heading>}
    </div>
  );
}

type PartProps = VideoHeaderProps & Pick<FilmButtonProps, 'isKeyPressed'>;

/** Closes a question, the mini player or one that stands by itself; in a page it leads to the full view and back. */
function WayOut({ isShown, ...props }: PartProps & { isShown?: boolean }) {
  const text = useMediaText();
  const { quizMode, standAloneMode, embeddedMode, onClose, onFullScreen, skin, isKeyPressed } = props;
  const isCloser = quizMode || standAloneMode || !embeddedMode || props.miniPlayer;
  return (
    <div
      className="video-player-close-fullscr-btn-wrapper"
      style={isShown ? undefined : { visibility: 'hidden' }}
    >
      {isCloser ? (
        <FilmButton
          label={text('Close')}
          skin={skin}
          isKeyPressed={isKeyPressed}
          className="quiz_close video-player-close-btn"
          onClick={(event) => (onClose ? onClose(event) : onFullScreen?.())}
        >
          <X aria-hidden size={24} />
        </FilmButton>
      ) : (
        <FullScreenButton
          showFullScreen={props.fullScreenMode}
          onFullScreen={() => onFullScreen?.()}
          video360Playing={props.video360Playing}
          skin={skin}
          isKeyPressed={isKeyPressed}
        />
      )}
    </div>
  );
}

interface ExitButtonProps extends PartProps {
  name: MediaMessageId;
  hint?: string;
}

function ExitButton({ name, hint, exitMiniPlayer, tooltipContainer, playing, skin }: ExitButtonProps) {
  const text = useMediaText();
  const button = useRef<HTMLButtonElement>(null);
  useMiniPlayerFocus(button, playing);
  return (
    <FilmButton
      ref={button}
      label={text(name)}
      hint={hint}
      skin={skin}
      className="mini-player-exit-btn"
      onClick={() => {
        exitMiniPlayer?.();
        tooltipContainer?.querySelector<HTMLElement>('.miniplayer-launch-icon-btn')?.focus();
      }}
    >
      <SquareArrowOutUpLeft aria-hidden size={20} />
    </FilmButton>
  );
}

function CastButton({ onChromeCast, skin, isKeyPressed }: PartProps) {
  const text = useMediaText();
  return (
    <FilmButton
      label={text('Chromecast')}
      {...{ skin, isKeyPressed }}
      className="video-player-chromecast-btn"
      onClick={onChromeCast}
    >
      <Cast aria-hidden size={22} />
    </FilmButton>
  );
}

function AirPlayButton({ onAirPlayStart, skin, isKeyPressed }: PartProps) {
  const text = useMediaText();
  return (
    <FilmButton
      label={text('Airplay')}
      {...{ skin, isKeyPressed }}
      className="video-player-airplay-btn"
      onClick={onAirPlayStart}
    >
      <Airplay aria-hidden size={22} />
    </FilmButton>
  );
}
