import type { PageNoticeName, PageNotices, RequestName, Requests } from '@velmora/contract';

import { fileAddress } from './fileAddress.ts';
import type { MainProcess, MainProcessFiles } from './mainProcess.ts';

interface Answer {
  id?: number;
  reply?: unknown;
  error?: string;
  name?: PageNoticeName;
  payload?: unknown;
}

interface Waiting {
  resolve: (reply: unknown) => void;
  reject: (error: Error) => void;
}

/**
 * Scripts of a book's pages share this page's origin, and could put functions of their own in the place of
 * these once the book is open.
 */
const { parse, stringify } = JSON;
const fetchFile = globalThis.fetch.bind(globalThis);

/** Header that tells the main process that the page itself stores a file, not a frame in it. */
const KEY_HEADER = 'x-page-key';

/**
 * Opens the page's connection to the main process. The key is handed over once, to whoever asks first:
 * the page's entry does so before it loads anything that others wrote.
 */
export async function connectMainProcess(): Promise<MainProcess> {
  const key = takeKey();
  const socket = new WebSocket(`ws://${location.host}/connection`);
  const waiting = new Map<number, Waiting>();
  const handlers = new Set<{ name: PageNoticeName; handler: (payload: never) => void }>();
  let lastId = 0;

  socket.addEventListener('message', ({ data }: MessageEvent<string>) => {
    const { id, reply, error, name, payload } = parse(data) as Answer;
    if (id === undefined) {
      for (const one of handlers) if (one.name === name) one.handler(payload as never);
      return;
    }
    const request = waiting.get(id);
    waiting.delete(id);
    if (error === undefined) request?.resolve(reply);
    else request?.reject(new Error(error));
  });
  socket.addEventListener('close', () => {
    for (const { reject } of waiting.values()) reject(new Error('The main process has ended.'));
    waiting.clear();
  });
  await new Promise<void>((resolve, reject) => {
    socket.addEventListener('open', () => resolve(), { once: true });
    socket.addEventListener('error', () => reject(new Error('The main process does not answer.')), {
      once: true,
    });
  });
  const send = socket.send.bind(socket);
  send(key);

  const request = <Name extends RequestName>(name: Name, payload: Requests[Name]['payload']) =>
    new Promise<Requests[Name]['reply']>((resolve, reject) => {
      if (socket.readyState !== WebSocket.OPEN) throw new Error('The main process has ended.');
      lastId += 1;
      waiting.set(lastId, { resolve: resolve as (reply: unknown) => void, reject });
      send(stringify({ id: lastId, name, payload }));
    });

  return {
    request,
    notify: (name, payload) => send(stringify({ name, payload })),
    on: <Name extends PageNoticeName>(name: Name, handler: (payload: PageNotices[Name]) => void) => {
      const one = { name, handler };
      handlers.add(one);
      return () => void handlers.delete(one);
    },
    files: createFiles(request, key),
  };
}

function createFiles(request: MainProcess['request'], key: string): MainProcessFiles {
  const read = async (path: string) => {
    const response = await fetchFile(fileAddress(path), { cache: 'no-store' });
    if (!response.ok) throw new Error(`The file can't be read (${response.status}): ${path}`);
    return response;
  };
  return {
    facts: (path) => request('file-facts', path),
    list: (path) => request('file-list', path),
    makeFolder: (path) => request('file-make-folder', path),
    remove: (path) => request('file-remove', path),
    readText: async (path) => (await read(path)).text(),
    readBytes: async (path) => new Uint8Array(await (await read(path)).arrayBuffer()),
    write: async (path, content) => {
      const response = await fetchFile(fileAddress(path), {
        method: 'PUT',
        body: content,
        headers: { [KEY_HEADER]: key },
      });
      if (!response.ok) throw new Error(await response.text());
    },
    unpack: (archivePath, folder) => request('archive-unpack', { archivePath, folder }),
  };
}

function takeKey(): string {
  let key: string | undefined;
  const receive = (given: string) => (key = given);
  dispatchEvent(new CustomEvent('shell-connect', { detail: receive }));
  if (!key) throw new Error('This page has no connection to the main process.');
  return key;
}
