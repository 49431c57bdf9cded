import { Maximize2 } from 'lucide-react';
import { type KeyboardEvent, type MouseEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { SKIP_SECONDS, SkipGlyph } from '../../controls/buttons/SkipButton.tsx';
import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import { getThemeClasses, joinClasses } from '../../controls/place/themes.ts';
import { useIsPortrait } from '../../controls/place/useIsPortrait.ts';
import { useStackingBase } from '../../controls/place/useStackingBase.ts';
import { ProgressBar } from '../../controls/timeline/ProgressBar.tsx';
import { useAnnouncement } from '../../controls/useAnnouncement.ts';
import { useMuteShortcut } from '../../controls/volume/useMuteShortcut.ts';
import { VolumeControl } from '../../controls/volume/VolumeControl.tsx';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { PlayerViewProps } from '../container/AudioContainer.tsx';
import type { AudioPlayerProps } from '../container/audioPlayerProps.ts';
import { QoltCustomProgressBar } from './QoltCustomProgressBar.tsx';
import { QoltHeader } from './QoltHeader.tsx';
import { qoltLook } from './qoltLook.ts';
import { QoltMarkerList } from './QoltMarkerList.tsx';
import { QoltPlayGlyph } from './QoltPlayGlyph.tsx';
import { QoltSpeedControl } from './QoltSpeedControl.tsx';
import { QoltTooltip, type QoltTooltipProps } from './QoltTooltip.tsx';

import css from './QoltPlayerView.module.css';

export interface QoltAudioPlayerProps extends AudioPlayerProps {
  enableMiniPlayer?: boolean;
  hideCloseButton?: boolean;
  enableAutoScroll?: boolean;
  onToggleMiniPlayer?: (isMiniPlayer: boolean) => void;
}

/** A card with large controls and, below it, the sections of the audio. */
export function QoltPlayerView(props: PlayerViewProps<QoltAudioPlayerProps>) {
  const {
    media,
    isPlaying,
    isMiniPlayer,
    isFullMiniPlayer,
    enableMiniPlayer = false,
    enableAutoScroll = true,
  } = props;
  const { handleFullMinimizePlayer, onAnalyticsDispatchCall } = props;
  const text = useMediaText();
  const { isShown } = useMediaPlace();
  const [root, setRoot] = useState<HTMLDivElement | null>(null);
  const header = useRef<HTMLDivElement>(null);
  const playButton = useRef<HTMLButtonElement>(null);
  const isPortrait = useIsPortrait();
  const [device] = useState(() => ({
    isMobile: DeviceDetection.isMobile(),
    isTablet: DeviceDetection.isTablet(),
    isSafari: DeviceDetection.isSafari(),
    isIOS: DeviceDetection.IsIOS(),
  }));
  const [isSpeedOpen, setIsSpeedOpen] = useState(false);
  const { announcement, announce } = useAnnouncement();
  const { getRef, onKeyDownCapture } = useMuteShortcut({ needsControl: true });
  const { keyClasses, noticeKey } = useKeyClasses();
  const stackingBase = useStackingBase(root, props.zOffset, { skipsZero: true });

  useEffect(() => {
    if (isFullMiniPlayer !== Boolean(props.showTranscript))
      handleFullMinimizePlayer(Boolean(props.showTranscript));
  }, [isFullMiniPlayer, props.showTranscript, handleFullMinimizePlayer]);
  const appear = useEffectEvent(() => {
    announce('Audio Player Opened');
    if (props.setFocusOnMount) playButton.current?.focus();
  });
  useEffect(() => {
    if (isShown) appear();
  }, [isShown]);

  const sections = props.chapteringMarkupParsed?.navigation?.sections ?? [];
  const hasSections = sections.length > 0;
  const isTouch = device.isMobile || device.isTablet;
  const deviceClasses = joinClasses(
    device.isMobile && 'mobile-view',
    device.isTablet && 'tablet-view',
    isPortrait ? 'portrait' : 'landscape',
  );
  const tooltip: Partial<QoltTooltipProps> = {
    zOffset: stackingBase,
    boundariesElement: root,
    isMobile: device.isMobile,
    isPortrait,
  };

  const toggleSize = () => {
    setIsSpeedOpen(false);
    flushSync(() => props.toggleMiniPlayer(isMiniPlayer));
    props.onToggleMiniPlayer?.(!isMiniPlayer);
    root?.focus();
  };
  const close = (event: MouseEvent) => {
    if (!props.onClose) return;
    props.onClose(event);
    announce('Audio Player Closed');
  };
  const reportSkip = (action: string) => {
    onAnalyticsDispatchCall(action, { event_value: media.currentTime });
    announce(DeviceDetection.secondsTo24ForAlly(media.currentTime));
  };
  const skipForward = () => {
    props.updateCurrentTimeInMediaElementFromFWD(SKIP_SECONDS, props.clearJustInitatedFlag);
    if (media.paused && media.currentTime >= media.duration) {
      props.updateCurrentTimeInMediaElement(0);
      props.onEnd();
    }
    reportSkip('Forward Ten Seconds');
  };
  const skipBack = () => {
    props.updateCurrentTimeInMediaElementFromRWD(SKIP_SECONDS);
    reportSkip('Rewind Ten Seconds');
  };
  /** From the last control Tab leads back to the first one of the header. */
  const wrapFocus = (event: KeyboardEvent) => {
    const first = header.current?.querySelector<HTMLElement>('button, [tabindex]');
    if (event.key !== 'Tab' || event.shiftKey || !first) return;
    event.preventDefault();
    first.focus();
  };

  const playLabel = text(isPlaying ? 'Pause' : 'Play');
  const bar = {
    media,
    startTime: props.startTime,
    endTime: props.endTime,
    onAnalyticsDispatchCall,
    updateCurrentTimeInMediaElement: props.updateCurrentTimeInMediaElement,
    updateCurrentTimeInMediaElementFromProgressBar: props.updateCurrentTimeInMediaElementFromProgressBar,
    updatedCurrentTime: props.clearJustInitatedFlag,
    pendingCurrentTimeUpdate: props.pendingCurrentTimeUpdate,
    currentTimeToBeUpdated: props.currentTimeToBeUpdated,
    pendingCurrentTimePercentageUpdate: props.pendingCurrentTimePercentageUpdate,
    chapteringMarkupSectionAvailable: hasSections,
    handleSetFocus: wrapFocus,
    onSeekEvent: props.onSeekEvent,
  };
  const themeClasses = getThemeClasses('qolt-audio-player', props);

  return (
    <>
      <div
        ref={setRoot}
        // It takes the focus when its size changes.
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
        role="region"
        tabIndex={-1}
        aria-label={isMiniPlayer ? 'Minimized Audio Player' : 'Maximized Audio Player'}
        className={joinClasses(
          css.player,
          'qolt-audio-player',
          themeClasses,
          isFullMiniPlayer && 'full-mini',
          isMiniPlayer && 'mini',
          hasSections && 'section-available',
          deviceClasses,
          device.isSafari && 'safari',
          device.isIOS && 'ios',
          keyClasses,
        )}
        onKeyDownCapture={(event) => {
          noticeKey(event);
          onKeyDownCapture(event);
        }}
      >
        <span className="sr-only" aria-live="assertive">
          {announcement}
        </span>
        <QoltHeader
          ref={header}
          title={props.title}
          hideTitle={props.hideTitle}
          hasMinimizeButton={enableMiniPlayer && !isMiniPlayer}
          hasCloseButton={!enableMiniPlayer && !props.hideCloseButton}
          onMinimize={toggleSize}
          onClose={close}
          tooltip={tooltip}
          isTouch={isTouch}
          deviceClasses={deviceClasses}
        />
        <div className="qolt-control-center-container">
          <div
            className={joinClasses(
              css.controls,
              'qolt-control-center',
              isMiniPlayer && 'mini',
              deviceClasses,
            )}
          >
            <QoltSpeedControl
              currentPlaybackRate={props.currentPlaybackRate}
              handlePlaybackRate={props.handlePlaybackRate}
              isOpen={isSpeedOpen}
              onOpenChange={setIsSpeedOpen}
              announce={announce}
              tooltip={tooltip}
              isMobile={device.isMobile}
            />
            <SkipControl isForward={false} tooltip={tooltip} onClick={skipBack} />
            <QoltTooltip
              {...tooltip}
              value={playLabel}
              boundariesElement={isMiniPlayer ? null : root}
              open={device.isMobile ? false : undefined}
              ariaHidden
            >
              <IconButton
                ref={playButton}
                size={isMiniPlayer ? 44 : 56}
                className={joinClasses(
                  'play-pause',
                  !isMiniPlayer && 'default-btn-style-play-pause',
                  isPlaying ? 'pause' : 'play',
                )}
                aria-label={playLabel}
                onClick={props.togglePlay}
              >
                <QoltPlayGlyph isPlaying={isPlaying} />
              </IconButton>
            </QoltTooltip>
            {isMiniPlayer && (
              <QoltTooltip {...tooltip} value={text('Maximize')} boundariesElement={null}>
                <IconButton size={44} aria-label={text('Maximize')} onClick={toggleSize}>
                  <Maximize2 aria-hidden size={20} />
                </IconButton>
              </QoltTooltip>
            )}
            <SkipControl isForward tooltip={tooltip} onClick={skipForward} />
            {!isTouch && (
              <VolumeControl
                media={media}
                look={qoltLook.volume}
                volumeScope={props.volumeScope}
                buttonClassName="qolt-audio-player-volume__btn"
                buttonWrapperClassName="qolt-audio-player-volume__btn-wrapper"
                muteIconBtnStyles={{ width: 44, height: 44 }}
                boundariesElementForTooltip={root}
                zOffsetForQOLTTooltip={stackingBase}
                onAnalyticsDispatchCall={onAnalyticsDispatchCall}
                onVolumeChangeEvent={props.onVolumeChangeEvent}
                getRef={getRef}
              />
            )}
          </div>
          {props.enableCustomProgressBar ? (
            <QoltCustomProgressBar {...bar} currentDuration={props.duration} />
          ) : (
            <ProgressBar
              {...bar}
              look={qoltLook.progress}
              duration={props.duration}
              hidePlaybackRates={() => setIsSpeedOpen(false)}
            />
          )}
        </div>
      </div>
      {!isMiniPlayer && hasSections && (
        <QoltMarkerList
          sections={sections}
          media={media}
          enableAutoScroll={enableAutoScroll}
          justInitated={props.justInitated}
          pendingCurrentTimeUpdate={props.pendingCurrentTimeUpdate}
          currentTimeToBeUpdated={props.currentTimeToBeUpdated}
          onPick={props.updateCurrentTimeInMediaElementFromMarkupAndPlay}
          className={joinClasses(themeClasses, deviceClasses)}
          isMobile={device.isMobile}
          handleSetFocus={wrapFocus}
          onKeyDownCapture={onKeyDownCapture}
        />
      )}
    </>
  );
}

interface SkipControlProps {
  isForward: boolean;
  tooltip: Partial<QoltTooltipProps>;
  onClick: () => void;
}

function SkipControl({ isForward, tooltip, onClick }: SkipControlProps) {
  const label = useMediaText()(isForward ? 'AudioForward10' : 'AudioReplay10');
  const className = isForward
    ? 'qolt-audio-player_btns-container_btn-forward'
    : 'qolt-audio-player_btns-container_btn-rewind';
  return (
    <QoltTooltip {...tooltip} value={label} open={tooltip.isMobile ? false : undefined}>
      <IconButton size={44} className={`audio-rewind ${className}`} aria-label={label} onClick={onClick}>
        <SkipGlyph isForward={isForward} size={28} />
      </IconButton>
    </QoltTooltip>
  );
}

/** Marks a player while it is used by keyboard; a click anywhere ends it. */
function useKeyClasses() {
  const { page } = useMediaPlace();
  const [keys, setKeys] = useState({ isUsed: false, isTabbed: false });
  useEffect(() => {
    if (!keys.isUsed) return undefined;
    const forget = () => setKeys({ isUsed: false, isTabbed: false });
    page.addEventListener('pointerdown', forget);
    return () => page.removeEventListener('pointerdown', forget);
  }, [page, keys.isUsed]);
  return {
    keyClasses: joinClasses(keys.isUsed && 'event-by-key', keys.isTabbed && 'navigation-by-key'),
    noticeKey: ({ key }: KeyboardEvent) => {
      const isTabbed = keys.isTabbed || key === 'Tab';
      if (!keys.isUsed || isTabbed !== keys.isTabbed) setKeys({ isUsed: true, isTabbed });
    },
  };
}
