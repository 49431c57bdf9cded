import { Utilities } from '@velmora/framework/utilities';
import { Captions, CaptionsOff, EllipsisVertical, Maximize2, Minimize2 } from 'lucide-react';
import { type ReactElement, useEffect, useState } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { PlayPauseButton } from '../../controls/buttons/PlayPauseButton.tsx';
import { SkipButton } from '../../controls/buttons/SkipButton.tsx';
import { CaptionsAction } from '../../controls/menus/CaptionsAction.tsx';
import { getThemeClasses, joinClasses } from '../../controls/place/themes.ts';
import { useStackingBase } from '../../controls/place/useStackingBase.ts';
import { ProgressBar } from '../../controls/timeline/ProgressBar.tsx';
import { AudioTitle } from '../../controls/title/AudioTitle.tsx';
import { AudioTooltip } from '../../controls/tooltips/AudioTooltip.tsx';
import { TranscriptPanel } from '../../controls/transcript/TranscriptPanel.tsx';
import { VolumeControl } from '../../controls/volume/VolumeControl.tsx';
import { getScopeClass } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { PlayerViewProps } from '../container/AudioContainer.tsx';
import type { AudioPlayerProps } from '../container/audioPlayerProps.ts';
import { newAudioLook } from './newAudioLook.ts';
import { NewAudioMoreOptionsMenu } from './NewAudioMoreOptionsMenu.tsx';

import css from './NewAudioPlayerView.module.css';

export interface NewAudioPlayerProps extends AudioPlayerProps {
  enableMiniPlayer?: boolean;
}

const KIND = 'new-audio-player';

/** All controls from the start, most of them asleep until the audio plays, and two smaller forms. */
export function NewAudioPlayerView(props: PlayerViewProps<NewAudioPlayerProps>) {
  const { media, isPlaying, title, displayTitle, isMiniPlayer, isFullMiniPlayer, toggleMiniPlayer } = props;
  const { enableMiniPlayer = true, captionOptions, currentCaption, onAnalyticsDispatchCall } = props;
  const { handleFullMinimizePlayer } = props;
  const showTranscript = Boolean(props.showTranscript);
  const text = useMediaText();
  const [root, setRoot] = useState<HTMLDivElement | null>(null);
  const stackingBase = useStackingBase(root, props.zOffset);
  const [openMenu, setOpenMenu] = useState<'captions' | 'options'>();
  const [optionsArea, setOptionsArea] = useState<HTMLDivElement | null>(null);

  useEffect(() => {
    if (isFullMiniPlayer !== showTranscript) handleFullMinimizePlayer(showTranscript);
  }, [isFullMiniPlayer, showTranscript, handleFullMinimizePlayer]);
  useEffect(() => {
    if (!enableMiniPlayer && isMiniPlayer) toggleMiniPlayer(true);
  }, [enableMiniPlayer, isMiniPlayer, toggleMiniPlayer]);

  const hasCaptions = Array.isArray(captionOptions);
  const isNormal = !isMiniPlayer && !isFullMiniPlayer;
  const mode = joinClasses(isFullMiniPlayer && 'full-mini', isMiniPlayer && 'mini');
  const buttonClass = isMiniPlayer ? 'default-btn-style-mini-player' : 'default-btn-style';
  const themeClasses = getThemeClasses(KIND, props, newAudioLook.colors);
  const isCaptionShown = openMenu === 'captions' || Boolean(currentCaption);
  const sizeLabel = text(isNormal ? 'Minimize' : 'Maximize');

  const changeSize = () => {
    if (showTranscript) {
      handleFullMinimizePlayer(false);
      props.handleTranscript(text('None'));
    } else toggleMiniPlayer(isMiniPlayer);
  };
  /** A button that sleeps has no tooltip. */
  const withTooltip = (value: string, button: ReactElement) =>
    isPlaying ? (
      <AudioTooltip
        value={value}
        placement={isMiniPlayer ? 'left' : undefined}
        isHidden={openMenu === 'options'}
      >
        {button}
      </AudioTooltip>
    ) : (
      button
    );

  return (
    <div className={themeClasses}>
      <div ref={setRoot} className={joinClasses(css.player, 'new-audio-player', mode)}>
        <div className="new-audio-container">
          {isNormal && !props.hideTitle && (
            <>
              <div className={joinClasses(css.title, 'new-audio-title')}>
                <AudioTitle action={props.action} title={displayTitle?.length ? displayTitle : title} />
              </div>
              <div className={joinClasses(css.divider, 'new-audio-divider')} />
            </>
          )}
          <div className={joinClasses(css.controls, 'new-audio-player__player-controls', mode)}>
            <PlayPauseButton
              look={newAudioLook.playButton}
              title={title}
              isPlaying={isPlaying}
              onClick={props.togglePlay}
              className={isMiniPlayer ? undefined : 'default-btn-style-play-pause'}
              tooltipPlacement={isMiniPlayer ? 'left' : undefined}
            />
            {!isMiniPlayer && (
              <>
                {(['rewind', 'forward'] as const).map((type) => (
                  <SkipButton
                    key={type}
                    type={type}
                    look={newAudioLook.skip}
                    media={media}
                    startTime={props.startTime}
                    endTime={props.endTime}
                    className="default-btn-style"
                    isDisabled={!isPlaying}
                    onAnalyticsDispatchCall={onAnalyticsDispatchCall}
                  />
                ))}
                <VolumeControl
                  media={media}
                  look={newAudioLook.volume}
                  zOffset={stackingBase}
                  namespace={getScopeClass(`${KIND}-scope-`)}
                  isDisabled={!isPlaying}
                  buttonClassName="default-btn-style"
                  isFullMiniPlayer={isFullMiniPlayer}
                  applyThemeClasses={themeClasses}
                  volumeScope={props.volumeScope}
                  onAnalyticsDispatchCall={onAnalyticsDispatchCall}
                  onVolumeChangeEvent={props.onVolumeChangeEvent}
                />
              </>
            )}
            {isNormal && (
              <ProgressBar
                media={media}
                look={newAudioLook.progress}
                duration={props.duration}
                startTime={props.startTime}
                endTime={props.endTime}
                onAnalyticsDispatchCall={onAnalyticsDispatchCall}
                onSeekEvent={props.onSeekEvent}
              />
            )}
            {isNormal && hasCaptions && (
              <CaptionsAction
                className="new-audio-caption-action"
                buttonClassName={joinClasses(
                  'new-audio-closed-caption default-btn-style-closed-caption',
                  isCaptionShown && 'selected',
                )}
                size={32}
                glyph={
                  isCaptionShown ? <Captions aria-hidden size={18} /> : <CaptionsOff aria-hidden size={18} />
                }
                tooltip={text('NewCaption')}
                isDisabled={!isPlaying}
                isOpen={openMenu === 'captions'}
                onOpenChange={(isOpen) => setOpenMenu(isOpen ? 'captions' : undefined)}
                captionOptions={captionOptions}
                captionLanguage={props.captionLanguage}
                onCaptionLanguageChange={props.onCaptionLanguageChange}
                zIndex={stackingBase}
                classes={newAudioLook.captions}
                applyThemeClasses={themeClasses}
              />
            )}
            {enableMiniPlayer &&
              withTooltip(
                sizeLabel,
                <IconButton
                  size={32}
                  className={joinClasses('new-audio-minimize-maximize', buttonClass)}
                  disabled={!isPlaying}
                  aria-label={sizeLabel}
                  onClick={changeSize}
                >
                  {isNormal ? <Minimize2 aria-hidden size={18} /> : <Maximize2 aria-hidden size={18} />}
                </IconButton>,
              )}
            <div ref={setOptionsArea} className="new-audio-caption-action">
              {withTooltip(
                text('More'),
                <IconButton
                  size={32}
                  className={joinClasses(
                    'new-audio-more-options',
                    buttonClass,
                    (openMenu === 'options' || isFullMiniPlayer) && 'selected',
                  )}
                  disabled={!isPlaying}
                  aria-label={text('More')}
                  aria-haspopup="menu"
                  aria-expanded={openMenu === 'options'}
                  onClick={() => setOpenMenu('options')}
                >
                  <EllipsisVertical aria-hidden size={18} />
                </IconButton>,
              )}
              <NewAudioMoreOptionsMenu
                open={openMenu === 'options'}
                anchorEl={optionsArea}
                zIndex={stackingBase}
                currentPlaybackRate={props.currentPlaybackRate}
                handlePlaybackRate={props.handlePlaybackRate}
                isMiniPlayer={isMiniPlayer}
                isFullMiniPlayer={isFullMiniPlayer}
                toggleMiniPlayer={toggleMiniPlayer}
                openTranscript={props.openTranscript}
                showTranscript={showTranscript}
                isTranscriptApplicable={hasCaptions}
                handleMoreOptionsClose={() => setOpenMenu(undefined)}
                applyThemeClasses={themeClasses}
              />
            </div>
          </div>
        </div>
        <div className="clear" />
        {props.hasPlayed && isNormal && currentCaption && (
          <div className="new-ferrow-audio-player__captions-container">
            <div className={joinClasses(css.divider, 'new-audio-divider')} />
            <div className={joinClasses(css.caption, 'new-ferrow-audio-player__captions-text-container')}>
              {Utilities.textFromContent(currentCaption.text)}
            </div>
          </div>
        )}
      </div>
      {showTranscript && hasCaptions && (
        <div className={joinClasses(css.transcript, 'new-audio-trancript')}>
          {props.renderTranscript((transcript) => (
            <TranscriptPanel
              {...transcript}
              action={props.action}
              title={props.titleToBeShown}
              displayTitle={displayTitle}
            />
          ))}
        </div>
      )}
    </div>
  );
}
