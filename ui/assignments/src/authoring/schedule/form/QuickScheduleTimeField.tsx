import { type Control, type FieldPath, type FieldValues, useController } from 'react-hook-form';

import { LibraryIcon } from '../../../foundation/icons/LibraryIcon.tsx';
import type { FieldRules } from '../../fields/formFields.tsx';
import { SegmentedTimeField } from '../../fields/SegmentedTimeField.tsx';

interface QuickScheduleTimeFieldProps<Values extends FieldValues> {
  name: FieldPath<Values>;
  control: Control<Values>;
  label: string;
  rules?: FieldRules<Values>;
  parentApp: string;
  onChange?: ((time: string) => void) | null;
}

export function QuickScheduleTimeField<Values extends FieldValues>({
  name,
  control,
  rules,
  onChange,
  ...props
}: QuickScheduleTimeFieldProps<Values>) {
  const { field, fieldState } = useController({ name, control, rules });
  return (
    <SegmentedTimeField
      {...props}
      className="quick-schedule-form-time-field"
      icons={{ clock: <LibraryIcon name="ClockIcon" size={18} /> }}
      value={field.value}
      onChange={({ target }) => {
        field.onChange(target.value);
        onChange?.(target.value);
      }}
      hasError={fieldState.invalid}
      errorText={fieldState.error?.message}
    />
  );
}
