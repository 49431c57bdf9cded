import type { ComponentProps } from 'react';

import { joinClasses } from '../place/themes.ts';

import css from './buttons.module.css';

export interface IconButtonProps extends ComponentProps<'button'> {
  /** Sides in pixels. */
  size?: number;
}

/** A round button that holds a glyph. */
export function IconButton({ size = 36, className, style, disabled, ...button }: IconButtonProps) {
  return (
    <button
      type="button"
      {...button}
      disabled={disabled}
      className={joinClasses(css.round, className, disabled && 'disabled')}
      style={{ width: size, height: size, ...style }}
    />
  );
}
