import { Utilities } from '@velmora/framework/utilities';

import type { VideoMarker } from '../../controls/markup/sectionHandler.ts';
import { ProgressBarController, type SeekBarView } from '../../controls/seekBar/ProgressBarController.tsx';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { VideoViewProps } from '../core/videoViewProps.ts';

import css from './PlainSeekBar.module.css';

export function PlainSeekBar({ view, video }: { view: VideoViewProps; video: HTMLVideoElement }) {
  return (
    <ProgressBarController
      {...view}
      media={video}
      seek={view.jumpTo}
      interactive
      thumbnailList={view.progressBarThumbnailList}
      onAnalyticsDispatchCall={view.dispatchEvent}
      onPointedTimeChange={view.handlePointedTimeChange}
      // Leaps are told by themselves.
      invokeEventCallback={undefined}
    >
      {(bar) => <Bar {...bar} />}
    </ProgressBarController>
  );
}

function Bar(bar: SeekBarView<VideoMarker>) {
  const text = useMediaText();
  const { duration, currentTime, pointedTimeInState: pointed, startTime = 0 } = bar;
  const speak = (seconds: number) => Utilities.secondsTo24ForAlly(seconds).trim();
  return (
    <div
      ref={bar.getProgressRef}
      // It holds more than a range could.
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
      role="slider"
      tabIndex={bar.disableSeeking ? -1 : 0}
      aria-label={text('Seekbar')}
      aria-valuemin={0}
      aria-valuemax={Math.round(duration)}
      aria-valuenow={Math.round(currentTime)}
      aria-valuetext={`${speak(currentTime)} / ${speak(duration)}`}
      className={`${css.bar} custom-progress-bar`}
      onKeyDown={bar.handleKeyDown}
    >
      {pointed !== false && duration > 0 && (
        <div
          className={`${css.hover} timeline`}
          style={{ left: `clamp(84px, ${(pointed / duration) * 100}%, calc(100% - 84px))` }}
        >
          {bar.thumbnail && <img src={bar.thumbnail} alt="" width={160} height={90} />}
          {bar.markerLabel && <span>{bar.markerLabel}</span>}
          <span>{Utilities.formatTime(pointed)}</span>
        </div>
      )}
      <div className={`${css.track} actual-duration`} />
      <div className={`${css.loaded} actual-buffered`} />
      <div ref={bar.getCurrentDurationElementRef} className={`${css.played} current-duration`}>
        <div className="thumb" />
      </div>
      <div className="markers">
        {(bar.sections || []).map(({ time }) => {
          const place = time - startTime;
          if (place <= 0 || place >= duration) return null;
          return <span key={time} className={css.mark} style={{ left: `${(place / duration) * 100}%` }} />;
        })}
      </div>
    </div>
  );
}
