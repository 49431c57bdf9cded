import { type KeyboardEvent, useRef } from 'react';

import { findItems, moveFocus } from './moveFocus.ts';

/** Walks a long list with the arrow keys; Up at its first entry leads to `above`. */
export function useListKeys(above?: () => void) {
  const list = useRef<HTMLDivElement>(null);
  return {
    list,
    enter: () => findItems(list.current)[0]?.focus(),
    onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
      const isAtTop = findItems(list.current)[0]?.contains(event.target as Node);
      if (!above || !isAtTop || event.key !== 'ArrowUp') {
        moveFocus(event);
        return;
      }
      event.preventDefault();
      above();
    },
  };
}
