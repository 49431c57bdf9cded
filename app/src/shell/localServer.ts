import { randomBytes, timingSafeEqual } from 'node:crypto';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';

import { type WebSocket, WebSocketServer } from 'ws';

export type Serve = (request: IncomingMessage, response: ServerResponse, url: URL) => Promise<void>;

export interface LocalServerOptions {
  /** The made-up host under which pages reach this server. */
  host: string;
  /** Answers requests that anybody may make: the application's own pages. */
  servePages: Serve;
  /** Answers requests of this browser alone, which carries the key: the user's files. */
  serveFiles: Serve;
  /** Paths below which the user's files lie. */
  fileRoutes: readonly string[];
  /** Further made-up hosts, as the browser's rules name them: "*" stands for any text. */
  contentHosts: string;
  /** Answers under those, and refuses names that stand for nothing. */
  serveContents: Serve;
}

export interface LocalServer {
  port: number;
  origin: string;
  /** Cookie that opens the user's files to the browser that holds it. */
  cookie: { name: string; value: string };
  onConnection(handler: (socket: WebSocket) => void): void;
}

const CONNECTION_PATH = '/connection';
/** Bytes. Contents may have left as many cookies as the browser keeps for a host. */
const MAX_HEADERS = 1024 * 1024;

/** Serves pages and files on a random loopback port, which the browser sees under one lasting origin. */
export async function startLocalServer(options: LocalServerOptions): Promise<LocalServer> {
  const origin = `http://${options.host}`;
  const cookie = { name: 'files', value: randomBytes(24).toString('base64url') };
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 256 * 1024 * 1024 });

  const isContentHost = (name: string) => {
    const [start = '', end = ''] = options.contentHosts.split('*');
    return name.startsWith(start) && name.endsWith(end) && /^[\w.-]+$/.test(name);
  };

  const answer = async (request: IncomingMessage, response: ServerResponse) => {
    const { host = '' } = request.headers;
    if (isContentHost(host)) {
      await options.serveContents(request, response, new URL(`http://${host}${request.url}`));
      return;
    }
    // Put together as text: a path of two slashes would pass for a host.
    const url = new URL(origin + request.url);
    const isFile = options.fileRoutes.some((route) => url.pathname.startsWith(route));
    // Any page of the machine can ask a loopback port; only our own browser knows it by this name.
    if (host !== options.host || (isFile && !hasCookie(request, cookie))) {
      // A window that was led here from outside would stay empty.
      const isWindow = host === options.host && request.headers['sec-fetch-dest'] === 'document';
      response.writeHead(isWindow ? 302 : 403, isWindow ? { location: '/' } : {}).end();
      return;
    }
    await (isFile ? options.serveFiles : options.servePages)(request, response, url);
  };
  const server = createServer({ maxHeaderSize: MAX_HEADERS }, (request, response) => {
    answer(request, response).catch((error: unknown) => {
      // What follows the path may hold a token.
      console.error(`Request for ${request.url?.split('?', 1)[0]} failed:`, error);
      if (response.headersSent) response.destroy();
      else response.writeHead(500).end();
    });
  });

  server.on('upgrade', (request: IncomingMessage, socket: Socket, head: Buffer) => {
    const isOurs = request.headers.origin === origin && hasCookie(request, cookie);
    if (request.url !== CONNECTION_PATH || !isOurs) {
      socket.destroy();
      return;
    }
    sockets.handleUpgrade(request, socket, head, (connection) => sockets.emit('connection', connection));
  });

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(0, '127.0.0.1', resolve);
  });
  return {
    port: (server.address() as AddressInfo).port,
    origin,
    cookie,
    onConnection: (handler) => void sockets.on('connection', handler),
  };
}

function hasCookie({ headers }: IncomingMessage, { name, value }: { name: string; value: string }): boolean {
  // Contents may have set others of that name.
  const given = (headers.cookie ?? '').split('; ').filter((pair) => pair.startsWith(`${name}=`));
  return given.some((pair) => isSameSecret(pair.slice(name.length + 1), value));
}

/** Compares in a time that tells nothing of the secret. */
export function isSameSecret(given: string, secret: string): boolean {
  const [a, b] = [Buffer.from(given), Buffer.from(secret)];
  return a.length === b.length && timingSafeEqual(a, b);
}
