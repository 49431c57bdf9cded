import CircularProgress from '@mui/material/CircularProgress';
import { type Control, type FieldPath, type FieldValues, useController } from 'react-hook-form';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import type { FieldRules } from './formFields.tsx';

/** The classes of the form around it. */
export type NameFieldClasses = Partial<
  Record<'nameField' | 'nameLabel' | 'nameBox' | 'nameInput' | 'nameError' | 'invalid' | 'muted', string>
>;

interface AssignmentNameFieldProps<Values extends FieldValues> {
  name: FieldPath<Values>;
  control: Control<Values>;
  label: string;
  classes: NameFieldClasses;
  rules?: FieldRules<Values>;
  placeholder?: string;
  id?: string;
  disabled?: boolean;
  isLoading?: boolean;
}

export const NAME_FIELD_ID = 'assignment-form-assignment-name';

export function AssignmentNameField<Values extends FieldValues>(props: AssignmentNameFieldProps<Values>) {
  const { name, control, label, classes, rules, placeholder = '', id = NAME_FIELD_ID } = props;
  const { disabled = false, isLoading = false } = props;
  const { field, fieldState } = useController({ name, control, rules });
  const message = fieldState.error?.message;
  const errorId = `${id}-error`;
  return (
    <div className={classes.nameField}>
      <label htmlFor={id} className={classes.nameLabel}>
        {label}
      </label>
      {message && (
        <div id={errorId} role="alert" className={classes.nameError}>
          <LibraryIcon name="InlineWarningIcon" size={16} />
          {message}
        </div>
      )}
      <div className={classes.nameBox}>
        <input
          {...field}
          id={id}
          value={field.value ?? ''}
          placeholder={placeholder}
          disabled={disabled || isLoading}
          aria-busy={isLoading || undefined}
          aria-invalid={message ? true : undefined}
          aria-describedby={message ? errorId : undefined}
          className={[classes.nameInput, message && classes.invalid].filter(Boolean).join(' ')}
        />
        {isLoading && <CircularProgress aria-hidden size={20} />}
      </div>
    </div>
  );
}

interface ReadonlyAssignmentNameFieldProps {
  classes: NameFieldClasses;
  label: string;
  value: string;
  id: string;
  disabled?: boolean;
  isLoading?: boolean;
}

/** The name while it can't be written: there is no content yet, or its name is being made. */
export function ReadonlyAssignmentNameField(props: ReadonlyAssignmentNameFieldProps) {
  const { classes, label, value, id, disabled = false, isLoading = false } = props;
  return (
    <div className={classes.nameField}>
      <label htmlFor={id} className={classes.nameLabel}>
        {label}
      </label>
      <div className={classes.nameBox}>
        <input
          id={id}
          readOnly
          tabIndex={-1}
          value={value}
          aria-readonly
          aria-busy={isLoading || undefined}
          className={[classes.nameInput, disabled && classes.muted].filter(Boolean).join(' ')}
        />
        {isLoading && <CircularProgress aria-hidden size={20} />}
      </div>
    </div>
  );
}
