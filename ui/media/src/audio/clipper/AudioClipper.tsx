import { useEffect, useEffectEvent, useId, useRef, useState } from 'react';

import { ContextualPlayPauseButton } from '../../controls/buttons/ContextualPlayPauseButton.tsx';
import { getThemeClasses, joinClasses } from '../../controls/place/themes.ts';
import { ProgressBar } from '../../controls/timeline/ProgressBar.tsx';
import { AudioTitle } from '../../controls/title/AudioTitle.tsx';
import type { PlayerViewProps } from '../container/AudioContainer.tsx';
import type { AudioPlayerProps } from '../container/audioPlayerProps.ts';
import { ClipperBar } from './ClipperBar.tsx';
import { formatClipTime, isClipTimeInput, readClipTime } from './clipTimeText.ts';

import css from './AudioClipper.module.css';

export interface AudioClipperProps extends AudioPlayerProps {
  enableScaleDivisionPoints?: boolean;
  numberOfDivisionPoints?: number;
}

/** After the last key a typed time counts. */
const TYPING_PAUSE = 1500;

/** Cuts a clip out of an audio, by hand or by typed times. The container keeps the clip and tells the host. */
export function AudioClipper(props: PlayerViewProps<AudioClipperProps>) {
  const { media, title, displayTitle, isPlaying, editable = true, clipperCallback } = props;
  const length = media.duration;
  const start = props.startTime || 0;
  const end = props.endTime || length || 0;

  const reported = useRef({ start, end: props.endTime || 0 });
  const change = (clip: { start: number; end: number }) => {
    reported.current = clip;
    clipperCallback?.(clip.start, clip.end, length);
  };
  const reportNew = useEffectEvent(() => {
    if (start !== reported.current.start || end !== reported.current.end) change({ start, end });
  });
  // Hosts also learn of the clip that is there from the start, once its audio has a length.
  useEffect(() => reportNew(), [start, end]);

  const changeStart = (time: number) => {
    const fits = time <= length && time < end;
    if (fits) change({ start: time, end });
  };
  const changeEnd = (time: number) => {
    const fits = time <= length && time > start;
    if (fits) change({ start, end: time });
  };

  return (
    <div className={getThemeClasses('audio-clipper', props)}>
      <div className={joinClasses(css.clipper, 'audio-clipper')}>
        <div className="audio-clipper-container">
          <div className="inner-audio-clipper-container">
            <div className="audio-clipper-title">
              <AudioTitle
                action={props.action}
                title={displayTitle?.length ? displayTitle : title}
                isPlaying={isPlaying}
                hasPlayed
              />
            </div>
            <ClipperBar
              length={length}
              start={start}
              end={end}
              editable={editable}
              divisions={props.enableScaleDivisionPoints ? props.numberOfDivisionPoints || 1 : 1}
              onChange={change}
            />
          </div>
          <div className="progress-input-container">
            <ProgressBar
              media={media}
              className={css.progress}
              onAnalyticsDispatchCall={props.onAnalyticsDispatchCall}
              onSeekEvent={props.onSeekEvent}
            />
            <div className={css.row}>
              <ClipTimeField id="start_time" label="Start:" time={start} onCommit={changeStart} />
              <ContextualPlayPauseButton
                title={title}
                isPlaying={isPlaying}
                iconBtnStyle={{ width: 40, height: 40 }}
                onClick={props.togglePlay}
              />
              <ClipTimeField id="end_time" label="End:" time={end} onCommit={changeEnd} />
            </div>
          </div>
        </div>
      </div>
      <div className="clear" />
    </div>
  );
}

interface ClipTimeFieldProps {
  id: string;
  label: string;
  time: number;
  /** Leaves the time as it is when the new one doesn't fit. */
  onCommit: (time: number) => void;
}

function ClipTimeField({ id, label, time, onCommit }: ClipTimeFieldProps) {
  const unique = useId();
  const [typed, setTyped] = useState<string>();

  const commit = useEffectEvent((text: string) => {
    const read = readClipTime(text);
    if (read !== undefined) onCommit(read);
    setTyped(undefined);
  });
  useEffect(() => {
    if (typed === undefined) return undefined;
    const pause = setTimeout(() => commit(typed), TYPING_PAUSE);
    return () => clearTimeout(pause);
  }, [typed]);

  return (
    <span className={css.field}>
      <label htmlFor={`${id}${unique}`} dir="auto">
        {label}
      </label>
      <input
        id={`${id}${unique}`}
        name={id}
        inputMode="decimal"
        value={typed ?? formatClipTime(time)}
        onChange={({ target }) => isClipTimeInput(target.value) && setTyped(target.value)}
      />
    </span>
  );
}
