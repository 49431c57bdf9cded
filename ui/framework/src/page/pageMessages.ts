import { eventBus } from '../platform/bus/eventBus.ts';

declare global {
  interface BusTopics {
    /** A message of a page whose origin is allowed. */
    PAGE_MESSAGE_RECEIVED: [message: PageMessage];
  }
}

export const PAGE_MESSAGE_RECEIVED = 'PAGE_MESSAGE_RECEIVED';

interface PageMessage {
  data: unknown;
  origin: string;
}

/** Passes messages of other pages on to the event bus, so that no listener has to judge origins itself. */
export function receivePageMessages(allowedOrigins: readonly string[]): () => void {
  const receive = ({ data, origin }: MessageEvent<unknown>) => {
    if (!allowedOrigins.includes(origin)) return;
    eventBus.publish(PAGE_MESSAGE_RECEIVED, { data, origin });
  };
  window.addEventListener('message', receive);
  return () => window.removeEventListener('message', receive);
}
