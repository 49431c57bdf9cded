import { useEffect } from 'react';

import { handleKeyup, handlehover, markWholePage } from './focusMarks.ts';
import { rememberFocus } from './focusPage.ts';
import type { PageToolProps } from './pageToolProps.ts';

/** Shows and remembers where the keys are in a page, and tells its media whether they or the pointer are in use. */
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
    markWholePage(document, signal);
    rememberFocus(document, signal);
    return () => listeners.abort();
  }, [document]);
  return null;
}
