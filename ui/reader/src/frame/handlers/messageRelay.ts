import { Util } from '../util.ts';
import { FrameHandler } from './frameHandler.ts';

interface AnalyticsWindow extends Window {
  dataLayer?: { push(entry: object): unknown };
}

/** Passes messages of contents that are embedded in the page on to the reader. */
export class MessageRelay extends FrameHandler {
  register(): void {
    addEventListener('message', ({ data, origin }: MessageEvent) => {
      const { trustedOrigins = [], identityOrigins = [] } = Util.getLearningContext();
      if (identityOrigins.includes(origin)) return;
      const analytics = [window, top].map((view) => (view as AnalyticsWindow | null)?.dataLayer);
      analytics.find(Boolean)?.push({ event: 'mirratMessage', data });
      if (parent !== window && trustedOrigins.includes(origin) && !isInPageName(data)) {
        parent.postMessage(data, location.origin);
      }
    });
  }
}

/** Nothing that is embedded may speak for the page. */
function isInPageName(data: unknown): boolean {
  try {
    return (JSON.parse(String(data)) as { sender?: unknown } | null)?.sender === 'HalvarMirratFrame';
  } catch {
    return false;
  }
}
