import { existsSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { basename, extname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

import { decodePath } from '../files/alikeNames.ts';
import { confine } from '../files/confinement.ts';
import { sendFile } from '../shell/index.ts';
import { getMimeType } from './mimeType.ts';
import { redirectRequest } from './redirectRequest.ts';
import { redirectFacts, type RequestFacts } from './requestFacts.ts';
import { FRAME_LIMITS } from './scriptPolicy.ts';
import { findRootAddress } from './serveBook.ts';

/** The pages that reach this process; the small ones have scripts of their own inside. */
const BUNDLED_PAGES = ['index.html', 'queue.html'];

/** The application's own pages and what they load; every other path is a place inside the main page. */
export async function servePages(
  facts: RequestFacts,
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
): Promise<void> {
  const { pageFolder, scriptPolicies, developmentServer } = facts;
  const bookAddress = await findRootAddress(facts, request, url);
  if (bookAddress) {
    response.writeHead(307, { location: bookAddress }).end();
    return;
  }
  if (developmentServer) {
    await passOn(`${developmentServer}${url.pathname}${url.search}`, request, response);
    return;
  }
  // Whoever leads the window here from outside gets to the main page, and to none that shows what its address says.
  const isLedHere = request.headers['sec-fetch-site'] === 'cross-site' && isWindow(request);
  const isNamed = extname(url.pathname) !== '' && !isLedHere;
  const file = isNamed ? await findPageFile(url.pathname, facts) : undefined;
  // A place may end like a file: that of a book's page does when the window is loaded again.
  const isPlace = !isNamed || isWindow(request);
  if (!file && !isPlace) {
    response.writeHead(404).end();
    return;
  }
  const isBuilt = url.pathname.startsWith('/assets/') && !url.pathname.endsWith('.html');
  const path = file ?? join(pageFolder, 'index.html');
  await sendFile(request, response, path, {
    'content-type': getMimeType(path),
    'cache-control': isBuilt ? 'max-age=31536000, immutable' : 'no-cache',
    ...FRAME_LIMITS,
    ...(BUNDLED_PAGES.includes(basename(path)) ? { 'content-security-policy': scriptPolicies.page } : {}),
  });
}

function isWindow({ headers }: IncomingMessage): boolean {
  return headers['sec-fetch-dest'] === 'document';
}

async function findPageFile(path: string, facts: RequestFacts): Promise<string | undefined> {
  const { pageFolder } = facts;
  try {
    const redirect = redirectRequest(`file://${path}`, redirectFacts(facts));
    const wanted =
      redirect.kind === 'file' ? fileURLToPath(redirect.address) : join(pageFolder, decodePath(path));
    const file = await confine(wanted, [pageFolder]);
    return existsSync(file) ? file : undefined;
  } catch {
    return undefined;
  }
}

async function passOn(address: string, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const answer = await fetch(address, { headers: { accept: request.headers.accept ?? '*/*' } });
  response.writeHead(answer.status, { 'content-type': answer.headers.get('content-type') ?? 'text/plain' });
  response.end(Buffer.from(await answer.arrayBuffer()));
}
