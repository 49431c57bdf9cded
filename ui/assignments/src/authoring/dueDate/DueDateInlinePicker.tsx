import { CalendarPicker } from '@velmora/framework/calendar';
import { dateTimeUtils } from '@velmora/framework/dates';
import { format } from 'date-fns';
import { type Control, type FieldPath, type FieldValues, useController } from 'react-hook-form';
import { makeStyles } from 'tss-react/mui';

import { getEarliestStartDay } from '../../foundation/dates/courseDates.ts';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { FieldReason } from '../fields/FieldReason.tsx';
import { useFieldStyles } from '../fields/fieldStyles.ts';
import type { FieldRules } from '../fields/formFields.tsx';
import { useText } from '../texts/index.ts';
import { useRuleText } from '../texts/ruleTexts.ts';

/** Which days can be picked. */
export interface DueDateBounds {
  /** Today where neither this nor a filter is given. */
  minDate?: Date | null;
  maxDate?: Date | null;
  filterDate?: ((day: Date) => boolean) | null;
  placeholderText?: string;
}

interface DueDateInlinePickerProps extends DueDateBounds {
  /** A storage date, or the empty text. */
  value?: string;
  onChange: (date: string) => void;
  hasError?: boolean;
  /** Why it has an error. */
  errorText?: string;
}

const useStyles = makeStyles({ name: 'DueDateInlinePicker' })({
  root: {
    display: 'flex',
    flexDirection: 'column',
    gap: 16,
    '& .field-box': { width: '100%' },
    '& .velmora-calendar': { width: '100%', boxShadow: 'none' },
  },
});

/** A day, and the open calendar in which it is picked. */
export function DueDateInlinePicker(props: DueDateInlinePickerProps) {
  const { value = '', minDate, maxDate, filterDate, hasError } = props;
  const { classes: field, cx } = useFieldStyles();
  const { classes } = useStyles();
  const say = useText();
  const selected = dateTimeUtils.parseDate(value);
  return (
    <div className={classes.root}>
      <FieldReason reason={props.errorText}>
        {(reasonId) => (
          <div className={cx('field-box', field.box, hasError && field.error)}>
            <input
              readOnly
              className={field.input}
              aria-label={say('dueDateBox')}
              aria-invalid={hasError || undefined}
              aria-describedby={reasonId}
              placeholder={props.placeholderText ?? say('datePlaceholder')}
              value={selected ? format(selected, say('dateFormat')) : ''}
            />
            <LibraryIcon name="CalendarIcon" size={18} className={field.icon} />
          </div>
        )}
      </FieldReason>
      <CalendarPicker
        inline
        header="row"
        selected={selected}
        openToDate={selected ?? minDate ?? undefined}
        minDate={minDate ?? (filterDate ? undefined : getEarliestStartDay())}
        maxDate={maxDate ?? undefined}
        filterDate={filterDate ?? undefined}
        calendarStartDay={0}
        onChange={(day: Date | null) => props.onChange(dateTimeUtils.formatDateToStorage(day))}
      />
    </div>
  );
}

interface DueDateInlinePickerFieldProps<Values extends FieldValues> extends DueDateBounds {
  name: FieldPath<Values>;
  control: Control<Values>;
  rules?: FieldRules<Values>;
}

export function DueDateInlinePickerField<Values extends FieldValues>({
  name,
  control,
  rules,
  ...bounds
}: DueDateInlinePickerFieldProps<Values>) {
  const { field, fieldState } = useController({ name, control, rules });
  return (
    <DueDateInlinePicker
      {...bounds}
      value={field.value}
      onChange={field.onChange}
      hasError={fieldState.invalid}
      errorText={useRuleText()(fieldState.error?.message)}
    />
  );
}
