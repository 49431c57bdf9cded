import type { Params } from './devtoolsPipe.ts';

export interface PausedRequest {
  requestId: string;
  /** The request whose answer has led to this one. */
  redirectedRequestId?: string;
  frameId: string;
  resourceType: string;
  request: { url: string; method: string; headers: Record<string, string> };
  responseStatusCode?: number;
  responseHeaders?: { name: string; value: string }[];
}

interface Command {
  method: string;
  params: Params;
}

/**
 * What a page reads of other servers. A type that the browser doesn't know here, such as that of text tracks,
 * would leave all of them as they are; it counts tracks among the others.
 */
const READ_TYPES = ['XHR', 'Fetch', 'Image', 'Media', 'Font', 'Other'];

/** Requests of which the browser has to tell. */
export const CROSS_ORIGIN_PATTERNS = ['https://*', 'http://127.0.0.1*', 'http://localhost*'].flatMap(
  (urlPattern) =>
    READ_TYPES.flatMap((resourceType) =>
      // Preflights are answered before they leave, other requests once their answer is there.
      ['Request', 'Response'].map((requestStage) => ({ urlPattern, resourceType, requestStage })),
    ),
);

/**
 * Lets the page read the answers of the service's servers, pictures, films and their texts included, which
 * were made for pages of their own hosts. Pop-up windows and other pages keep the browser's same-origin policy.
 */
export function liftSameOriginPolicy(paused: PausedRequest, origin: string): Command {
  return isFromOrigin(paused, origin)
    ? changedAnswer(paused, origin)
    : { method: 'Fetch.continueRequest', params: { requestId: paused.requestId } };
}

/** A site that the window shows for a while, to sign in for instance, keeps the answers that are meant for it. */
function isFromOrigin({ request }: PausedRequest, origin: string): boolean {
  return request.headers.Origin === origin;
}

function changedAnswer(paused: PausedRequest, origin: string): Command {
  return paused.request.method === 'OPTIONS' ? answerPreflight(paused, origin) : answerRead(paused, origin);
}

function answerPreflight({ requestId, request }: PausedRequest, origin: string): Command {
  const asked = (name: string) =>
    Object.entries(request.headers).find(([header]) => header.toLowerCase() === name)?.[1] ?? '';
  return {
    method: 'Fetch.fulfillRequest',
    params: {
      requestId,
      responseCode: 204,
      responseHeaders: [
        ...leave(origin),
        { name: 'access-control-allow-methods', value: asked('access-control-request-method') || 'GET' },
        { name: 'access-control-allow-headers', value: asked('access-control-request-headers') },
        { name: 'access-control-max-age', value: '7200' },
      ],
    },
  };
}

function answerRead(paused: PausedRequest, origin: string): Command {
  const { requestId, responseStatusCode, responseHeaders = [] } = paused;
  // A request that failed has no answer to change.
  if (responseStatusCode === undefined) return { method: 'Fetch.continueRequest', params: { requestId } };
  const kept = responseHeaders.filter(({ name }) => !name.toLowerCase().startsWith('access-control-'));
  const names = kept.map(({ name }) => name).join(', ');
  return {
    method: 'Fetch.continueResponse',
    params: {
      requestId,
      responseCode: responseStatusCode,
      responseHeaders: [...kept, ...leave(origin), { name: 'access-control-expose-headers', value: names }],
    },
  };
}

function leave(origin: string): { name: string; value: string }[] {
  return [
    { name: 'access-control-allow-origin', value: origin },
    { name: 'access-control-allow-credentials', value: 'true' },
  ];
}
