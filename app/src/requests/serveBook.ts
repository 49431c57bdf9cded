import type { IncomingMessage, ServerResponse } from 'node:http';
import { pipeline } from 'node:stream/promises';

import { BOOK_ROUTE, BOOK_SCHEME } from '@velmora/contract';

import type { Ask } from '../shell/index.ts';
import { findBookFile } from './bookScheme.ts';
import { findInteractive } from './interactives.ts';
import { redirectRequest } from './redirectRequest.ts';
import { isAskedByBook, redirectFacts, type RequestFacts } from './requestFacts.ts';
import { FRAME_LIMITS, OWN_SCRIPT_FOLDERS } from './scriptPolicy.ts';
import { sendContent, sendInOrigin } from './sendContent.ts';

/** The open book's folder, as pages of the application's origin see it. */
export async function serveBook(
  facts: RequestFacts,
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
): Promise<void> {
  const { values, pageFolder } = facts;
  const address = await locate(facts, BOOK_SCHEME + url.pathname.slice(BOOK_ROUTE.length) + url.search);
  if (!address.startsWith(BOOK_SCHEME)) {
    response.writeHead(307, { location: address }).end();
    return;
  }
  const file = await findBookFile(address, values.get('bookContentPath'), [pageFolder]);
  if (file) await sendInOrigin(facts, request, response, file, url);
  else response.writeHead(404).end();
}

/** A book or a package of web pages on its own host: its files alone, with all that their scripts can do. */
export async function serveContentHost(
  facts: RequestFacts,
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
): Promise<void> {
  const root = facts.hosts.rootOf(url.hostname);
  const wanted = BOOK_SCHEME + url.pathname.slice(1) + url.search;
  const isOpen = root !== undefined && root === facts.values.get('bookContentPath');
  const address = isOpen ? await locate(facts, wanted) : wanted;
  if (!address.startsWith(BOOK_SCHEME)) {
    await passOn(facts.ask, address, request, response);
    return;
  }
  const file = await findBookFile(address, root);
  if (file) await sendContent(request, response, file);
  else response.writeHead(404).end();
}

/**
 * Pages of a book name its files by their way from the book's root as well. The address below which the open
 * book has the file; none for the application's own.
 */
export async function findRootAddress(
  { values }: RequestFacts,
  request: IncomingMessage,
  url: URL,
): Promise<string | undefined> {
  if (!isAskedByBook(request, url)) return undefined;
  const { pathname, search } = url;
  // Scripts from there may run in the page.
  if (OWN_SCRIPT_FOLDERS.some((folder) => pathname.startsWith(folder))) return undefined;
  const path = pathname.slice(1);
  const isInteractive =
    path.startsWith('interactive/') && values.get('CURRENT_BOOK')?.contentType === 'TESSIK';
  const file = await findBookFile(BOOK_SCHEME + path, values.get('bookContentPath'));
  return isInteractive || file ? BOOK_ROUTE + path + search : undefined;
}

/** Where a file of the open book comes from: interactives may still be on the web. */
async function locate(facts: RequestFacts, address: string): Promise<string> {
  const { ask, values, readToken } = facts;
  const bookContentPath = values.get('bookContentPath');
  const book = values.get('CURRENT_BOOK');
  const { kind } = redirectRequest(address, redirectFacts(facts));
  if (kind !== 'interactive' || !bookContentPath || !book) return address;
  return findInteractive(address, { bookContentPath, book, ask, readToken });
}

/** From its own host a book could not read the answers of the content servers. */
async function passOn(
  ask: Ask,
  address: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const { range } = request.headers;
  const answer = await ask(address, { headers: range ? { Range: range } : {} }).catch(() => undefined);
  if (!answer) {
    response.writeHead(502).end();
    return;
  }
  const kept = ['content-type', 'content-length', 'content-range'].flatMap((name) => {
    const value = answer.headers[name];
    return value === undefined ? [] : [[name, value]];
  });
  response.writeHead(answer.status, {
    ...FRAME_LIMITS,
    ...(Object.fromEntries(kept) as Record<string, string>),
  });
  await pipeline(answer.body, response).catch(() => response.destroy());
}
