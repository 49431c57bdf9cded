import { Fragment, type ReactNode } from 'react';

import { PillButton } from '../../foundation/blocks/PillButton.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { useFormStyles } from './formStyles.ts';

/** One button of the row below a form. */
export interface FormAction<Values extends unknown[]> {
  id?: string;
  /** "custom" draws `element` as it is. */
  type?: 'button' | 'custom';
  text?: string;
  iconName?: string;
  variant?: 'finish' | 'saveAndAdd' | 'cancel' | 'save';
  /** A button without one isn't drawn. */
  callback?: ((...values: Values) => void) | null;
  disabled?: boolean;
  /** False for a button that also works while something is wrong. */
  disableOnInvalid?: boolean;
  element?: ReactNode;
}

interface FormActionsProps<Values extends unknown[]> {
  actions: readonly FormAction<Values>[];
  isInvalid?: boolean;
  getValues: () => Values;
}

export function FormActions<Values extends unknown[]>(props: FormActionsProps<Values>) {
  const { actions, isInvalid = false, getValues } = props;
  const { classes } = useFormStyles();
  if (actions.length === 0) return null;
  return (
    <div className={classes.actions}>
      {actions.map((action, position) => {
        const { id, text, iconName, variant, callback, disabled = false, disableOnInvalid = true } = action;
        const key = id ?? text ?? position;
        if (action.type === 'custom' && action.element)
          return <Fragment key={key}>{action.element}</Fragment>;
        if (!callback) return null;
        return (
          <PillButton
            key={key}
            type="button"
            look={variant === 'save' || variant === 'saveAndAdd' ? 'filled' : 'outlined'}
            className={classes.action}
            startIcon={text && iconName ? <LibraryIcon name={iconName} size={20} /> : undefined}
            disabled={disabled || (isInvalid && disableOnInvalid && variant !== 'cancel')}
            onClick={() => callback(...getValues())}
          >
            {text}
          </PillButton>
        );
      })}
    </div>
  );
}
