import { Utilities } from '@velmora/framework/utilities';
import { ListMusic, ListX } from 'lucide-react';
import { type ReactNode, useState } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { PlayPauseButton } from '../../controls/buttons/PlayPauseButton.tsx';
import { CaptionsAction } from '../../controls/menus/CaptionsAction.tsx';
import { getThemeColors, joinClasses } from '../../controls/place/themes.ts';
import { useStackingBase } from '../../controls/place/useStackingBase.ts';
import type { PlayerLook } from '../../controls/playerLook.ts';
import { PlaybackRateButton } from '../../controls/rates/PlaybackRateButton.tsx';
import { ProgressBar } from '../../controls/timeline/ProgressBar.tsx';
import { AudioTitle } from '../../controls/title/AudioTitle.tsx';
import { SwitchableTooltip } from '../../controls/tooltips/SwitchableTooltip.tsx';
import { useMuteShortcut } from '../../controls/volume/useMuteShortcut.ts';
import { VolumeControl } from '../../controls/volume/VolumeControl.tsx';
import { getScopeClass } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { PlayerViewProps } from '../container/AudioContainer.tsx';
import { compactLook } from './compactLook.ts';

import css from './DefaultAudioView.module.css';

export interface DefaultAudioViewProps extends PlayerViewProps {
  /** In a playlist: the button that opens and closes it. */
  hasPlaylist?: boolean;
  playlistOpened?: boolean;
  openPlaylistHandler?: () => void;
  children?: ReactNode;
}

/** The volume bar lies over the buttons behind it. Its length in pixels: alone, and what each of them adds. */
const BAR_LENGTH = 65;
const BUTTON_LENGTH = 30;

/** One row of controls, most of which come with the first play, and the current caption below. */
export function DefaultAudioView(props: DefaultAudioViewProps) {
  const { media, isPlaying, hasPlayed, togglePlay, title, displayTitle, action, hideTitle } = props;
  const { tolskRendering = false, fitToParent, captionOptions, currentCaption, hasPlaylist } = props;
  const text = useMediaText();
  const [root, setRoot] = useState<HTMLDivElement | null>(null);
  const stackingBase = useStackingBase(root, props.zOffset);
  const [showNativeTooltip] = useState(tolskRendering || Boolean(props.showNativeTooltip));
  const { getRef, onKeyDownCapture } = useMuteShortcut();
  const hasCaptions = Array.isArray(captionOptions);
  const colors = getThemeColors(props.theme);
  const buttonSize = tolskRendering ? 24 : 36;
  const look: PlayerLook = tolskRendering ? compactLook : {};

  return (
    <div
      ref={setRoot}
      // A fieldset belongs to a form.
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
      role="group"
      aria-label={Utilities.stripHtml(title) || undefined}
      className={joinClasses(
        css.player,
        colors,
        'ferrow-audio-player',
        getScopeClass(),
        'default-audio-player',
        fitToParent && 'fit-to-parent',
        tolskRendering && 'tolsk-rendering',
      )}
      onKeyDownCapture={onKeyDownCapture}
    >
      <div className={joinClasses(css.controls, 'ferrow-audio-player__player-controls')}>
        <PlayPauseButton
          title={title}
          isPlaying={isPlaying}
          onClick={togglePlay}
          look={look.playButton}
          showNativeTooltip={showNativeTooltip}
        />
        {!hasPlayed && !hideTitle && (
          <AudioTitle action={action} title={displayTitle?.length ? displayTitle : title} />
        )}
        {hasPlayed && (
          <>
            <ProgressBar
              media={media}
              duration={props.duration}
              startTime={props.startTime}
              endTime={props.endTime}
              showSmallIcons={tolskRendering}
              tolskRendering={tolskRendering}
              onAnalyticsDispatchCall={props.onAnalyticsDispatchCall}
              onSeekEvent={props.onSeekEvent}
            />
            <VolumeControl
              media={media}
              look={look.volume}
              zOffset={stackingBase}
              namespace={getScopeClass()}
              volumeScope={props.volumeScope}
              showSmallIcons={tolskRendering}
              showNativeTooltip={showNativeTooltip}
              volumeBarLength={
                tolskRendering
                  ? BAR_LENGTH + (hasCaptions ? BUTTON_LENGTH : 0) + (hasPlaylist ? BUTTON_LENGTH : 0)
                  : undefined
              }
              onAnalyticsDispatchCall={props.onAnalyticsDispatchCall}
              onVolumeChangeEvent={props.onVolumeChangeEvent}
              getRef={getRef}
            />
            <div className="playback-container">
              <PlaybackRateButton
                currentPlaybackRate={props.currentPlaybackRate}
                handlePlaybackRate={props.handlePlaybackRate}
                showNativeTooltip={showNativeTooltip}
              />
            </div>
            {hasCaptions && (
              <CaptionsAction
                className="contextual-caption-action"
                captionOptions={captionOptions}
                captionLanguage={props.captionLanguage}
                onCaptionLanguageChange={props.onCaptionLanguageChange}
                zIndex={stackingBase}
                size={buttonSize}
                showNativeTooltip={showNativeTooltip}
                applyThemeClasses={colors}
              />
            )}
          </>
        )}
        {hasPlaylist && (
          <div className="contextual-playlist-action">
            <SwitchableTooltip
              value={text(props.playlistOpened ? 'ClosePlaylist' : 'OpenPlaylist')}
              showNativeTooltip={showNativeTooltip}
            >
              <IconButton
                size={buttonSize}
                aria-label={text(props.playlistOpened ? 'ClosePlaylist' : 'OpenPlaylist')}
                aria-expanded={Boolean(props.playlistOpened)}
                onClick={props.openPlaylistHandler}
              >
                {props.playlistOpened ? <ListX aria-hidden size={18} /> : <ListMusic aria-hidden size={18} />}
              </IconButton>
            </SwitchableTooltip>
          </div>
        )}
      </div>
      {hasPlayed && currentCaption && (
        <div className={joinClasses(css.caption, 'ferrow-audio-player__captions-container')}>
          {Utilities.textFromContent(currentCaption.text)}
        </div>
      )}
      {props.children}
    </div>
  );
}
