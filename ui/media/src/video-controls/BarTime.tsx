import { SpokenTime } from '../controls/film/DurationTimestamp.tsx';
import { toClipTime } from '../controls/timeline/clip.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';

import css from './controlBar.module.css';

/** How far the film is; of a clip from its start on. */
export function CurrentTime({ view }: { view: VideoViewProps }) {
  const text = useMediaText();
  const time = toClipTime(view.currentTimeForControlBar || 0, view);
  return <SpokenTime label={text('CurrentDuration')} seconds={time} />;
}

export function TotalTime({ view }: { view: VideoViewProps }) {
  return <SpokenTime label={useMediaText()('TotalDuration')} seconds={view.duration || 0} />;
}

/** The times for which there is room. */
export function BarTime({ view }: { view: VideoViewProps }) {
  const hasCurrent = view.isControllerIconApplicable('TimeIndicator');
  const hasTotal = view.isControllerIconApplicable('DurationIndicator') || !hasCurrent;
  return (
    <>
      {hasCurrent && <CurrentTime view={view} />}
      {hasTotal && (
        <span className={hasCurrent ? css.total : undefined}>
          {hasCurrent && <span aria-hidden> / </span>}
          <TotalTime view={view} />
        </span>
      )}
    </>
  );
}
