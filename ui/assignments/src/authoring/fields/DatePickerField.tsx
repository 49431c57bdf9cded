import { CalendarPicker } from '@velmora/framework/calendar';
import { dateTimeUtils } from '@velmora/framework/dates';
import { parse } from 'date-fns';
import { type ReactNode, type SyntheticEvent, useId } from 'react';

import { getEarliestStartDay } from '../../foundation/dates/courseDates.ts';
import { getSyllabusStyles } from '../../foundation/utilities/hosts.ts';
import { useText } from '../texts/index.ts';
import { FieldReason } from './FieldReason.tsx';
import { type FieldClasses, useFieldStyles } from './fieldStyles.ts';

export interface DatePickerFieldProps {
  label?: string;
  /** A storage date, or the empty text. */
  value: string;
  onChange: (event: { target: { value: string } }) => void;
  /** Whether a typed day counts that can't be picked, so that the form says what is wrong with it: else it vanishes. */
  takesOddDay?: (value: string) => boolean;
  /** Only the host "dalvo" gets the library's look. */
  parentApp: string;
  icons?: { calendar?: ReactNode } | null;
  hasError?: boolean;
  /** Why it has an error. */
  errorText?: string | null;
  hasSuccess?: boolean;
  className?: string;
  /** Today where the host names no day. */
  minDate?: Date | null;
  maxDate?: Date | null;
  filterDate?: ((day: Date) => boolean) | null;
  placeholderText?: string;
  dateFormat?: string;
}

const FORM_CLASS = /\b(assignment|quick-schedule)-form-date-field\b/;
const bare = (): FieldClasses => ({});

/** A day that is typed or picked. */
export function DatePickerField(props: DatePickerFieldProps) {
  const { label, value, minDate, maxDate, filterDate, icons, hasError = false, className = '' } = props;
  const { classes: own, cx } = useFieldStyles();
  const classes = getSyllabusStyles(props.parentApp, { dalvo: (): FieldClasses => own }, bare);
  const say = useText();
  const id = useId();
  if (!label) return null;

  const selected = dateTimeUtils.parseDate(value);
  const dateFormat = props.dateFormat || 'MM/dd/yy';
  const readTyped = (event?: SyntheticEvent) => {
    const text = event?.target instanceof HTMLInputElement ? event.target.value : '';
    const day = text.length === dateFormat.length ? parse(text, dateFormat, new Date()) : null;
    const typed = dateTimeUtils.formatDateToStorage(day);
    if (typed && props.takesOddDay?.(typed)) props.onChange({ target: { value: typed } });
  };
  return (
    <div className={cx(classes.root, className)}>
      <label htmlFor={id} className={classes.label}>
        {label}
      </label>
      <FieldReason reason={props.errorText}>
        {(reasonId) => (
          <div className={cx('field-box', classes.box, hasError && classes.error)}>
            <CalendarPicker
              id={id}
              header={FORM_CLASS.test(className) ? 'wide' : 'row'}
              className={classes.input}
              autoComplete="off"
              ariaInvalid={hasError ? 'true' : undefined}
              ariaDescribedBy={reasonId}
              selected={selected}
              openToDate={selected ?? minDate ?? undefined}
              onChangeRaw={readTyped}
              onChange={(day: Date | null) =>
                props.onChange({ target: { value: dateTimeUtils.formatDateToStorage(day) } })
              }
              minDate={minDate ?? getEarliestStartDay()}
              maxDate={maxDate ?? undefined}
              filterDate={filterDate ?? undefined}
              calendarStartDay={0}
              placeholderText={props.placeholderText || 'DD/MM/YY'}
              dateFormat={dateFormat}
            />
            {icons?.calendar && (
              <button type="button" tabIndex={-1} aria-label={say('calendarIcon')} className={classes.icon}>
                {icons.calendar}
              </button>
            )}
          </div>
        )}
      </FieldReason>
    </div>
  );
}
