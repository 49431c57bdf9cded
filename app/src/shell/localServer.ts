import { randomBytes, timingSafeEqual } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Socket } from 'node:net';

import { type WebSocket, WebSocketServer } from 'ws';

import type { Browser } from './browserProcess.ts';
import { readMailLink } from './mailLinks.ts';

type Serve = (request: IncomingMessage, response: ServerResponse, url: URL) => Promise<void>;

export interface LocalServerOptions {
  /** Answers requests that anybody may make: the application's own pages. */
  servePages: Serve;
  /** Answers requests of this browser alone, which carries the key: the user's files. */
  serveFiles: Serve;
  /** Paths below which the user's files lie. */
  fileRoutes: readonly string[];
  /** Answers under the hosts of contents, and refuses names that stand for nothing. */
  serveContents: Serve;
  /** Somebody has pressed a link that leads a page to a letter; the page stays where it is. */
  onMailLink(address: string): void;
}

export interface LocalServer {
  origin: string;
  /** Cookie that opens the user's files to the browser that holds it. */
  cookie: { name: string; value: string };
  onConnection(handler: (socket: WebSocket) => void): void;
}

const CONNECTION_PATH = '/connection';

/** Serves pages and files on the browser's port, which it sees under one lasting origin. */
export function startLocalServer(browser: Browser, options: LocalServerOptions): LocalServer {
  const { server, answerWith } = browser.port;
  const { host: pageHost, contentHosts } = browser.options;
  const origin = `http://${pageHost}`;
  const cookie = { name: 'files', value: randomBytes(24).toString('base64url') };
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 256 * 1024 * 1024 });

  const isContentHost = (name: string) => {
    const [start = '', end = ''] = contentHosts.split('*');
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
    const mailLink = host === pageHost ? readMailLink(url.href, origin) : undefined;
    if (mailLink) {
      // The browser itself says so; pages can't.
      if (request.headers['sec-fetch-user'] === '?1') options.onMailLink(mailLink);
      response.writeHead(204).end();
      return;
    }
    const isFile = options.fileRoutes.some((route) => url.pathname.startsWith(route));
    // Any page of the machine can ask a loopback port; only our own browser knows it by this name.
    if (host !== pageHost || (isFile && !hasCookie(request, cookie))) {
      // A window that was led here from outside would stay empty.
      const isWindow = host === pageHost && request.headers['sec-fetch-dest'] === 'document';
      response.writeHead(isWindow ? 302 : 403, isWindow ? { location: '/' } : {}).end();
      return;
    }
    await (isFile ? options.serveFiles : options.servePages)(request, response, url);
  };
  answerWith((request, response) => {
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

  return {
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
