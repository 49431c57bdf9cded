import type { DevtoolsPipe } from './devtoolsPipe.ts';

type Headers = Record<string, string>;

interface PausedRequest {
  requestId: string;
  request: { url: string; headers: Headers };
}

export interface RequestRule {
  /** The addresses that the browser hands over: "*" stands for any text. */
  patterns: string[];
  /** The headers to send. */
  rewrite(address: string, headers: Headers): Headers;
  /** Where the answer comes from, if from elsewhere; the page sees the address that it asked for. */
  locate(address: string, headers: Headers): string | undefined;
}

/** Applies the rule to the requests that match, whichever page or worker makes them. */
export async function rewriteRequests(pipe: DevtoolsPipe, rule: RequestRule): Promise<void> {
  pipe.on('event', ({ method, params, sessionId }) => {
    if (method !== 'Fetch.requestPaused' || sessionId) return;
    const { requestId, request } = params as unknown as PausedRequest;
    const rewritten = rule.rewrite(request.url, request.headers);
    // Where the header is missing the browser puts its cookies back; an empty one stays.
    const losesCookies = 'Cookie' in request.headers && !('Cookie' in rewritten);
    const headers = losesCookies ? { ...rewritten, Cookie: '' } : rewritten;
    pipe
      .send('Fetch.continueRequest', {
        requestId,
        url: rule.locate(request.url, request.headers),
        headers: Object.entries(headers).map(([name, value]) => ({ name, value })),
      })
      .catch(() => undefined);
  });
  await pipe.send('Fetch.enable', { patterns: rule.patterns.map((urlPattern) => ({ urlPattern })) });
}
