import Checkbox from '@mui/material/Checkbox';
import MenuItem from '@mui/material/MenuItem';
import Select from '@mui/material/Select';
import { useId } from 'react';
import { type Control, type FieldPath, type FieldValues, useController } from 'react-hook-form';
import { makeStyles } from 'tss-react/mui';

import { rem, tokens } from '../../../foundation/styles/tokens.ts';
import { useFieldStyles } from '../../fields/fieldStyles.ts';

export interface DayOfWeek {
  /** One of `WEEKDAY_INDEX`. */
  key: string;
  label: string;
}

interface QuickScheduleDueDaysFieldProps<Values extends FieldValues> {
  name: FieldPath<Values>;
  control: Control<Values>;
  id: string;
  label?: string;
  helperText?: string;
  placeholder?: string;
  daysOfWeek?: readonly DayOfWeek[];
  requiredErrorMessage?: string;
  onChange?: ((days: string[]) => void) | null;
}

const useStyles = makeStyles({ name: 'QuickScheduleDueDaysField' })({
  select: {
    width: '100%',
    minHeight: rem(48),
    borderRadius: 8,
    background: tokens.cardBgColor,
    fontSize: tokens.fontSize16,
    '& .MuiSelect-select.MuiSelect-select': { padding: '8px 40px 8px 12px', whiteSpace: 'normal' },
  },
  placeholder: { color: tokens.mutedTextColor },
  paper: { background: tokens.cardBgColor, color: tokens.color_text_primary },
  hint: { margin: '4px 0 0', color: tokens.mutedTextColor, fontSize: tokens.fontSize14 },
  fault: { color: tokens.swatchDanger },
});

/** On which weekdays assignments are due. */
export function QuickScheduleDueDaysField<Values extends FieldValues>({
  name,
  control,
  id,
  label = '',
  helperText = '',
  placeholder = 'Choose',
  daysOfWeek = [],
  requiredErrorMessage = '',
  onChange,
}: QuickScheduleDueDaysFieldProps<Values>) {
  const { classes: field, cx } = useFieldStyles();
  const { classes } = useStyles();
  const hintId = useId();
  const rules = { validate: (days: readonly string[]) => days.length > 0 || requiredErrorMessage };
  const { field: bound, fieldState } = useController({ name, control, rules });
  const days: readonly string[] = bound.value;
  const chosen = daysOfWeek.filter(({ key }) => days.includes(key));
  const hint = fieldState.error?.message || helperText;
  return (
    <div className={cx(field.root, 'quick-schedule-form-days-field')}>
      <span id={`${id}-label`} className={cx('field-label', field.label)}>
        {label}
      </span>
      <Select
        multiple
        displayEmpty
        id={id}
        labelId={`${id}-label`}
        className={classes.select}
        error={fieldState.invalid}
        value={chosen.map(({ key }) => key)}
        onChange={({ target }) => {
          const picked = [target.value].flat();
          bound.onChange(picked);
          onChange?.(picked);
        }}
        onBlur={bound.onBlur}
        inputRef={bound.ref}
        renderValue={() =>
          chosen.map((day) => day.label).join(', ') || (
            <span className={classes.placeholder}>{placeholder}</span>
          )
        }
        SelectDisplayProps={{ 'aria-describedby': hint ? hintId : undefined }}
        MenuProps={{ slotProps: { paper: { className: classes.paper } } }}
      >
        {daysOfWeek.map(({ key, label: day }) => (
          <MenuItem key={key} value={key}>
            <Checkbox
              checked={days.includes(key)}
              tabIndex={-1}
              slotProps={{ input: { 'aria-hidden': true, tabIndex: -1 } }}
            />
            {day}
          </MenuItem>
        ))}
      </Select>
      {hint && (
        <p id={hintId} className={cx(classes.hint, fieldState.invalid && classes.fault)}>
          {hint}
        </p>
      )}
    </div>
  );
}
