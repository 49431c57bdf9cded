import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';

import { AS_HTML, RUN } from '@velmora/contract';

import { sendFile } from '../shell/index.ts';
import { adaptStyles } from './bookStyles.ts';
import { findContentType } from './contentType.ts';
import { findShownFile } from './openBookFiles.ts';
import { isAskedByBook, type RequestFacts } from './requestFacts.ts';
import { FRAME_LIMITS } from './scriptPolicy.ts';
import { toHtml } from './xhtmlAsHtml.ts';

/** Types of files that may hold styles. */
const STYLED_TYPES = ['text/css', 'text/html', 'application/xhtml+xml', 'image/svg+xml'];
const DOCUMENT_TYPES = ['text/html', 'application/xhtml+xml'];
const MAX_STYLED_SIZE = 4 * 1024 * 1024;

/**
 * Sends a file of the user's to pages of the application's origin, where no script of a book may run: it
 * would reach everything that the user has. A document that is to run is led to a host of its own.
 */
export async function sendInOrigin(
  { hosts, scriptPolicies, values }: RequestFacts,
  request: IncomingMessage,
  response: ServerResponse,
  file: string,
  url: URL,
): Promise<void> {
  // The policy of the book's page lets it have scripts from elsewhere that lead here.
  if (request.headers['sec-fetch-dest'] === 'script') {
    response.writeHead(403).end();
    return;
  }
  const isRun = url.searchParams.has(RUN) && request.headers['sec-fetch-mode'] === 'navigate';
  const address = isRun ? hosts.addressOf(file) : undefined;
  if (address) {
    url.searchParams.delete(RUN);
    response.writeHead(307, { location: address + url.search }).end();
    return;
  }
  if (isWaitingWidget(request, url) && DOCUMENT_TYPES.includes(await findContentType(file))) {
    response.writeHead(200, { 'content-type': 'text/html' }).end();
    return;
  }
  const shown = await findShownFile(values, file);
  await sendContent(request, response, shown, { 'content-security-policy': scriptPolicies.book });
}

/**
 * A widget waits empty until the reader starts it: without its scripts it is nothing. The reader starts none in other
 * elements, such as the frames of which some pages consist.
 */
function isWaitingWidget(request: IncomingMessage, url: URL): boolean {
  const isEmbedded = ['iframe', 'object'].includes(String(request.headers['sec-fetch-dest']));
  return isEmbedded && !url.searchParams.has(RUN) && isAskedByBook(request, url);
}

export async function sendContent(
  request: IncomingMessage,
  response: ServerResponse,
  file: string,
  headers: Record<string, string> = {},
): Promise<void> {
  const type = await findContentType(file, request.url?.endsWith(AS_HTML));
  const facts = { 'content-type': type, 'cache-control': 'no-cache', ...FRAME_LIMITS, ...headers };
  const adapted = STYLED_TYPES.includes(type) ? await readAdapted(file, type) : undefined;
  if (adapted) response.writeHead(200, { ...facts, 'content-length': adapted.length }).end(adapted);
  else await sendFile(request, response, file, facts);
}

async function readAdapted(file: string, type: string): Promise<Buffer | undefined> {
  const facts = await stat(file).catch(() => undefined);
  const isReadable = facts?.isFile() && facts.size <= MAX_STYLED_SIZE;
  if (!isReadable) return undefined;
  const content = await readFile(file);
  const html = type === 'text/html' ? toHtml(content) : undefined;
  return adaptStyles(html ?? content, type) ?? html;
}
