import { CustomProgressBar } from './CustomProgressBar.tsx';
import { type BarMarker, ProgressBarController, type SeekBarSkin } from './ProgressBarController.tsx';

interface StaticProgressBarProps {
  /** Seconds. */
  currentTime: number;
  duration: number;
  markers?: readonly BarMarker[];
  skin?: SeekBarSkin;
}

/** Shows how far a film was watched, while there is no player. */
export function StaticProgressBar({ currentTime, ...bar }: StaticProgressBarProps) {
  return (
    <ProgressBarController {...bar} media={null} getCurrentTime={() => currentTime} seek={() => undefined}>
      {(view) => <CustomProgressBar {...view} />}
    </ProgressBarController>
  );
}
