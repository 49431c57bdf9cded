import { toRunningAddress } from '@velmora/framework/connection';
import { useEffect, useRef } from 'react';

import type { PageToolProps } from './pageToolProps.ts';

/**
 * Starts what is embedded in a page when that comes to the screen, and ends it when the page is left. Pages wait
 * loaded, and a film or a game that plays unseen would be heard.
 */
export function Widgets({ page: { document }, isShown }: PageToolProps) {
  const hasWaited = useRef(false);
  useEffect(() => {
    for (const { element, view, address } of findWidgets(document)) {
      const { origin, pathname } = new URL(address);
      const isOwn = origin === location.origin;
      // Without the star the right to fill the screen is lost on the way to the widget's own host.
      if (isOwn && element.allow)
        element.allow = element.allow.replace(/\bfullscreen(?=\s*(;|$))/, 'fullscreen *');
      // The text around a drawing has its place by the size of that.
      if (!isShown && pathname.endsWith('.svg')) continue;
      // A new `src` would add a step to the window's history.
      if (!isShown) view.location.replace('about:blank');
      else if (isOwn) view.location.replace(toRunningAddress(address));
      // What comes from the web has begun with a page that is shown at once.
      else if (hasWaited.current) view.location.replace(address);
    }
    hasWaited.current = !isShown;
  }, [document, isShown]);
  return null;
}

function findWidgets(page: Document) {
  return [...page.querySelectorAll<HTMLIFrameElement>('iframe[src], object[data]')].flatMap((element) => {
    const { src, data } = element as Partial<HTMLIFrameElement & HTMLObjectElement>;
    const address = src ?? data ?? '';
    const view = element.contentWindow;
    return view && /^https?:/.test(address) && URL.canParse(address) ? { element, view, address } : [];
  });
}
