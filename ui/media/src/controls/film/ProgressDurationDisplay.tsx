import type { BarMarker, SeekBarSkin } from '../seekBar/ProgressBarController.tsx';
import { StaticProgressBar } from '../seekBar/StaticProgressBar.tsx';
import { DurationTimestamp } from './DurationTimestamp.tsx';

export interface ProgressDurationDisplayProps {
  /** Seconds. */
  currentTime: number;
  totalTime: number;
  markers?: readonly BarMarker[];
  skin?: SeekBarSkin;
}

/** The times of a film that was open, and how much of it was watched. */
export function ProgressDurationDisplay({
  currentTime,
  totalTime,
  markers,
  skin,
}: ProgressDurationDisplayProps) {
  return (
    <>
      <DurationTimestamp currentDuration={currentTime} totalDuration={totalTime} />
      {currentTime > 0 && (
        <StaticProgressBar currentTime={currentTime} duration={totalTime} markers={markers} skin={skin} />
      )}
    </>
  );
}
