import type { ReactNode } from 'react';

import css from './pieces.module.css';

interface SrOnlyTextProps {
  id?: string;
  /** Only elements that refer to it read it out. */
  isHidden?: boolean;
  children: ReactNode;
}

export function SrOnlyText({ id, isHidden = false, children }: SrOnlyTextProps) {
  return (
    <span id={id} aria-hidden={isHidden} className={css.readOut}>
      {children}
    </span>
  );
}
