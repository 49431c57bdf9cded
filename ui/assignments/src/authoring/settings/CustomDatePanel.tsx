import { CalendarPicker } from '@velmora/framework/calendar';
import { dateTimeUtils } from '@velmora/framework/dates';
import { type ComponentPropsWithRef, type KeyboardEvent, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { PillButton } from '../../foundation/blocks/PillButton.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { useText } from '../texts/index.ts';
import { formatCustomDateInput, parseTypedCustomDate, toTypedCustomDate } from './customDates.ts';

export interface CustomDateTexts {
  customDateApplyLabel?: string;
  customDatePlaceholder?: string;
}

interface CustomDatePanelProps {
  /** The storage date with which it begins. */
  value: string;
  earliest: Date;
  disabled: boolean;
  textInfo: CustomDateTexts;
  onApply: (date: string) => void;
}

const useStyles = makeStyles({ name: 'CustomDatePanel' })({
  panel: { display: 'grid', gap: 12, padding: '4px 16px 16px' },
  row: {
    display: 'flex',
    alignItems: 'stretch',
    height: rem(48),
    border: `1px solid ${tokens.disabledInputBoxColor}`,
    borderRadius: 8,
    '&:focus-within': { outline: `2px solid ${tokens.secondaryButtonFocusColor}`, outlineOffset: 1 },
    '& .react-datepicker-wrapper, & .react-datepicker__input-container': { height: '100%' },
  },
  invalid: { borderColor: tokens.swatchDanger },
  input: {
    flex: 1,
    minWidth: 0,
    padding: '0 12px',
    border: 0,
    background: 'none',
    color: 'inherit',
    font: 'inherit',
    outline: 'none',
    '&::placeholder': { color: tokens.mutedTextColor, opacity: 1 },
  },
  trigger: {
    display: 'grid',
    placeItems: 'center',
    width: rem(48),
    height: '100%',
    padding: 0,
    border: 0,
    borderInlineStart: `1px solid ${tokens.disabledInputBoxColor}`,
    background: 'none',
    color: tokens.navyColor,
    cursor: 'pointer',
    '&:focus-visible': { background: tokens.amethystLightColor, outline: 'none' },
  },
  apply: { justifySelf: 'center', minWidth: rem(120), minHeight: rem(40) },
});

/** A day of one's own, typed or picked; it counts once it is applied. */
export function CustomDatePanel({ value, earliest, disabled, textInfo, onApply }: CustomDatePanelProps) {
  const { classes, cx } = useStyles();
  const say = useText();
  const form = say('dateFormat');
  const { customDateApplyLabel = 'Apply', customDatePlaceholder = say('datePlaceholder') } = textInfo;
  const [text, setText] = useState(() => toTypedCustomDate(value, form));
  const pending = parseTypedCustomDate(text, earliest, form);
  const isInvalid = text !== '' && !pending;

  const type = (typed: string) => {
    // Who takes back a sign that came by itself takes back its digit, or it would come again.
    const isSignGone = /\D$/.test(text) && typed === text.slice(0, -1);
    setText(formatCustomDateInput(isSignGone ? typed.slice(0, -1) : typed, form));
  };
  // The keys that move through the entries of the menu write here.
  const keepKeys = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' && event.key !== 'Tab') event.stopPropagation();
    if (event.key !== 'Enter' || !pending) return;
    // The same press would open the menu again, which gives the focus back to its button.
    event.preventDefault();
    onApply(pending);
  };
  return (
    <div className={classes.panel}>
      <div className={cx(classes.row, isInvalid && classes.invalid)}>
        <input
          // Whoever wants a day of their own begins to write it.
          ref={focusOnce}
          className={classes.input}
          inputMode="numeric"
          autoComplete="off"
          maxLength={10}
          placeholder={customDatePlaceholder}
          aria-label={customDatePlaceholder}
          aria-invalid={isInvalid || undefined}
          value={text}
          onChange={(event) => type(event.target.value)}
          onKeyDown={keepKeys}
        />
        <CalendarPicker
          preventOpenOnFocus
          popperPlacement="bottom-end"
          calendarStartDay={0}
          disabled={disabled}
          selected={dateTimeUtils.parseDate(pending)}
          minDate={earliest}
          onChange={(day: Date | null) =>
            setText(toTypedCustomDate(dateTimeUtils.formatDateToStorage(day), form))
          }
          customInput={<CalendarIconTrigger className={classes.trigger} aria-label={say('openCalendar')} />}
        />
      </div>
      <PillButton
        type="button"
        className={classes.apply}
        disabled={disabled || !pending}
        onClick={() => pending && onApply(pending)}
      >
        {customDateApplyLabel}
      </PillButton>
    </div>
  );
}

/** The picker gives it what it gives to a date field, of which a button needs the presses and keys. */
function CalendarIconTrigger({
  ref,
  className,
  onClick,
  onKeyDown,
  disabled,
  'aria-label': label,
}: ComponentPropsWithRef<'button'>) {
  return (
    <button
      ref={ref}
      type="button"
      className={className}
      disabled={disabled}
      aria-label={label}
      onClick={onClick}
      onKeyDown={onKeyDown}
    >
      <LibraryIcon name="CalendarIcon" size={18} />
    </button>
  );
}

function focusOnce(input: HTMLInputElement | null): void {
  input?.focus();
}
