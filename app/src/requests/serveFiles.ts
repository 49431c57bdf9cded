import type { IncomingMessage, ServerResponse } from 'node:http';

import { BOOK_ROUTE, FILE_ROUTE } from '@velmora/contract';

import { decodePath, findAlike } from '../files/alikeNames.ts';
import { PathRefusedError } from '../files/confinement.ts';
import type { FileAccess } from '../files/fileAccess.ts';
import { findClimbedFile } from './openBookFiles.ts';
import type { RequestFacts } from './requestFacts.ts';
import { sendInOrigin } from './sendContent.ts';
import { serveBook } from './serveBook.ts';

/** Files by their path, and those of the open book. */
export async function serveFiles(
  facts: RequestFacts,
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
  const path = filePath(url);
  const file = (await findFile(facts.files, path)) ?? (await findClimbedFile(facts.values, path));
  if (file) await sendInOrigin(facts, request, response, file, url);
  else response.writeHead(404).end();
}

async function storeFile(
  { files, isFromPage }: RequestFacts,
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

async function findFile(files: FileAccess, path: string): Promise<string | undefined> {
  try {
    const file = await findAlike(await files.toRead(path));
    return file && (await files.facts(file))?.kind === 'file' ? file : undefined;
  } catch {
    // A path outside the folders is answered like a missing one.
    return undefined;
  }
}

function filePath(url: URL): string {
  const path = decodePath(url.pathname.slice(FILE_ROUTE.length));
  return /^[a-z]:/i.test(path) ? path : `/${path}`;
}
