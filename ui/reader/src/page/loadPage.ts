import { AS_HTML } from '@velmora/contract';

import { hasArrived } from './arrivedFrames.ts';

/** Slow pictures, or parts of the page that lie on the web, must not keep it from being read. */
const PATIENCE = 1500;
const FONT_PATIENCE = 300;

/** Waits until the frame's page can be shown; fails when there is none, or none that can be read. */
export async function loadPage(frame: HTMLIFrameElement, signal: AbortSignal): Promise<Document> {
  let page = await waitForPage(frame, signal).catch(() => {
    // A change of the network cuts short what is on its way from this machine, too.
    frame.contentWindow?.location.replace(frame.src);
    return waitForPage(frame, signal);
  });
  if (isDamaged(page) && !signal.aborted) {
    // XML is given up at its first slip; read as HTML the page shows all that it holds.
    frame.contentWindow?.location.replace(`${page.URL}${AS_HTML}`);
    page = await waitForPage(frame, signal);
  }
  // The browser would show the code of a gallery's record.
  const isRecord = page.contentType === 'application/json';
  if (isRecord || isDamaged(page)) throw new Error(`The page is damaged: ${frame.src}`);
  await Promise.race([page.fonts.ready, new Promise((resolve) => setTimeout(resolve, FONT_PATIENCE))]);
  return page;
}

async function waitForPage(frame: HTMLIFrameElement, signal: AbortSignal): Promise<Document> {
  await new Promise<void>((resolve) => {
    frame.addEventListener('load', () => resolve(), { once: true, signal });
    const timer = setInterval(() => {
      if (hasArrived(frame) && frame.contentDocument?.readyState !== 'loading') resolve();
    }, PATIENCE);
    signal.addEventListener('abort', () => clearInterval(timer));
    frame.addEventListener('load', () => clearInterval(timer), { once: true });
  });
  // The browser's own error page is none of ours to read.
  const page = frame.contentDocument;
  const navigation = page?.defaultView?.performance.getEntriesByType('navigation')[0];
  const { responseStatus = 200 } = (navigation ?? {}) as Partial<PerformanceNavigationTiming>;
  if (!page || responseStatus >= 400) throw new Error(`The page is missing: ${frame.src}`);
  return page;
}

function isDamaged(page: Document): boolean {
  return page.firstElementChild === null || page.querySelector('parsererror') !== null;
}
