import type { IncomingMessage, ServerResponse } from 'node:http';

import { AS_HTML, RUN } from '@velmora/contract';

import { sendFile } from '../shell/index.ts';
import { findContentType } from './contentType.ts';
import type { RequestFacts } from './requestFacts.ts';

/**
 * Sends a file of the user's to pages of the application's origin, where no script of a book may run: it
 * would reach everything that the user has. A document that is to run is led to a host of its own.
 */
export async function sendInOrigin(
  { hosts, scriptPolicies }: RequestFacts,
  request: IncomingMessage,
  response: ServerResponse,
  file: string,
  url: URL,
): Promise<void> {
  const isRun = url.searchParams.has(RUN) && request.headers['sec-fetch-mode'] === 'navigate';
  const address = isRun ? hosts.addressOf(file) : undefined;
  if (address) {
    url.searchParams.delete(RUN);
    response.writeHead(307, { location: address + url.search }).end();
    return;
  }
  await sendContent(request, response, file, { 'content-security-policy': scriptPolicies.book });
}

export async function sendContent(
  request: IncomingMessage,
  response: ServerResponse,
  file: string,
  headers: Record<string, string> = {},
): Promise<void> {
  const type = await findContentType(file, request.url?.endsWith(AS_HTML));
  await sendFile(request, response, file, { 'content-type': type, 'cache-control': 'no-cache', ...headers });
}
