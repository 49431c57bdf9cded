import { type FocusEvent, type KeyboardEvent, type ReactNode, useId, useRef, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { TIME_SEGMENT } from '../../foundation/constants.ts';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { getSyllabusStyles } from '../../foundation/utilities/hosts.ts';
import { useText } from '../texts/index.ts';
import { FieldReason } from './FieldReason.tsx';
import { type FieldClasses, useFieldStyles } from './fieldStyles.ts';
import {
  type Clock,
  completeSegment,
  limitDigits,
  readSegments,
  stepSegment,
  switchPeriod,
  type TimeSegments,
  toTime,
  type TypedSegment,
} from './timeSegments.ts';

export interface SegmentedTimeFieldProps {
  label?: string;
  /** "HH:mm", or the empty text. */
  value: string;
  onChange: (event: { target: { value: string } }) => void;
  /** Only the host "dalvo" gets the library's look. */
  parentApp?: string;
  icons?: { clock?: ReactNode } | null;
  className?: string;
  hasError?: boolean;
  /** Why it has an error. */
  errorText?: string | null;
  hasSuccess?: boolean;
}

type Segment = keyof TimeSegments;

const ORDER: Segment[] = [TIME_SEGMENT.HOUR, TIME_SEGMENT.MINUTE, TIME_SEGMENT.PERIOD];
const STEPS = { ArrowUp: 1, ArrowDown: -1 } as const;
const NO_CLASSES: FieldClasses & { segment?: string } = {};

const useStyles = makeStyles({ name: 'SegmentedTimeField' })({
  segment: {
    width: rem(28),
    padding: '2px 0',
    border: 0,
    borderRadius: 4,
    background: 'none',
    color: 'inherit',
    font: 'inherit',
    textAlign: 'center',
    outline: 'none',
    '&:focus': { background: tokens.amethystLightColor },
  },
});

/** A time by the clock of the page's language, of which each part is typed or stepped through. */
export function SegmentedTimeField(props: SegmentedTimeFieldProps) {
  const { label = '', value, hasError = false, className = '', icons, parentApp = 'dalvo' } = props;
  const { classes: field, cx } = useFieldStyles();
  const { classes: own } = useStyles();
  const classes = getSyllabusStyles(parentApp, { dalvo: () => ({ ...field, ...own }) }, () => NO_CLASSES);
  const say = useText();
  const clock = say('clock') as Clock;
  const labelId = useId();
  const periodId = useId();
  const parts = useRef<Partial<Record<Segment, HTMLElement | null>>>({});

  const [segments, setSegments] = useState(() => readSegments(value, clock));
  const [active, setActive] = useState<Segment | null>(null);
  // What the host has by now; another value of its own is shown once nobody is typing.
  const [known, setKnown] = useState({ value, clock });
  if (!active && (value !== known.value || clock !== known.clock)) {
    setKnown({ value, clock });
    setSegments(readSegments(value, clock));
  }

  const change = (changed: Partial<TimeSegments>) => {
    const next = { ...segments, ...changed };
    setSegments(next);
    const time = toTime(next, clock);
    if (time === null || time === value) return;
    setKnown({ value: time, clock });
    props.onChange({ target: { value: time } });
  };
  const move = (from: Segment, step: number) => parts.current[ORDER[ORDER.indexOf(from) + step]!]?.focus();

  const leave = (segment: Segment, event: FocusEvent) => {
    if (segment !== 'period' && segments[segment]) {
      change({ [segment]: completeSegment(segment, segments[segment], clock) });
    }
    if (!Object.values(parts.current).includes(event.relatedTarget as HTMLElement)) setActive(null);
  };

  const typeKey = (segment: TypedSegment, event: KeyboardEvent<HTMLInputElement>) => {
    const { key, shiftKey, currentTarget: input } = event;
    const isCaretAt = (place: number) => input.selectionStart === place && input.selectionEnd === place;
    if (key === 'ArrowUp' || key === 'ArrowDown') {
      event.preventDefault();
      change({ [segment]: stepSegment(segment, segments[segment], STEPS[key], clock) });
    } else if (key === 'ArrowRight' && !shiftKey && isCaretAt(input.value.length)) {
      event.preventDefault();
      move(segment, 1);
    } else if (key === 'ArrowLeft' && segment === 'minute' && isCaretAt(0)) {
      event.preventDefault();
      move(segment, -1);
    }
  };

  const drawTyped = (segment: TypedSegment, reasonId?: string) => {
    const text = segments[segment];
    return (
      <input
        ref={(input) => void (parts.current[segment] = input)}
        className={classes.segment}
        inputMode="numeric"
        autoComplete="off"
        maxLength={2}
        aria-label={say(segment)}
        aria-invalid={hasError || undefined}
        aria-describedby={reasonId}
        value={active === segment ? text : text.padStart(2, text ? '0' : '-')}
        onFocus={(event) => {
          setActive(segment);
          // The part that was left has just been completed.
          setSegments((now) => ({ ...now, [segment]: text.replace(/^0(?=\d)/, '') }));
          selectSoon(event);
        }}
        onClick={selectSoon}
        onBlur={(event) => leave(segment, event)}
        onChange={(event) => change({ [segment]: limitDigits(segment, event.target.value, clock) })}
        onKeyDown={(event) => typeKey(segment, event)}
      />
    );
  };

  return (
    <div className={cx(classes.root, className)}>
      {label && (
        <span id={labelId} className={cx('field-label', classes.label)}>
          {label}
        </span>
      )}
      <FieldReason reason={props.errorText}>
        {(reasonId) => (
          <fieldset
            aria-labelledby={label ? labelId : undefined}
            className={cx('field-box', classes.box, hasError && classes.error)}
            style={{ margin: 0, padding: '0 8px' }}
          >
            {drawTyped('hour', reasonId)}:{drawTyped('minute', reasonId)}
            {clock === '12' && (
              <button
                ref={(button) => void (parts.current.period = button)}
                type="button"
                className={classes.segment}
                aria-label={say('period')}
                aria-describedby={periodId}
                onFocus={() => setActive('period')}
                onBlur={(event) => leave('period', event)}
                onClick={() => change({ period: switchPeriod(segments.period) })}
                onKeyDown={(event) => {
                  if (event.key in STEPS) {
                    event.preventDefault();
                    change({ period: switchPeriod(segments.period) });
                  } else if (event.key === 'ArrowLeft') {
                    event.preventDefault();
                    move('period', -1);
                  }
                }}
              >
                <span id={periodId}>{segments.period}</span>
              </button>
            )}
            {icons?.clock && (
              <span aria-hidden className={classes.icon}>
                {icons.clock}
              </span>
            )}
          </fieldset>
        )}
      </FieldReason>
    </div>
  );
}

/**
 * Two digits leave no room for a third, so typing replaces them. They are selected once the text without its zero is
 * there, and the browser has placed its caret after a press.
 */
function selectSoon({ currentTarget }: { currentTarget: HTMLInputElement }): void {
  requestAnimationFrame(() => currentTarget.select());
}
