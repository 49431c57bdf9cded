import type { ComponentProps } from 'react';

import css from './controls.module.css';

interface ButtonProps extends ComponentProps<'button'> {
  /** Switched off, it pales rather than turning grey. */
  isFlat?: boolean;
  /** What it does is under way: it takes no presses, and keeps the focus. */
  isBusy?: boolean;
}

const styledButton = (look: string | undefined) =>
  function StyledButton({ className = '', type = 'button', isFlat, isBusy, ...props }: ButtonProps) {
    return (
      <button
        type={type}
        {...props}
        {...(isBusy && { 'aria-disabled': true, onClick: (event) => event.preventDefault() })}
        data-flat={isFlat || undefined}
        className={`${css.button} ${look} ${className}`}
      />
    );
  };

export const PrimaryButton = styledButton(css.primary);
export const OutlineButton = styledButton(css.outline);
/** Holds an icon alone. */
export const TertiaryButton = styledButton(css.tertiary);

interface InputContainerProps extends ComponentProps<'div'> {
  /** The field draws its own frame and takes the rest of the row. */
  noBorder?: boolean;
  /** Something is still missing here. */
  withError?: boolean;
}

/** The frame of one input. */
export function InputContainer({ noBorder = false, withError = false, ...props }: InputContainerProps) {
  return (
    <div
      {...props}
      data-error={withError || undefined}
      className={`${noBorder ? css.roomForInput : css.inputFrame} ${props.className ?? ''}`}
    />
  );
}

export function Input({ className = '', ...props }: ComponentProps<'input'>) {
  return <input {...props} className={`${css.input} ${className}`} />;
}
