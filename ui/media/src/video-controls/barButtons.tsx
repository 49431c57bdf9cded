import { Captions, CaptionsOff, Pause, Play, RotateCcw, Settings } from 'lucide-react';

import { SkipGlyph } from '../controls/buttons/SkipButton.tsx';
import { FilmButton } from '../controls/film/FilmButton.tsx';
import { joinClasses } from '../controls/place/themes.ts';
import { pressable } from '../controls/press.ts';
import { VideoTooltip } from '../controls/tooltips/VideoTooltip.tsx';
import { useMediaText } from '../core/MediaTexts.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';

import css from './controlBar.module.css';

export interface BarButtonProps {
  view: VideoViewProps;
  /** The user finds the way by keys. */
  isKeyPressed?: boolean;
}

/** One button for both, so that it keeps the focus when it is pressed. */
export function PlayButton({ view, isKeyPressed }: BarButtonProps) {
  const text = useMediaText();
  const { skin, isPlaying, isCompleted, castInProgress } = view;
  if (!view.isControllerIconApplicable('PlayPause')) return null;
  const Glyph = isPlaying ? Pause : isCompleted ? RotateCcw : Play;
  const play = isCompleted ? view.handleReplayForControlBarPlayIcon : view.playListenerForControlBarPlayIcon;
  return (
    <FilmButton
      ref={isPlaying ? view.getFocusOnPauseRef : view.getFocusOnPlayRef}
      label={text(isPlaying ? 'Pause' : 'Play')}
      skin={skin}
      isKeyPressed={isKeyPressed}
      className={joinClasses(
        skin === 'skin1' && css.disc,
        isPlaying ? 'pause-in-controls-btn' : 'play-in-controls-btn',
        !isPlaying && castInProgress && 'cast-in-progress',
      )}
      onClick={isPlaying ? view.pauseListenerForControlBarPauseIcon : play}
    >
      <Glyph aria-hidden size={22} fill={isPlaying || !isCompleted ? 'currentColor' : 'none'} />
    </FilmButton>
  );
}

export function SkipButton({ view, isKeyPressed, isForward }: BarButtonProps & { isForward: boolean }) {
  const text = useMediaText();
  if (!view.isControllerIconApplicable(isForward ? 'Forward' : 'Rewind')) return null;
  return (
    <FilmButton
      label={text(isForward ? 'VideoForward' : 'VideoRewind')}
      skin={view.skin}
      isKeyPressed={isKeyPressed}
      className={isForward ? 'forward-icon-btn' : 'rewind-icon-btn'}
      onClick={isForward ? view.playForward : view.playRewind}
    >
      <SkipGlyph isForward={isForward} size={24} />
    </FilmButton>
  );
}

export function CaptionsButton({ view, isKeyPressed }: BarButtonProps) {
  const text = useMediaText();
  const { skin, toggleCloseCaption: isOn, closedCaptionsForNormal, closedCaptionsForAD } = view;
  const hasCaptions = closedCaptionsForNormal.length > 0 || closedCaptionsForAD.length > 0;
  if (!view.enableClosedCaptionToggle || !hasCaptions) return null;
  if (!view.isControllerIconApplicable('ClosedCaptionToggle')) return null;
  const tracks = view.isAudioDescSelected() ? closedCaptionsForAD : closedCaptionsForNormal;
  const Glyph = isOn ? Captions : CaptionsOff;
  return (
    <FilmButton
      label={text('NewCaption')}
      tooltip={text(isOn ? 'ToggleCaptionOff' : 'ToggleCaptionOn')}
      skin={skin}
      isKeyPressed={isKeyPressed}
      aria-pressed={isOn}
      // While a version without captions plays, it stays, so that the buttons beside it don't move.
      aria-disabled={tracks.length === 0}
      className={joinClasses(
        skin === 'skin0' && 'new-ux-icon-button-style-old-UI',
        skin === 'skin0' && isKeyPressed && 'new-ux-outline-style',
      )}
      onClick={() => view.handleToggleClosedCaption()}
    >
      <Glyph aria-hidden size={24} />
    </FilmButton>
  );
}

/** Shows the speed, and opens the list of speeds. */
export function SpeedButton({ view, isKeyPressed }: BarButtonProps) {
  const text = useMediaText();
  const { skin, showSpeed, fullScreenMode } = view;
  const { speedUnit } = view.look ?? {};
  const speed = `${view.currentPlaybackRate || 1}${speedUnit ?? 'x'}`;
  if (!view.showPlaybackSpeed || !view.isControllerIconApplicable('PlaybackSpeed')) return null;
  return (
    <VideoTooltip value={text('PlaybackSpeed')} skin={skin}>
      <button
        ref={view.getNewSpeedSettingsIconRef}
        type="button"
        aria-haspopup
        aria-expanded={showSpeed}
        aria-label={speedUnit ? `${text('PlaybackSpeed')} ${speed}` : `Speed is ${speed}`}
        className={joinClasses(
          css.speed,
          'new-speed-ui-icon',
          fullScreenMode && 'circleIconFull',
          showSpeed ? 'circle-icon active' : 'circle-icon',
          skin === 'skin1' && isKeyPressed && 'new-ux-outline-style',
        )}
        {...pressable(view.handleSpeed)}
      >
        {speed}
      </button>
    </VideoTooltip>
  );
}

export function SettingsButton({
  view,
  isKeyPressed,
  className,
}: BarButtonProps & { className?: string | false }) {
  const text = useMediaText();
  const { skin, showSettings } = view;
  if (!view.isSettingIconApplicable() || !view.isControllerIconApplicable('Settings')) return null;
  return (
    <FilmButton
      ref={view.getSettingIconRef}
      label={text('Settings')}
      skin={skin}
      isKeyPressed={isKeyPressed}
      aria-haspopup
      aria-expanded={showSettings}
      className={joinClasses('settings-icon-btn', className)}
      onClick={view.handleSettings}
    >
      <Settings aria-hidden size={22} className={joinClasses(css.gear, showSettings && css.turned)} />
    </FilmButton>
  );
}
