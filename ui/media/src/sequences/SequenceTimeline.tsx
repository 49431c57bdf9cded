import { Check } from 'lucide-react';
import { type CSSProperties, type MouseEvent, type ReactNode, useId } from 'react';

import { joinClasses } from '../controls/place/themes.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import { plainText } from '../images/contentTexts.ts';
import type { Sequence } from './useSequence.ts';

import css from './sequences.module.css';

interface SequenceTimelineProps {
  sequence: Sequence;
  /** Names a dot whose slide has no title. */
  nameDot: (index: number, title: string) => string;
  onDotEnter?: (index: number, dot: HTMLElement) => void;
  onDotLeave?: () => void;
  children?: ReactNode;
}

/** A dot for each slide, and between them lines that fill as time goes by. */
export function SequenceTimeline(props: SequenceTimelineProps) {
  const { sequence, nameDot, onDotEnter, onDotLeave, children } = props;
  const { max, value, hasEnd, data, fillOf, handleProgressClick } = sequence;
  const text = useMediaText();
  const hint = useId();
  const dots = hasEnd ? max + 1 : max;
  return (
    <div
      // A fieldset is laid out in ways of its own.
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
      role="group"
      aria-describedby={hint}
      aria-label={plainText(data.title) || text('UcaPreview')}
      className={joinClasses(css.dots, 'dot-container')}
    >
      <span id={hint} className="sr-only">
        {text('arrowLabel')}
      </span>
      {Array.from({ length: dots }, (_, index) => {
        const isCurrent = value === index;
        const fill = fillOf(index);
        return (
          // Slides never change places.
          <div key={index} className={joinClasses(css.place, index < dots - 1 && css.long)}>
            <button
              type="button"
              aria-label={nameDot(index, plainText(data.gallery[index]?.title))}
              aria-current={isCurrent}
              className={joinClasses(css.dot, 'dot-v1', index < value && 'completed', isCurrent && 'active')}
              onClick={() => handleProgressClick(index)}
              onFocus={({ currentTarget }) => onDotEnter?.(index, currentTarget)}
              onBlur={onDotLeave}
              onMouseEnter={({ currentTarget }) => onDotEnter?.(index, currentTarget)}
              onMouseLeave={onDotLeave}
            >
              {isCurrent && !hasEnd && index === max - 1 && (
                <Check aria-hidden size={12} strokeWidth={4} className="done-icon" />
              )}
            </button>
            {index < dots - 1 && (
              <div
                role="presentation"
                className={joinClasses(css.lineBox, 'line-container')}
                onClick={(event) => handleProgressClick(index, placeOf(event))}
              >
                <div
                  // A line that begins another phase starts anew.
                  key={`${fill.from} ${fill.to} ${fill.time}`}
                  className={joinClasses(css.line, fill.time > 0 && css.filling, 'line-v1')}
                  style={
                    {
                      '--from': fill.from,
                      '--to': fill.to,
                      '--time': `${fill.time}ms`,
                    } as CSSProperties
                  }
                />
              </div>
            )}
          </div>
        );
      })}
      {children}
    </div>
  );
}

/** As a share of the line, in the direction in which time runs. */
function placeOf({ currentTarget, clientX }: MouseEvent): number {
  const { left, right, width } = currentTarget.getBoundingClientRect();
  const isMirrored = currentTarget.matches(':dir(rtl)');
  return (isMirrored ? right - clientX : clientX - left) / width;
}
