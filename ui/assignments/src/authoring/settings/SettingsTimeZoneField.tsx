import type { TimeZoneOption } from '@velmora/framework/dates';
import { type Control, type FieldPath, type FieldValues, useController } from 'react-hook-form';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import type { FieldRules } from '../fields/formFields.tsx';
import { TimeZoneSelect } from '../fields/TimeZoneSelect.tsx';

interface SettingsTimeZoneFieldProps<Values extends FieldValues> {
  name: FieldPath<Values>;
  control: Control<Values>;
  label: string;
  rules?: FieldRules<Values>;
  options?: readonly TimeZoneOption[];
  onChange?: ((zone: string) => void) | null;
}

export function SettingsTimeZoneField<Values extends FieldValues>(props: SettingsTimeZoneFieldProps<Values>) {
  const { name, control, label, rules, options = [], onChange } = props;
  const { field } = useController({ name, control, rules });
  return (
    <TimeZoneSelect
      className="quick-schedule-form-timezone-field"
      label={label}
      value={field.value ?? ''}
      options={options}
      icons={{
        timeZone: (
          <LibraryIcon name="DropdownCaretDownIcon" viewBox="5 8 14 8" style={{ width: 10, height: 6 }} />
        ),
      }}
      onChange={(zone) => {
        field.onChange(zone);
        onChange?.(zone);
      }}
    />
  );
}
