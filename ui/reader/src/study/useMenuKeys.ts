import { eventBus } from '@velmora/framework/bus';
import { useEffect } from 'react';

import type { OpenPage } from '../book/bookSession.ts';
import { PAGES_ID } from '../page/focusPage.ts';

/** Leads the keys from the text into the open menu, which stands elsewhere in the document: Tab enters, Escape closes. */
export function useMenuKeys(pages: readonly OpenPage[]): void {
  useEffect(() => {
    const listeners = new AbortController();
    const { signal } = listeners;
    const steer = (event: KeyboardEvent) => {
      const menu = document.querySelector('#content-selector-popover, #selection-menu-list');
      const isElsewhere = (event.target as Element).closest?.('input, textarea, [role="dialog"]');
      if (!menu || isElsewhere || menu.contains(event.target as Node)) return;
      if (event.key.startsWith('Arrow') && !event.shiftKey) {
        // The selection ends, and the key goes on through the text.
        eventBus.publish('page-click-castrel-viewer');
        return;
      }
      if (event.key === 'Tab') {
        // In the bars and panels it goes on through them.
        const isInText = event.view !== window || (event.target as Element).closest?.(`#${PAGES_ID}`);
        if (!isInText) return;
        menu.querySelector<HTMLElement>('input:enabled, button:enabled')?.focus();
      } else if (event.key === 'Escape') eventBus.publish('page-click-castrel-viewer');
      else return;
      event.preventDefault();
      event.stopPropagation();
    };
    // Before the page, which has uses of its own for these keys.
    for (const view of [window, ...pages.map(({ document: { defaultView } }) => defaultView)]) {
      // A page that is being replaced has none.
      view?.addEventListener('keydown', steer, { capture: true, signal });
    }
    return () => listeners.abort();
  }, [pages]);
}
