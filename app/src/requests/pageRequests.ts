import { existsSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { basename, extname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

import { AS_HTML, BOOK_ROUTE, FILE_ROUTE } from '@velmora/contract';

import { confine, PathRefusedError } from '../files/confinement.ts';
import type { FileAccess } from '../files/fileAccess.ts';
import { sendFile } from '../shell/index.ts';
import type { MainValues } from '../start/mainValues.ts';
import { findBookFile } from './bookScheme.ts';
import { findContentType } from './contentType.ts';
import { findInteractive } from './interactives.ts';
import { getMimeType } from './mimeType.ts';
import { type Redirect, redirectRequest } from './redirectRequest.ts';

/** The pages that reach this process; the small ones have scripts of their own inside. */
const BUNDLED_PAGES = ['index.html', 'queue.html'];

export interface PageRequestFacts {
  pageFolder: string;
  values: MainValues;
  files: FileAccess;
  /** Which scripts the main page may run. */
  scriptPolicy: string;
  /** Address of the development server, when it serves the pages instead of the page folder. */
  developmentServer?: string;
  /** Value of the content-delivery token cookie. */
  readToken: () => Promise<string | undefined>;
  /** Whether the key is that of a trusted page. */
  isFromPage: (key: string) => boolean;
}

/** The application's own pages and what they load; every other path is a place inside the main page. */
export async function servePages(
  { pageFolder, values, scriptPolicy, developmentServer }: PageRequestFacts,
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
): Promise<void> {
  if (developmentServer) {
    await passOn(`${developmentServer}${url.pathname}${url.search}`, request, response);
    return;
  }
  const isNamed = extname(url.pathname) !== '';
  const file = isNamed ? await findPageFile(url.pathname, pageFolder, values) : undefined;
  // A place may end like a file: that of a book's page does when the window is loaded again.
  const isPlace = !isNamed || request.headers['sec-fetch-dest'] === 'document';
  if (!file && !isPlace) {
    response.writeHead(404).end();
    return;
  }
  const isBuilt = url.pathname.startsWith('/assets/') && !url.pathname.endsWith('.html');
  const path = file ?? join(pageFolder, 'index.html');
  await sendFile(request, response, path, {
    'content-type': getMimeType(path),
    'cache-control': isBuilt ? 'max-age=31536000, immutable' : 'no-cache',
    ...(BUNDLED_PAGES.includes(basename(path)) ? { 'content-security-policy': scriptPolicy } : {}),
  });
}

async function findPageFile(
  path: string,
  pageFolder: string,
  values: MainValues,
): Promise<string | undefined> {
  try {
    const redirect = redirectRequest(`file://${path}`, redirectFacts(values, pageFolder));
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

/** Files by their path, and those of the open book. */
export async function serveFiles(
  facts: PageRequestFacts,
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
): Promise<void> {
  if (request.method === 'PUT') {
    await storeFile(facts, request, response, url);
    return;
  }
  if (url.pathname.startsWith(BOOK_ROUTE)) {
    await serveBook(facts, request, response, url);
    return;
  }
  const file = await findFile(facts.files, filePath(url));
  if (file) await answerWithFile(request, response, file);
  else response.writeHead(404).end();
}

async function serveBook(
  { values, pageFolder, readToken }: PageRequestFacts,
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
): Promise<void> {
  const bookContentPath = values.get('bookContentPath');
  const book = values.get('CURRENT_BOOK');
  let address = `app://localhost/${url.pathname.slice(BOOK_ROUTE.length)}${url.search}`;
  const redirect: Redirect = redirectRequest(address, redirectFacts(values, pageFolder));
  if (redirect.kind === 'interactive' && bookContentPath && book) {
    address = await findInteractive(address, { bookContentPath, book, readToken });
  }
  if (!address.startsWith('app:')) {
    response.writeHead(307, { location: address }).end();
    return;
  }
  const file = await findBookFile(address, bookContentPath, pageFolder);
  if (file) await answerWithFile(request, response, file);
  else response.writeHead(404).end();
}

async function storeFile(
  { files, isFromPage }: PageRequestFacts,
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
): Promise<void> {
  if (!isFromPage(String(request.headers['x-page-key'] ?? ''))) {
    response.writeHead(403).end();
    return;
  }
  try {
    await files.write(filePath(url), request);
    response.writeHead(204).end();
  } catch (error) {
    const message = error instanceof Error ? error.message : String(error);
    response.writeHead(error instanceof PathRefusedError ? 403 : 500).end(message);
  }
}

/**
 * Books write the names of their files escaped or plain, and some archives hold letters and accents apart;
 * all of it is tried, as written first.
 */
async function findFile(files: FileAccess, path: string): Promise<string | undefined> {
  const plain = path.split('/').map(decodePath).join('/');
  for (const candidate of new Set([path, plain, plain.normalize('NFD'), plain.normalize('NFC')])) {
    try {
      if ((await files.facts(candidate))?.kind === 'file') return candidate;
    } catch {
      // A path outside the folders is answered like a missing one.
    }
  }
  return undefined;
}

async function answerWithFile(
  request: IncomingMessage,
  response: ServerResponse,
  file: string,
): Promise<void> {
  const type = await findContentType(file, request.url?.endsWith(AS_HTML));
  await sendFile(request, response, file, { 'content-type': type, 'cache-control': 'no-cache' });
}

function filePath(url: URL): string {
  const path = decodePath(url.pathname.slice(FILE_ROUTE.length));
  return /^[a-z]:/i.test(path) ? path : `/${path}`;
}

function decodePath(path: string): string {
  try {
    return decodeURIComponent(path);
  } catch {
    return path;
  }
}

function redirectFacts(values: MainValues, pageFolder: string) {
  return {
    pageFolder,
    isProduction: values.get('IS_PRODUCTION') ?? true,
    contentType: values.get('CURRENT_BOOK')?.contentType,
  };
}
