import { Framework } from '../facade/index.ts';

/** Payload: `{ data, origin }`, a message of a page whose origin is allowed. */
export const PAGE_MESSAGE_RECEIVED = 'PAGE_MESSAGE_RECEIVED';

export interface PageMessage {
  data: unknown;
  origin: string;
}

/** Passes messages of other pages on to the event bus, so that no listener has to judge origins itself. */
export function receivePageMessages(allowedOrigins: readonly string[]): () => void {
  const receive = ({ data, origin }: MessageEvent<unknown>) => {
    if (!allowedOrigins.includes(origin)) return;
    Framework.getEventManager().publish(PAGE_MESSAGE_RECEIVED, { data, origin } satisfies PageMessage);
  };
  window.addEventListener('message', receive);
  return () => window.removeEventListener('message', receive);
}
