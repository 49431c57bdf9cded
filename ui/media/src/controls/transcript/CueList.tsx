import { Utilities } from '@velmora/framework/utilities';
import { memo, type RefObject, type SyntheticEvent } from 'react';

import { joinClasses } from '../place/themes.ts';
import { formatTimeStamp, type TranscriptCue } from './cue.ts';
import { holdsSelection } from './useCueFollower.ts';

/** Classes of a list's parts. */
export interface CueListClasses {
  list: string;
  row: string;
  time: string;
  text: string;
}

interface CueRowsProps {
  cues: readonly TranscriptCue[];
  /** The element whose children are the rows, by position. */
  rows: RefObject<HTMLDivElement | null>;
  classes: CueListClasses;
  /** Times are measured from here. */
  startTime?: number | false;
  hasTimes?: boolean;
}

interface CueListProps extends CueRowsProps {
  /** The scrolling box. */
  box: RefObject<HTMLDivElement | null>;
  className: string;
  onPick: (index: number) => void;
}

/** The cues of a track, each a button that leads to its moment. What is done to them stays here. */
export function CueList({ box, className, onPick, ...rows }: CueListProps) {
  const pick = (event: SyntheticEvent) => {
    const row = (event.target as Element).closest<HTMLElement>('[data-cue]');
    if (!row) return;
    event.stopPropagation();
    onPick(Number(row.dataset.cue));
  };
  return (
    <div
      ref={box}
      role="presentation"
      className={className}
      onClick={(event) => {
        // Words that were selected are wanted for a copy.
        if (!holdsSelection(event.currentTarget)) pick(event);
      }}
      onKeyDown={(event) => {
        if (event.key === 'Enter') pick(event);
        else if (event.key !== 'Tab' && event.key !== 'Escape') event.stopPropagation();
      }}
    >
      <CueRows {...rows} />
    </div>
  );
}

/**
 * Drawn once: the marks of the playing cue and of a search are put on the rows from outside. A listener for
 * each row would cost more than the row.
 */
const CueRows = memo(function CueRows({ cues, rows, classes, startTime, hasTimes = true }: CueRowsProps) {
  return (
    <div ref={rows} className={classes.list}>
      {cues.map((cue, index) => (
        <div
          // Cues have no names, and never change places.
          key={index}
          // A running text breaks its lines within a cue, which a button element would not.
          // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
          role="button"
          tabIndex={0}
          data-cue={index}
          className={joinClasses('transcript-item', classes.row)}
        >
          {hasTimes && (
            <span className={joinClasses('transcript-item-time', classes.time)}>
              {formatTimeStamp(cue.start - (startTime || 0))}
            </span>
          )}
          <span className={joinClasses('inner-text-parent-div', classes.text)}>{drawText(cue.text)}</span>
        </div>
      ))}
    </div>
  );
});

/** Cleaning markup takes its time, and a lecture has thousands of cues without any. */
function drawText(text: string) {
  return /[<&\\`]/.test(text) ? Utilities.textFromContent(text) : text;
}
