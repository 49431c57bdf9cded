import type { ComponentProps } from 'react';

import { joinClasses } from '../place/themes.ts';
import { pressable } from '../press.ts';

import css from './buttons.module.css';

export interface IconButtonProps extends Omit<ComponentProps<'button'>, 'onPointerDown'> {
  /** Sides in pixels. */
  size?: number;
}

/** A round button that holds a glyph. */
export function IconButton({ size = 36, className, style, disabled, ...props }: IconButtonProps) {
  const { onClick, onKeyDown, ...button } = props;
  const press = pressable<HTMLButtonElement>((event) => onClick?.(event));
  return (
    <button
      type="button"
      {...button}
      {...press}
      onKeyDown={(event) => {
        press.onKeyDown(event);
        onKeyDown?.(event);
      }}
      disabled={disabled}
      className={joinClasses(css.round, className, disabled && 'disabled')}
      style={{ width: size, height: size, ...style }}
    />
  );
}
