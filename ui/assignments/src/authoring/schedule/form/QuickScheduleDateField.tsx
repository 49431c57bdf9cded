import { dateTimeUtils } from '@velmora/framework/dates';
import { type Control, type FieldPath, type FieldValues, useController } from 'react-hook-form';

import { parseLocalDay } from '../../../foundation/dates/days.ts';
import { LibraryIcon } from '../../../foundation/icons/LibraryIcon.tsx';
import { DatePickerField, type DatePickerFieldProps } from '../../fields/DatePickerField.tsx';
import type { FieldRules } from '../../fields/formFields.tsx';
import { useText } from '../../texts/index.ts';
import { useRuleText } from '../../texts/ruleTexts.ts';

/** Told of the text of a day, of the day, and of what the form keeps of it. */
export type DateChange = (text: string, day: Date | null, stored: string) => void;

interface QuickScheduleDateFieldProps<Values extends FieldValues> {
  name: FieldPath<Values>;
  control: Control<Values>;
  label: string;
  rules?: FieldRules<Values>;
  minDate?: Date | null;
  maxDate?: Date | null;
  takesOddDay?: DatePickerFieldProps['takesOddDay'];
  placeholderText?: string;
  parentApp: string;
  /** What the form keeps of a picked day. */
  toIso: (day: Date | null, current: string) => string;
  onDateChange?: DateChange | null;
}

/** A day of the schedule's form, which may keep it as a timestamp. */
export function QuickScheduleDateField<Values extends FieldValues>({
  name,
  control,
  rules,
  toIso,
  onDateChange,
  ...props
}: QuickScheduleDateFieldProps<Values>) {
  const { field, fieldState } = useController({ name, control, rules });
  const say = useText();
  const toRuleText = useRuleText();
  const change = (text: string) => {
    const day = dateTimeUtils.parseDate(text);
    const stored = text ? toIso(day, field.value) : '';
    field.onChange(stored);
    onDateChange?.(text, day, stored);
  };
  return (
    <DatePickerField
      {...props}
      className="quick-schedule-form-date-field"
      dateFormat={say('dateFormat')}
      icons={{ calendar: <LibraryIcon name="CalendarIcon" size={18} /> }}
      value={dateTimeUtils.formatDateToStorage(parseLocalDay(field.value))}
      onChange={({ target }) => change(target.value)}
      hasError={fieldState.invalid}
      errorText={toRuleText(fieldState.error?.message)}
    />
  );
}
