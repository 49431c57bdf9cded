import { CROSS_ORIGIN_PATTERNS, liftSameOriginPolicy, type PausedRequest } from './crossOrigin.ts';
import type { ShellWindow } from './shellWindow.ts';

/** Lets the page of a trusted window read the servers' answers, and keeps everybody else from leading it away. */
export function followRequests(
  window: ShellWindow,
  origin: string,
  onLeavingRefused: (address: string) => void,
): void {
  const { session } = window;
  const isLedAway = watchPage(window, origin);
  session.on<PausedRequest>('Fetch.requestPaused', (paused) => {
    if (isLedAway(paused)) {
      session.tell('Fetch.failRequest', { requestId: paused.requestId, errorReason: 'Aborted' });
      onLeavingRefused(paused.request.url);
      return;
    }
    const answer = liftSameOriginPolicy(paused, origin);
    session.tell(answer.method, answer.params);
  });
  const documents = { urlPattern: 'http*', resourceType: 'Document', requestStage: 'Request' };
  session.tell('Fetch.enable', { patterns: [...CROSS_ORIGIN_PATTERNS, documents] });
}

/**
 * Our own page may go to another site, to sign in for instance, and the site may lead on. What the page shows in
 * frames may not, not even by a link in a PDF document: there is no way back.
 */
function watchPage({ session, targetId }: ShellWindow, origin: string): (paused: PausedRequest) => boolean {
  const isOurs = (address = '') => address.startsWith(`${origin}/`);
  let isPageOurs = true;
  /** The last request by which our page left, or to which that has led. */
  let departure: string | undefined;
  session.on<{ frame: { id: string; url: string } }>('Page.frameNavigated', ({ frame }) => {
    if (frame.id === targetId) isPageOurs = isOurs(frame.url);
  });
  return ({ requestId, redirectedRequestId, frameId, resourceType, request }) => {
    const isLeaving =
      frameId === targetId && resourceType === 'Document' && isPageOurs && !isOurs(request.url);
    if (!isLeaving) return false;
    // A site that leads on may keep it to itself where the request came from.
    const isLedOn = redirectedRequestId !== undefined && redirectedRequestId === departure;
    if (!isLedOn && !isOurs(request.headers.Referer)) return true;
    departure = requestId;
    return false;
  };
}
