import { Utilities } from '@velmora/framework/utilities';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { joinClasses } from '../place/themes.ts';

import css from './film.module.css';

export interface DurationTimestampProps {
  /** In seconds; the functions are asked instead where they are given. */
  currentDuration?: number;
  totalDuration?: number;
  getCurrentDuration?: () => number;
  getTotalDuration?: () => number;
  showOnlyEssential?: boolean;
}

/** How far a film is and how long it takes, for eyes and ears. */
export function DurationTimestamp(props: DurationTimestampProps) {
  const text = useMediaText();
  const { getCurrentDuration, getTotalDuration, showOnlyEssential } = props;
  const current = getCurrentDuration?.() ?? props.currentDuration ?? 0;
  const total = getTotalDuration?.() ?? props.totalDuration;
  if (typeof total !== 'number') return null;
  return (
    <div
      className={joinClasses(
        css.time,
        'progress-duration-timestamp',
        showOnlyEssential && current > 0 && 'hidden',
      )}
    >
      {!showOnlyEssential && (
        <>
          <SpokenTime label={text('CurrentDuration')} seconds={current} />
          <span aria-hidden> / </span>
        </>
      )}
      <SpokenTime label={text('TotalDuration')} seconds={total} />
    </div>
  );
}

/** A time for eyes, and in words for ears. */
export function SpokenTime({ label, seconds }: { label: string; seconds: number }) {
  return (
    <>
      <span className={joinClasses(css.spoken, 'sr-only')}>
        {label} {Utilities.secondsTo24ForAlly(seconds)}
      </span>
      <span aria-hidden>{formatTime(seconds)}</span>
    </>
  );
}

/** "75:03": minutes go on past an hour. */
export function formatTime(seconds: number): string {
  if (!Number.isFinite(seconds)) return String(seconds);
  const parts = [Math.floor(seconds / 60), Math.floor(seconds % 60)];
  return parts.map((part) => String(part).padStart(2, '0')).join(':');
}
