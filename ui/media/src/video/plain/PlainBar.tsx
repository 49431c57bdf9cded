import { Utilities } from '@velmora/framework/utilities';
import { Captions, FileText, Pause, Play, Settings, Volume2, VolumeX } from 'lucide-react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { MediaTooltip } from '../../controls/tooltips/MediaTooltip.tsx';
import { useFilmVolume } from '../../controls/volume/useFilmVolume.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { VideoViewProps } from '../core/videoViewProps.ts';
import { PlainSeekBar } from './PlainSeekBar.tsx';
import { PlainSettings } from './PlainSettings.tsx';

import css from './PlainView.module.css';

interface PlainBarProps {
  view: VideoViewProps;
  video: HTMLVideoElement;
}

/** Play, seek, time, volume, captions, transcript and the settings; the full view is in the header. */
export function PlainBar({ view, video }: PlainBarProps) {
  const text = useMediaText();
  const { isPlaying, duration, startTime = 0, ccStatus, transcriptProps } = view;
  const { volume, toggleMute } = useFilmVolume({
    ...view,
    media: video,
    onAnalyticsDispatchCall: view.dispatchEvent,
    getRef: view.getVolumeControlRef,
  });

  const time = Math.max(view.currentTimeForControlBar - startTime, 0);
  const transcript = transcriptProps.transcripts[0]?.idkey;
  const button = (
    label: string,
    onClick: () => void,
    glyph: React.ReactNode,
    isPressed?: boolean,
    getRef?: (element: HTMLElement | null) => void,
  ) => (
    <MediaTooltip value={label} placement="top">
      <IconButton ref={getRef} aria-label={label} aria-pressed={isPressed} onClick={onClick}>
        {glyph}
      </IconButton>
    </MediaTooltip>
  );

  return (
    <div className={`${css.bar} controls`}>
      {isPlaying
        ? button(
            text('Pause'),
            view.pauseListenerForControlBarPauseIcon,
            <Pause aria-hidden size={20} />,
            undefined,
            view.getFocusOnPauseRef,
          )
        : button(
            text('Play'),
            view.playListenerForControlBarPlayIcon,
            <Play aria-hidden size={20} />,
            undefined,
            view.getFocusOnPlayRef,
          )}
      <PlainSeekBar view={view} video={video} />
      <span className={css.time}>
        {Utilities.formatTime(time)} / {Utilities.formatTime(duration)}
      </span>
      {button(
        text('QoltMute'),
        toggleMute,
        volume > 0 ? <Volume2 aria-hidden size={20} /> : <VolumeX aria-hidden size={20} />,
        volume === 0,
      )}
      {(view.closedCaptionsForNormal.length > 0 || view.closedCaptionsForAD.length > 0) &&
        button(
          text('ClosedCaptions'),
          view.handleToggleClosedCaption,
          <Captions aria-hidden size={20} />,
          ccStatus,
        )}
      {transcriptProps.enableTranscripts &&
        transcript &&
        button(
          text('Transcript'),
          () => transcriptProps.onTranscript(view.showTranscript ? 'none' : transcript),
          <FileText aria-hidden size={20} />,
          view.showTranscript,
        )}
      {view.isSettingIconApplicable() &&
        button(text('Settings'), view.handleSettings, <Settings aria-hidden size={20} />, view.showSettings)}
      {view.showSettings && <PlainSettings view={view} />}
    </div>
  );
}
