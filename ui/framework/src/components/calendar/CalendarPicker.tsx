import './calendar.css';
import {
  autoUpdate,
  detectOverflow,
  type Middleware,
  offset,
  shift,
  type UseFloatingOptions,
} from '@floating-ui/react';
import { type KeyboardEvent, type MouseEvent, type ReactNode, useRef } from 'react';
import DatePicker, { type DatePickerProps } from 'react-datepicker';
import { useIntl } from 'react-intl';

import { CalendarHeader, type CalendarHeaderForm } from './CalendarHeader.tsx';
import { CalendarLayer } from './CalendarLayer.tsx';
import { registerDatePickerLocales, toCalendarLanguage } from './locales.ts';
import { useText } from './texts/index.ts';

export type CalendarPickerProps = DatePickerProps & { header?: CalendarHeaderForm };

registerDatePickerLocales();

const GAP = 8;
const EDGE = { padding: 10 };

/** Where there is room neither below nor above, a calendar stands beside its field, in which days are typed. */
const beside: Middleware = {
  name: 'beside',
  async fn(state) {
    const { y, rects } = state;
    const { reference: field, floating: calendar } = rects;
    if (y >= field.y + field.height || y + calendar.height <= field.y) return {};
    for (const x of [field.x + field.width + GAP, field.x - calendar.width - GAP]) {
      const { left, right } = await detectOverflow({ ...state, x }, EDGE);
      if (left <= 0 && right <= 0) return { x };
    }
    return {};
  },
};

const SEEN = { opacity: '', pointerEvents: '' };
const UNSEEN = { opacity: '0', pointerEvents: 'none' };

/** While the form around its field is hidden, a calendar would stand in the corner of the window. It keeps the focus. */
const unseenWithField: Middleware = {
  name: 'unseenWithField',
  fn({ elements: { reference, floating } }) {
    const isSeen = !(reference instanceof Element) || reference.checkVisibility();
    Object.assign(floating.style, isSeen ? SEEN : UNSEEN);
    return {};
  },
};

/** The picker keeps 10 px from its field by itself. */
const PLACE = [offset(GAP - 10), shift({ ...EDGE, crossAxis: true }), beside, unseenWithField];

/**
 * A calendar follows its field through the animation of a menu that has only just opened. As long as that lasts, its
 * place counts from the menu, afterwards from the window: where that moves the calendar, it is placed anew.
 */
const POPPER = {
  strategy: 'fixed',
  whileElementsMounted: (field, calendar, place) => {
    const stops = [field, calendar].map((part) =>
      autoUpdate(part, calendar, place, { animationFrame: true }),
    );
    return () => stops.forEach((stop) => stop());
  },
} satisfies UseFloatingOptions;

/** A date field with its calendar, or with `inline` the calendar alone, in the page's language. */
export function CalendarPicker({ header = 'months', calendarClassName = '', ...props }: CalendarPickerProps) {
  const { locale } = useIntl();
  const say = useText();
  const field = useRef<DatePicker>(null);
  const handleKey = (event: KeyboardEvent) => {
    if (!event.defaultPrevented) return;
    // An Escape that has closed the calendar closes nothing around it.
    if (event.key === 'Escape') event.stopPropagation();
    // The picker takes the focus from a day that was typed and confirmed.
    const isTyped = event.key === 'Enter' && event.target instanceof HTMLInputElement;
    if (isTyped) field.current?.sendFocusBackToInput();
  };
  /** Presses between the days leave the keys where they are: around the calendar, Escape would close a dialog. */
  const keepKeys = (event: MouseEvent) => {
    if ((event.target as Element).closest('.velmora-calendar')) event.preventDefault();
  };
  const picker = (
    <DatePicker
      ref={field}
      locale={toCalendarLanguage(locale)}
      dateFormat="P"
      showPopperArrow={false}
      popperPlacement="bottom-start"
      popperProps={POPPER}
      popperModifiers={PLACE}
      popperContainer={CalendarLayer}
      calendarContainer={CalendarFrame}
      chooseDayAriaLabelPrefix={say('choose')}
      disabledDayAriaLabelPrefix={say('notAvailable')}
      monthAriaLabelPrefix={say('month')}
      {...props}
      calendarClassName={`velmora-calendar velmora-calendar-${header} ${calendarClassName}`}
      renderCustomHeader={(head) => <CalendarHeader {...head} form={header} />}
    />
  );
  return props.inline ? (
    picker
  ) : (
    <div role="presentation" style={{ display: 'contents' }} onKeyDown={handleKey} onMouseDown={keepKeys}>
      {picker}
    </div>
  );
}

interface CalendarFrameProps {
  className?: string;
  children?: ReactNode;
  inline?: boolean;
}

function CalendarFrame({ className, children, inline }: CalendarFrameProps) {
  const say = useText();
  return (
    <div
      className={className}
      role={inline ? 'group' : 'dialog'}
      aria-modal={inline ? undefined : true}
      aria-label={say('calendar')}
    >
      {children}
    </div>
  );
}
