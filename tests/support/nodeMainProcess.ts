import { readFile } from 'node:fs/promises';
import { Readable } from 'node:stream';

import type { MainProcessValues, NoticeName, PageNoticeName, RequestName, Requests } from '@velmora/contract';
import type { MainProcess } from '@velmora/framework/connection';

import { FileAccess } from '../../app/src/files/fileAccess.ts';

export interface NodeMainProcessOptions {
  /** The folder in which the page may read and write. */
  folder: string;
  values?: Partial<MainProcessValues>;
  /** Answers to the requests that a test expects besides "getGlobal" and file access. */
  answers?: { [Name in RequestName]?: (payload: Requests[Name]['payload']) => unknown };
}

export interface NodeMainProcess extends MainProcess {
  /** Every notice that was sent, in order. */
  notices: { name: NoticeName; payload: unknown }[];
  requests: { name: RequestName; payload: unknown }[];
  /** Plays a notice of the main process. */
  send(name: PageNoticeName, payload: unknown): void;
}

/** The main process as page code sees it, for tests in Node.js: the same file access over a test's own folder. */
export function createNodeMainProcess({
  folder,
  values = {},
  answers = {},
}: NodeMainProcessOptions): NodeMainProcess {
  const files = new FileAccess({ writable: [folder], readable: [] });
  const handlers = new Set<{ name: PageNoticeName; handler: (payload: never) => void }>();
  const notices: NodeMainProcess['notices'] = [];
  const requests: NodeMainProcess['requests'] = [];

  return {
    notices,
    requests,
    send: (name, payload) => {
      for (const one of handlers) if (one.name === name) one.handler(payload as never);
    },
    request: async (name, payload) => {
      requests.push({ name, payload });
      if (name === 'getGlobal') return (values as Record<string, unknown>)[payload as string] as never;
      if (name === 'file-space') return (await files.freeSpace(payload as string)) as never;
      const answer = answers[name] as ((given: unknown) => unknown) | undefined;
      if (!answer) throw new Error(`The test gives no answer to "${name}".`);
      return (await answer(structuredClone(payload))) as never;
    },
    notify: (name, payload) => void notices.push({ name, payload: structuredClone(payload) }),
    on: (name, handler) => {
      const one = { name, handler: handler as (payload: never) => void };
      handlers.add(one);
      return () => void handlers.delete(one);
    },
    files: {
      facts: (path) => files.facts(path),
      list: (path) => files.list(path),
      makeFolder: (path) => files.makeFolder(path),
      remove: (path) => files.remove(path),
      readText: async (path) => readFile(await files.toRead(path), 'utf8'),
      readBytes: async (path) => new Uint8Array(await readFile(await files.toRead(path))),
      write: async (path, content) => files.write(path, Readable.from([await toBytes(content)])),
      unpack: (archivePath, target) => files.unpack(archivePath, target),
    },
  };
}

async function toBytes(content: Blob | Uint8Array | string): Promise<Uint8Array> {
  if (typeof content === 'string') return Buffer.from(content);
  return content instanceof Blob ? new Uint8Array(await content.arrayBuffer()) : content;
}
