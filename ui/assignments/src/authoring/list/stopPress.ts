import type { MouseEvent } from 'react';

/** Keeps a press on something in a row from being one on the row. */
export function stopPress(action?: () => void): (event: MouseEvent) => void {
  return (event) => {
    event.preventDefault();
    event.stopPropagation();
    action?.();
  };
}
