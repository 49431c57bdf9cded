import { randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, rename, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { text } from 'node:stream/consumers';

import type { CurrentBook } from '@velmora/contract';

import { confine } from '../files/confinement.ts';
import type { Ask } from '../shell/index.ts';

const FOLDER = 'interactives';
/** Holds the user's content-delivery token. */
export const TOKEN_COOKIE = 'fennic-cdn-token';

export interface InteractiveFacts {
  bookContentPath: string;
  book: CurrentBook;
  /** The session's way to the network. */
  ask: Ask;
  /** Value of the content-delivery token cookie; undefined when the user has none. */
  readToken: () => Promise<string | undefined>;
}

/**
 * Where a request for an interactive goes: the copy beside the book's pages, or the web while the copy is
 * being made. Nothing waits for the copy.
 */
export async function findInteractive(address: string, facts: InteractiveFacts): Promise<string> {
  const { bookContentPath, book } = facts;
  try {
    const fileName = address.replace('app://localhost', '');
    const path = decodeURIComponent(fileName.split(/[?#]/, 1)[0] ?? '').replace('interactive/', `${FOLDER}/`);
    const cachePath = await confine(join(bookContentPath, path), [join(bookContentPath, FOLDER)]);
    if (existsSync(cachePath)) return address.replace('interactive/', `${FOLDER}/`);
    void keepCopy(book.webBasePath + fileName, cachePath, facts);
    return book.webBasePath + fileName;
  } catch (error) {
    console.error('intractive fail..', error);
    return address;
  }
}

async function keepCopy(webAddress: string, cachePath: string, facts: InteractiveFacts): Promise<void> {
  let token: string | undefined;
  try {
    token = await facts.readToken();
  } catch (error) {
    console.error('Failed to get cookie:', error);
    return;
  }
  if (!token) {
    console.log('Cookie not found.');
    return;
  }
  // The next request for the file goes to the web again.
  const headers = { Cookie: `${TOKEN_COOKIE}=${token}` };
  await downloadFile(webAddress, cachePath, headers, facts.ask).catch(() => undefined);
}

/** Fetches a JSON file and stores it, indented by two blanks. */
export async function downloadFile(
  address: string,
  filePath: string,
  headers: Record<string, string>,
  ask: Ask,
): Promise<void> {
  let answer: string;
  try {
    const { status, body } = await ask(address, { headers });
    answer = await text(body);
    // What is kept is never asked for again, so a refusal must not be.
    if (status !== 200) throw new Error(`status ${status}`);
  } catch (error) {
    throw new Error(`Request failed: ${messageOf(error)}`, { cause: error });
  }
  try {
    const content = JSON.stringify(JSON.parse(answer), null, 2);
    await mkdir(dirname(filePath), { recursive: true });
    // Nobody finds a half-written file, nor does a second download write into the first one's.
    const draft = `${filePath}.${randomUUID()}.part`;
    await writeFile(draft, content);
    await rename(draft, filePath);
  } catch (error) {
    throw new Error(`Error parsing or saving JSON: ${messageOf(error)}`, { cause: error });
  }
}

function messageOf(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}
