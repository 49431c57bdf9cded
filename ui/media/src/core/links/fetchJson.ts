import { env } from '@velmora/framework/environment';

import { fetchText } from '../fetchText.ts';

/** Told of a failure with `true` and a short message, of a success with `false` and the answer. */
export type AnswerCallback<More extends unknown[] = []> = (
  error: boolean,
  answer: unknown,
  ...more: Partial<More>
) => void;

export function fetchJson(address: unknown, callback?: AnswerCallback<[address: string]>): void {
  if (typeof address !== 'string') {
    callback?.(true, `invalid url ${String(address)}`);
    return;
  }
  void fetchText(toServerAddress(address)).then(
    (text) => {
      const answer = parseJson(text);
      if (answer) callback?.(false, answer.value, address);
      else callback?.(true, 'parsing failed');
    },
    () => callback?.(true, 'fetch failed'),
  );
}

/** Ids out of links may have been encoded already. */
export function encodeId(id: string): string {
  try {
    return encodeURIComponent(decodeURIComponent(id));
  } catch {
    return encodeURIComponent(id);
  }
}

/** Links name the servers by host alone; a local service stands in for them at an address with a port. */
export function toServerAddress(address: string): string {
  if (!URL.canParse(address)) return address;
  const { host, origin } = new URL(address);
  const server = env.MEDIA.SERVER_ADDRESSES[host];
  return server ? address.replace(origin, server) : address;
}

function parseJson(text: string): { value: unknown } | undefined {
  try {
    return { value: JSON.parse(text) };
  } catch {
    return undefined;
  }
}
