import { mkdir, mkdtemp, readdir, rm } from 'node:fs/promises';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { buffer } from 'node:stream/consumers';

import { installMainProcess } from '@velmora/framework/connection';
import { installDocumentDatabase } from '@velmora/framework/documents';
import { env, loadEnvironment } from '@velmora/framework/environment';
import { vi } from 'vitest';
import { ZipFile } from 'yazl';

import { abortBookDownload, streamBookDownload } from '../../app/src/download/streamBookDownload.ts';
import { askDirectly } from './askDirectly.ts';
import { createMemoryDatabase } from './memoryDatabase.ts';
import { createNodeMainProcess, type NodeMainProcess } from './nodeMainProcess.ts';
import { readSampleSettings } from './settings.ts';

export interface PipelineBench {
  /** Origin of the content server. */
  origin: string;
  /** Its answers by path; 404 for everything else. */
  answers: Map<string, object | Uint8Array | ((response: ServerResponse) => void)>;
  host: NodeMainProcess;
  storage: Map<string, string>;
  /** Every file below the user-data folder. */
  listFiles(): Promise<string[]>;
  close(): Promise<void>;
}

/** The page that runs the book pipeline, signed in as "u1", over a folder of its own and a content server. */
export async function startPipelineBench(
  product: 'kestro' | 'zintra',
  serviceOrigin?: string,
): Promise<PipelineBench> {
  const answers: PipelineBench['answers'] = new Map();
  const server = createServer((request, response) => {
    // The query is cut off before the lookup: "/a.zip?x=1" is answered by the entry for "/a.zip".
    const answer = answers.get(request.url?.split('?')[0] ?? '');
    // A function takes over the whole response and has to end it itself; one that never does
    // leaves the request hanging, as a stalled server would.
    if (typeof answer === 'function') answer(response as ServerResponse);
    else if (answer instanceof Uint8Array) response.end(answer);
    else response.writeHead(answer ? 200 : 404).end(JSON.stringify(answer ?? {}));
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

  const folder = await mkdtemp(join(tmpdir(), 'velmora-pipeline-'));
  const [downloads, extracted, assets] = ['downloads', 'books', 'resources'].map((name) =>
    join(folder, name),
  );
  for (const root of [downloads, extracted, assets]) await mkdir(root as string);
  // The settings point to this bench's own server unless the caller brings a service.
  const settings = readSampleSettings(serviceOrigin ?? origin);
  const host = createNodeMainProcess({
    folder,
    values: {
      USER_DATA_DOWNLOAD_PATH: downloads as string,
      USER_DATA_EXTRACTED_PATH: extracted as string,
      USER_DATA_ASSETS_PATH: assets as string,
      USER_DATA_ENV_CONFIG: 'prod',
      USER_DATA_CURRENT_APP: product === 'zintra' ? 'corvane' : 'kestro',
    },
    answers: {
      'get-settings': () => settings,
      'clear-cookie': () => undefined,
      'book-download-abort': abortBookDownload,
      'book-download-stream': (request) =>
        streamBookDownload(request, {
          folder: downloads as string,
          ask: askDirectly,
          // `host` is still being created here, but this runs only during a download, when it is
          // already assigned.
          tell: (progress) => host.send('book-download-progress', progress),
        }),
    },
  });
  // Has to precede `loadEnvironment`, which gets the settings by asking the installed main
  // process.
  installMainProcess(host);
  installDocumentDatabase(createMemoryDatabase());
  await loadEnvironment();
  // Comes after loading, which fills `env` and could overwrite the value.
  if (!serviceOrigin) Object.assign(env, { PAGE_LABEL_META_URL: `${origin}/labels/` });

  const storage = new Map([['tarvikUsers', JSON.stringify({ id: 'u1', role: 'student' })]]);
  vi.stubGlobal('navigator', { onLine: true });
  vi.stubGlobal('localStorage', {
    // Like the browser's storage, gives null rather than undefined for a missing key.
    getItem: (key: string) => storage.get(key) ?? null,
    setItem: (key: string, value: string) => void storage.set(key, value),
    removeItem: (key: string) => void storage.delete(key),
  });
  vi.spyOn(process.stdout, 'write').mockReturnValue(true);
  for (const output of ['info', 'warn', 'error'] as const) {
    vi.spyOn(console, output).mockImplementation(() => {});
  }

  return {
    origin,
    answers,
    host,
    storage,
    listFiles: async () => {
      const entries = await readdir(folder, { recursive: true, withFileTypes: true });
      const files = entries.filter((entry) => entry.isFile());
      // Cuts off the folder and the separator after it: with the folder "/tmp/x", "/tmp/x/books/a"
      // becomes "books/a".
      return files.map((file) => join(file.parentPath, file.name).slice(folder.length + 1)).sort();
    },
    close: async () => {
      vi.restoreAllMocks();
      vi.unstubAllGlobals();
      server.close();
      server.closeAllConnections();
      // Goes last, once the server and its connections are closed; `force` tolerates a folder that
      // is already gone.
      await rm(folder, { recursive: true, force: true });
    },
  };
}

/** A zip archive of the texts. */
export async function packTexts(entries: Record<string, string>): Promise<Buffer> {
  const zip = new ZipFile();
  for (const [name, content] of Object.entries(entries)) zip.addBuffer(Buffer.from(content), name);
  // Tells yazl that no more entries follow; without it the output stream never ends and `buffer`
  // would wait forever.
  zip.end();
  return buffer(zip.outputStream);
}
