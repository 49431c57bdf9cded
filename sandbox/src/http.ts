import { createHash } from 'node:crypto';
import type { IncomingHttpHeaders, IncomingMessage, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';

export interface ServiceRequest {
  method: string;
  path: string;
  /** The parts of the path that the route names with ":name". */
  params: Record<string, string>;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  cookies: Record<string, string>;
  /** The address at which this service is reached, for the addresses that answers hold. */
  origin: string;
  bytes(): Promise<Buffer>;
  text(): Promise<string>;
  json<Body>(): Promise<Body>;
  form(): Promise<URLSearchParams>;
}

export interface ServiceReply {
  status?: number;
  headers?: Record<string, string | string[]>;
  /** A text, bytes or a stream goes out as it is, any other value as JSON. */
  body?: unknown;
}

export interface Route {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE' | 'HEAD';
  /** A path whose segments may be ":name"; a last segment "*" takes the rest of the path. */
  path: string;
  answer(request: ServiceRequest): ServiceReply | Promise<ServiceReply>;
}

export function matchPath(pattern: string, path: string): Record<string, string> | null {
  const wanted = pattern.split('/');
  const given = path.split('/');
  const params: Record<string, string> = {};
  for (const [index, part] of wanted.entries()) {
    if (part === '*') {
      params.rest = given.slice(index).map(decodeURIComponent).join('/');
      return params;
    }
    const segment = given[index];
    if (segment === undefined) return null;
    if (part.startsWith(':')) params[part.slice(1)] = decodeURIComponent(segment);
    else if (part !== segment) return null;
  }
  return given.length === wanted.length ? params : null;
}

export function toServiceRequest(
  request: IncomingMessage,
  url: URL,
  params: Record<string, string>,
): ServiceRequest {
  const bytes = async () => {
    const chunks: Buffer[] = [];
    for await (const chunk of request) chunks.push(chunk as Buffer);
    return Buffer.concat(chunks);
  };
  const text = async () => (await bytes()).toString('utf8');
  return {
    method: request.method ?? 'GET',
    path: url.pathname,
    params,
    query: url.searchParams,
    headers: request.headers,
    cookies: readCookies(request.headers.cookie ?? ''),
    origin: url.origin,
    bytes,
    text,
    json: async <Body>() => JSON.parse(await text()) as Body,
    form: async () => new URLSearchParams(await text()),
  };
}

/** An answer that travels only when it is news: the browser keeps it and asks by its tag. */
export function replyWithNews({ headers }: ServiceRequest, body: unknown): ServiceReply {
  const content = JSON.stringify(body);
  const etag = `"${createHash('sha1').update(content).digest('base64url')}"`;
  const tags = { etag, 'cache-control': 'private, no-cache' };
  if (headers['if-none-match'] === etag) return { status: 304, headers: tags };
  return { headers: { ...tags, 'content-type': 'application/json' }, body: content };
}

export async function sendReply(response: ServerResponse, reply: ServiceReply): Promise<void> {
  const { status = 200, headers = {}, body } = reply;
  if (body instanceof Readable) {
    response.writeHead(status, headers);
    await pipeline(body, response);
    return;
  }
  const plain = typeof body === 'string' || body instanceof Uint8Array;
  const content = body === undefined || plain ? body : JSON.stringify(body);
  const type = typeof body === 'string' ? 'text/html; charset=utf-8' : 'application/json';
  response.writeHead(status, {
    ...(body === undefined || body instanceof Uint8Array ? {} : { 'content-type': type }),
    ...headers,
    'content-length': content === undefined ? 0 : Buffer.byteLength(content),
  });
  response.end(content);
}

function readCookies(header: string): Record<string, string> {
  const pairs = header.split(';').map((pair) => pair.trim().split(/=(.*)/s, 2));
  return Object.fromEntries(pairs.filter(([name]) => name));
}
