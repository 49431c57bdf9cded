/*
 * Bundles an entry script in memory with Vite and serves the result on a free local port. The
 * build comes first, so a failing one rejects before any server exists. A request is matched
 * against the bundled files, then "/settings", and falls back to the HTML page, which loads
 * "/entry.js".
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

import { build, type Rolldown } from 'vite';

const PAGE = '<!doctype html><title>Reader</title><script type="module" src="/entry.js"></script>';

export interface PageServer {
  origin: string;
  close(): void;
}

/** Serves a page that runs the entry script, under every address, and the settings under "/settings". */
export async function servePage(entry: string, settings: unknown): Promise<PageServer> {
  const result = await build({
    configFile: false,
    logLevel: 'error',
    build: {
      write: false,
      target: 'esnext',
      minify: false,
      rolldownOptions: { input: entry, output: { entryFileNames: 'entry.js' } },
    },
  });
  const { output } = (Array.isArray(result) ? result[0] : result) as Rolldown.RolldownOutput;
  // Keys carry a leading slash to equal request paths: the file "entry.js" is found as
  // "/entry.js".
  const scripts = new Map(output.map((file) => [`/${file.fileName}`, file]));
  const server = createServer((request, response) => {
    const path = request.url?.split('?')[0] ?? '/';
    const script = scripts.get(path);
    if (script) {
      response.setHeader('content-type', 'text/javascript');
      response.end(script.type === 'chunk' ? script.code : script.source);
    } else if (path === '/settings') response.end(JSON.stringify(settings));
    else response.setHeader('content-type', 'text/html').end(PAGE);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return {
    origin: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close: () => {
      server.close();
      // Connections still in use would otherwise hold up the closing.
      server.closeAllConnections();
    },
  };
}
