import { SkipBack, SkipForward } from 'lucide-react';
import { type ReactNode, useState } from 'react';

import { ContextualPlayPauseButton } from '../../controls/buttons/ContextualPlayPauseButton.tsx';
import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { SkipButton } from '../../controls/buttons/SkipButton.tsx';
import { GripThumb, type ThumbProps } from '../../controls/place/GripThumb.tsx';
import { getThemeClasses, joinClasses } from '../../controls/place/themes.ts';
import { ProgressBar } from '../../controls/timeline/ProgressBar.tsx';
import { AudioTitle } from '../../controls/title/AudioTitle.tsx';
import { AudioTooltip } from '../../controls/tooltips/AudioTooltip.tsx';
import { VolumeControl } from '../../controls/volume/VolumeControl.tsx';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { playlistCardLook } from '../cards/playlistCardLook.ts';
import type { PlayerViewProps } from '../container/AudioContainer.tsx';
import { PlaylistItems } from './PlaylistItems.tsx';
import { PlaylistSpeedControl } from './PlaylistSpeedControl.tsx';
import { type AudioPlaylistProps, usePlaylistTree } from './usePlaylistTree.ts';

import css from './PellumPlaylistTree.module.css';

type PellumPlaylistTreeProps = PlayerViewProps<AudioPlaylistProps>;

/** Controls over a list, with the time running down beside it; minimised, the time and one button. */
export function PellumPlaylistTree(props: PellumPlaylistTreeProps) {
  const { media, isMinimized, beta } = props;
  const { items, isPinned, handleScroll, playNext, playPrevious } = usePlaylistTree(props);
  return (
    <div
      className={joinClasses(
        css.wrapper,
        getThemeClasses('audio-playlist', props),
        'audio-playlist-wrapper',
        beta && 'beta-version',
        DeviceDetection.isMac() && 'mac',
      )}
    >
      <div
        className={joinClasses(
          css.playlist,
          'audio-playlist',
          isMinimized ? 'audio-playlist--minimized' : 'audio-playlist_container',
        )}
      >
        {isMinimized ? (
          <PellumPlayButton {...props} />
        ) : (
          <PellumControls {...props} isPinned={isPinned} playNext={playNext} playPrevious={playPrevious} />
        )}
        <div className={css.body}>
          <ProgressBar
            media={media}
            orientation="vertical"
            duration={props.duration}
            className={joinClasses(
              css.time,
              'vertical-progress-bar',
              isMinimized && 'vertical-progress-bar-collapsed-mode',
              isPinned && 'vertical-progress-bar-fixed',
            )}
            onAnalyticsDispatchCall={props.onAnalyticsDispatchCall}
          />
          {/* Out of sight it keeps its place. */}
          <div
            ref={items}
            hidden={isMinimized}
            className={joinClasses(css.items, 'audio-playlist_items')}
            onScroll={handleScroll}
          >
            <PlaylistItems {...props} look="pellum" />
          </div>
        </div>
      </div>
    </div>
  );
}

function PellumPlayButton({ playlistTitle, isPlaying, togglePlay }: PellumPlaylistTreeProps) {
  return (
    <ContextualPlayPauseButton
      title={playlistTitle ?? undefined}
      isPlaying={isPlaying}
      onClick={togglePlay}
      iconBtnStyle={{ width: 42, height: 42, marginInline: 4 }}
    />
  );
}

interface PellumControlsProps extends PellumPlaylistTreeProps {
  isPinned: boolean;
  playNext: (isAsked: boolean) => void;
  playPrevious: () => void;
}

/** What opens beside a button takes the place of the group next to it. */
type Covered = keyof typeof hiddenGroups | undefined;

const hiddenGroups = {
  rewind: 'audio-playlist_btns-container_rewind--hidden',
  forward: 'audio-playlist_btns-container_forward--hidden',
};

function PellumControls(props: PellumControlsProps) {
  const { media, playlistTitle, displayTitle, renderAudioInfo = true, isPlaying, isPinned } = props;
  const { onAnalyticsDispatchCall } = props;
  const text = useMediaText();
  const [covered, setCovered] = useState<Covered>();
  const uncover = () => setCovered(undefined);
  const groupClasses = (group: keyof typeof hiddenGroups) =>
    joinClasses(
      css.group,
      'audio-playlist_btns-container_btns-group',
      covered === group && joinClasses(css.gone, hiddenGroups[group]),
    );

  return (
    <div
      className={joinClasses(
        css.controls,
        'audio-playlist__controls-container',
        isPinned && joinClasses(css.pinned, 'audio-playlist__controls-container--pinned'),
      )}
    >
      {renderAudioInfo && (
        <AudioTitle
          title={displayTitle?.length ? displayTitle : (playlistTitle ?? undefined)}
          isPlaying={isPlaying}
          hasPlayed
          scrollAnimation
          isPinned={isPinned}
        />
      )}
      <div className={joinClasses(css.buttons, 'audio-playlist_btns-container')}>
        <div className={joinClasses(css.start, 'audio-playlist_btns-container_btn-speed')}>
          <PlaylistSpeedControl
            currentPlaybackRate={props.currentPlaybackRate}
            handlePlaybackRate={props.handlePlaybackRate}
            onMouseEnter={() => setCovered('rewind')}
            onMouseLeave={uncover}
          />
        </div>
        <div
          className={joinClasses(
            css.group,
            'audio-playlist_btns-container_btn-audio audio-playlist_btns-container__inner-container',
          )}
        >
          <div className={groupClasses('rewind')}>
            <StepButton
              label={text('previous')}
              isDisabled={props.isFirstAudioPlaying}
              onClick={props.playPrevious}
            >
              <SkipBack aria-hidden size={20} fill="currentColor" />
            </StepButton>
            <SkipButton
              type="rewind"
              media={media}
              className={`${STEP_CLASS} audio-playlist_btns-container_rewind-btn`}
              onAnalyticsDispatchCall={onAnalyticsDispatchCall}
            />
          </div>
          <PellumPlayButton {...props} />
          <div className={groupClasses('forward')}>
            <SkipButton
              type="forward"
              media={media}
              className={`${STEP_CLASS} audio-playlist_btns-container_forward-btn`}
              onAnalyticsDispatchCall={onAnalyticsDispatchCall}
            />
            <StepButton
              label={text('Next')}
              isDisabled={props.isLastAudioPlaying}
              onClick={() => props.playNext(true)}
            >
              <SkipForward aria-hidden size={20} fill="currentColor" />
            </StepButton>
          </div>
        </div>
        <div className={joinClasses(css.volume, 'audio-playlist_btns-container_btn-volume')}>
          <VolumeControl
            media={media}
            look={playlistCardLook.volume}
            volumeScope={props.volumeScope}
            muteIconBtnStyles={{
              width: 38,
              height: 38,
              // There the device alone sets the volume.
              visibility: DeviceDetection.IsIOS() ? 'hidden' : undefined,
            }}
            buttonClassName="audio-playlist_btn-volume"
            buttonWrapperClassName="audio-playlist_btn-volume-wrapper"
            ThumbComponent={PellumThumb}
            tooltipPlacement="bottom"
            onMouseEnter={() => setCovered('forward')}
            onMouseLeave={uncover}
            onAnalyticsDispatchCall={onAnalyticsDispatchCall}
          />
        </div>
      </div>
    </div>
  );
}

const STEP_CLASS = 'audio-playlist_btns-container_btn-audio_icon-btn';

interface StepButtonProps {
  label: string;
  isDisabled: boolean;
  onClick: () => void;
  children: ReactNode;
}

/** At the end of the list it keeps the focus that it may have. */
function StepButton({ label, isDisabled, onClick, children }: StepButtonProps) {
  return (
    <AudioTooltip value={label}>
      <IconButton
        aria-label={label}
        aria-disabled={isDisabled}
        className={STEP_CLASS}
        onClick={isDisabled ? undefined : onClick}
      >
        {children}
      </IconButton>
    </AudioTooltip>
  );
}

function PellumThumb(thumb: ThumbProps) {
  return <GripThumb {...thumb} name="pellum-thumb" lines={['', 'ml-3']} />;
}
