import { CalendarPicker, type CalendarPickerProps } from '@velmora/framework/calendar';
import { isSameDay, isWithinInterval, setYear } from 'date-fns';
import { Calendar } from 'lucide-react';
import { type SyntheticEvent, useRef } from 'react';

import { useWindowSize } from '../utilities/viewport.ts';

import controls from './controls.module.css';
import css from './ExamDatePicker.module.css';

/** Narrower windows give the calendar all of their room. */
const NARROW = 500;
/**
 * In milliseconds: the picker has given its field the focus back by then, and nobody looks any more for a place for the
 * keys, which were on a day of the calendar that has closed.
 */
const PAUSE = 150;

interface ExamDatePickerProps extends Pick<
  CalendarPickerProps,
  'id' | 'placeholderText' | 'required' | 'ariaLabel' | 'ariaInvalid' | 'startOpen'
> {
  selected: Date | null;
  minDate: Date;
  maxDate: Date;
  excludeDates: Date[];
  /** Told of a day, never of an emptied field. */
  onPick: (day: Date) => void;
}

/**
 * Whoever types "2/3/27" means this century, but the picker reads a year of the first one. "20" may be the beginning of a
 * longer year.
 */
function toThisCentury(day: Date): Date {
  const year = day.getFullYear();
  return year > 20 && year < 100 ? setYear(day, 2000 + year) : day;
}

/** The field for the day of an exam. */
export function ExamDatePicker({ onPick, minDate, maxDate, ...props }: ExamDatePickerProps) {
  const isNarrow = useWindowSize().width < NARROW;
  const frame = useRef<HTMLDivElement>(null);

  const focusDay = () => {
    if (!isNarrow) return;
    setTimeout(() => {
      const days = ['selected', 'today'].map((kind) => `.react-datepicker__day--${kind}`);
      const cells = days.map((selector) => document.querySelector<HTMLElement>(selector));
      cells.find(Boolean)?.focus();
    }, PAUSE);
  };
  /** Who picks by keys goes on from the field. */
  const leaveField = (_day: unknown, event?: SyntheticEvent) => {
    if (event?.type === 'click') setTimeout(() => frame.current?.querySelector('input')?.blur(), PAUSE);
  };

  const isFree = (day: Date) =>
    isWithinInterval(day, { start: minDate, end: maxDate }) &&
    !props.excludeDates.some((taken) => isSameDay(taken, day));

  return (
    <div ref={frame} className={css.picker}>
      <CalendarPicker
        className={controls.input}
        popperPlacement="bottom-end"
        showIcon
        toggleCalendarOnIconClick
        icon={<Calendar aria-hidden />}
        withPortal={isNarrow}
        autoComplete="off"
        onCalendarOpen={focusDay}
        onSelect={leaveField}
        {...props}
        filterDate={(day) => isFree(toThisCentury(day))}
        onChange={(day: Date | null) => day && onPick(toThisCentury(day))}
      />
    </div>
  );
}
