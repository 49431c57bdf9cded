import { dateTimeUtils, type TimeZoneOption } from '@velmora/framework/dates';
import {
  type Control,
  type FieldPath,
  type FieldValues,
  useController,
  type UseControllerProps,
} from 'react-hook-form';

import { TIME_ZONE_FIELD_CLASS } from '../../foundation/constants.ts';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { useText } from '../texts/index.ts';
import { useRuleText } from '../texts/ruleTexts.ts';
import { DatePickerField } from './DatePickerField.tsx';
import { SegmentedTimeField } from './SegmentedTimeField.tsx';
import { TimeZoneSelect } from './TimeZoneSelect.tsx';

export type FieldRules<Values extends FieldValues> = UseControllerProps<Values>['rules'];

interface FormFieldProps<Values extends FieldValues> {
  name: FieldPath<Values>;
  control: Control<Values>;
  label: string;
  rules?: FieldRules<Values>;
}

interface FormDateFieldProps<Values extends FieldValues> extends FormFieldProps<Values> {
  filterDate?: ((day: Date) => boolean) | null;
}

export function FormDateField<Values extends FieldValues>(props: FormDateFieldProps<Values>) {
  const { name, control, label, rules, filterDate = null } = props;
  const { field, fieldState } = useController({ name, control, rules });
  const say = useText();
  return (
    <DatePickerField
      className="assignment-form-date-field"
      parentApp="dalvo"
      label={label}
      value={field.value ?? ''}
      onChange={field.onChange}
      // The form says that it has passed.
      takesOddDay={(day) => day < dateTimeUtils.formatDateToStorage(new Date())}
      icons={{ calendar: <LibraryIcon name="CalendarIcon" size={18} /> }}
      hasError={fieldState.invalid}
      errorText={useRuleText()(fieldState.error?.message)}
      placeholderText={say('datePlaceholder')}
      dateFormat={say('dateFormat')}
      filterDate={filterDate}
    />
  );
}

interface FormTimeFieldProps<Values extends FieldValues> extends FormFieldProps<Values> {
  onAfterChange?: ((time: string) => void) | null;
}

export function FormTimeField<Values extends FieldValues>(props: FormTimeFieldProps<Values>) {
  const { name, control, label, rules, onAfterChange } = props;
  const { field, fieldState } = useController({ name, control, rules });
  return (
    <SegmentedTimeField
      className="assignment-form-time-field"
      parentApp="dalvo"
      label={label}
      value={field.value ?? ''}
      onChange={(event) => {
        field.onChange(event);
        onAfterChange?.(event.target.value);
      }}
      icons={{ clock: <LibraryIcon name="ClockIcon" size={18} /> }}
      hasError={fieldState.invalid}
      errorText={useRuleText()(fieldState.error?.message)}
    />
  );
}

interface FormTimeZoneSelectProps<Values extends FieldValues> extends FormFieldProps<Values> {
  options?: readonly TimeZoneOption[];
  onChange?: ((zone: string) => void) | null;
}

export function FormTimeZoneSelect<Values extends FieldValues>(props: FormTimeZoneSelectProps<Values>) {
  const { name, control, label, rules, options = [], onChange } = props;
  const { field } = useController({ name, control, rules });
  return (
    <TimeZoneSelect
      className={TIME_ZONE_FIELD_CLASS}
      label={label}
      value={field.value ?? ''}
      options={options}
      icons={{ timeZone: <LibraryIcon name="TimeZoneIcon" size={18} /> }}
      onChange={(zone) => {
        field.onChange(zone);
        onChange?.(zone);
      }}
    />
  );
}
