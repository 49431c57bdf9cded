import { CalendarPicker, type CalendarPickerProps } from '@velmora/framework/calendar';
import { Calendar } from 'lucide-react';
import { type SyntheticEvent, useRef } from 'react';

import { useWindowSize } from '../utilities/viewport.ts';

import controls from './controls.module.css';
import css from './ExamDatePicker.module.css';

/** Narrower windows give the calendar all of their room. */
const NARROW = 500;
/** In milliseconds: the picker has given its field the focus back by then. */
const PAUSE = 50;

interface ExamDatePickerProps extends Pick<
  CalendarPickerProps,
  | 'id'
  | 'minDate'
  | 'maxDate'
  | 'excludeDates'
  | 'placeholderText'
  | 'required'
  | 'ariaLabel'
  | 'ariaInvalid'
  | 'startOpen'
> {
  selected: Date | null;
  /** Told of a day, never of an emptied field. */
  onPick: (day: Date) => void;
}

/** The field for the day of an exam. */
export function ExamDatePicker({ onPick, ...props }: ExamDatePickerProps) {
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
        onChange={(day: Date | null) => day && onPick(day)}
      />
    </div>
  );
}
