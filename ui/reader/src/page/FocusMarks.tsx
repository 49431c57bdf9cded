import { useEffect } from 'react';

import { handleKeyup, handlehover } from './focusMarks.ts';
import type { PageToolProps } from './pageTools.table.tsx';

/** Keeps the page's media told of whether the keys or the pointer are in use. */
export function FocusMarks({ page: { document } }: PageToolProps) {
  useEffect(() => {
    const listeners = new AbortController();
    const { signal } = listeners;
    document.addEventListener(
      'keyup',
      () => {
        handleKeyup(document);
        // A pointer that moves on has nothing to take away.
        document.addEventListener('mousemove', () => handlehover(document), { signal, once: true });
      },
      { signal },
    );
    return () => listeners.abort();
  }, [document]);
  return null;
}
