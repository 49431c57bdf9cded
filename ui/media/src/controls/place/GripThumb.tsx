import { SliderThumb } from '@mui/material/Slider';
import type { ComponentProps } from 'react';

import { joinClasses } from './themes.ts';

import css from './slider.module.css';

export type ThumbProps = ComponentProps<'span'>;

interface GripThumbProps extends ThumbProps {
  name: string;
  /** Classes of each line. */
  lines: readonly string[];
}

/** The platform's thumb with lines to take it by. */
export function GripThumb({ name, lines, children, className, ...thumb }: GripThumbProps) {
  return (
    <SliderThumb {...thumb} className={joinClasses(className, css.grip, name)}>
      {lines.map((line, index) => (
        // They never change.
        <span key={index} className={joinClasses('scrub-bar', line)} />
      ))}
      {children}
    </SliderThumb>
  );
}
