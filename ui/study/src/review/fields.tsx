import { CircleAlert, CircleCheck } from 'lucide-react';
import type { ComponentProps, CSSProperties, ReactNode } from 'react';

import css from './review.module.css';

interface FieldItemProps extends ComponentProps<'div'> {
  withError?: boolean;
  spaceBetween?: boolean;
}

/** A row of the review. */
export function FieldItem({ withError, spaceBetween, className = '', ...props }: FieldItemProps) {
  return (
    <div
      {...props}
      data-error={withError || undefined}
      data-spread={spaceBetween || undefined}
      className={`fieldItem ${css.fieldItem} ${className}`}
    />
  );
}

interface FieldLabelProps extends ComponentProps<'div'> {
  withError?: boolean;
}

/** What a row is about, with a mark that says whether something is missing. */
export function FieldLabel({ withError = false, children, ...props }: FieldLabelProps) {
  const Icon = withError ? CircleAlert : CircleCheck;
  return (
    <div {...props} data-error={withError || undefined} className={css.fieldLabel}>
      <Icon aria-hidden />
      {children}
    </div>
  );
}

export function ErrorMessage({ children, style }: { children: ReactNode; style?: CSSProperties }) {
  return (
    <p className={css.errorMessage} style={style}>
      <CircleAlert aria-hidden size={20} />
      <span>{children}</span>
    </p>
  );
}
