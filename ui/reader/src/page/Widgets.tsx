import { toRunningAddress } from '@velmora/framework/connection';
import { useEffect, useRef } from 'react';

import type { PageToolProps } from './pageTools.table.tsx';

/**
 * Starts what is embedded in a page when that comes to the screen, and ends it when the page is left. Pages wait
 * loaded, and a film or a game that plays unseen would be heard.
 */
export function Widgets({ page: { document }, isShown }: PageToolProps) {
  const wasLeft = useRef(false);
  useEffect(() => {
    if (!isShown) return undefined;
    const widgets = [...document.querySelectorAll<HTMLIFrameElement>('iframe[src], object[data]')].flatMap(
      (element) => {
        const { src, data } = element as Partial<HTMLIFrameElement & HTMLObjectElement>;
        const address = src ?? data ?? '';
        const view = element.contentWindow;
        return view && /^https?:/.test(address) ? { element, view, address } : [];
      },
    );
    for (const { element, view, address } of widgets) {
      if (new URL(address).origin !== location.origin) {
        // Loaded with its page, and emptied when that was left.
        if (wasLeft.current) view.location.replace(address);
        continue;
      }
      // Without the star the right to fill the screen is lost on the way to the widget's own host.
      if (element.allow) element.allow = element.allow.replace(/\bfullscreen(?=\s*(;|$))/, 'fullscreen *');
      view.location.replace(toRunningAddress(address));
    }
    return () => {
      wasLeft.current = true;
      // A new `src` would add a step to the window's history.
      for (const { view } of widgets) view.location.replace('about:blank');
    };
  }, [document, isShown]);
  return null;
}
