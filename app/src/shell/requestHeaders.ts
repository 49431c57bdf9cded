import type { DevtoolsPipe } from './devtoolsPipe.ts';

type Headers = Record<string, string>;

interface PausedRequest {
  requestId: string;
  request: { url: string; headers: Headers };
}

export interface HeaderRule {
  /** The addresses that the browser hands over: "*" stands for any text. */
  patterns: string[];
  /** The headers to send. */
  rewrite(address: string, headers: Headers): Headers;
}

/** Rewrites the headers of the requests that match, whichever page or worker makes them. */
export async function rewriteHeaders(pipe: DevtoolsPipe, rule: HeaderRule): Promise<void> {
  pipe.on('event', ({ method, params, sessionId }) => {
    if (method !== 'Fetch.requestPaused' || sessionId) return;
    const { requestId, request } = params as unknown as PausedRequest;
    const headers = Object.entries(rule.rewrite(request.url, request.headers));
    pipe
      .send('Fetch.continueRequest', {
        requestId,
        headers: headers.map(([name, value]) => ({ name, value })),
      })
      .catch(() => undefined);
  });
  await pipe.send('Fetch.enable', { patterns: rule.patterns.map((urlPattern) => ({ urlPattern })) });
}
