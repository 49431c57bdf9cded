import type { WebSocket } from 'ws';

import { isSameSecret, type LocalServer } from './localServer.ts';
import type { ShellWindow } from './shellWindow.ts';

type RequestHandler = (payload: unknown, sender: ShellWindow, gone: AbortSignal) => unknown;
type NoticeHandler = (payload: unknown, sender: ShellWindow) => unknown;

interface PageMessage {
  id?: number;
  name: string;
  payload?: unknown;
}

/** Named messages between trusted pages and this process, over one web socket for each page. */
export class PageMessages {
  private readonly requests = new Map<string, RequestHandler>();
  private readonly notices = new Map<string, NoticeHandler>();
  private readonly sockets = new Map<ShellWindow, WebSocket>();
  private readonly trustedWindows: () => Iterable<ShellWindow>;

  constructor(server: LocalServer, trustedWindows: () => Iterable<ShellWindow>) {
    this.trustedWindows = trustedWindows;
    server.onConnection((socket) => {
      // The socket closes after a failure; without a listener the process would end as well.
      socket.on('error', (error) => console.error(`A page's connection failed: ${error.message}`));
      // A page introduces itself with the key that was given to its window.
      socket.once('message', (data: Buffer) => {
        const key = data.toString('utf8');
        const sender = this.findSender(key);
        if (!sender) {
          socket.close();
          return;
        }
        this.sockets.set(sender, socket);
        const gone = new AbortController();
        socket.on('close', () => {
          gone.abort();
          if (this.sockets.get(sender) === socket) this.sockets.delete(sender);
        });
        socket.on('message', (message: Buffer) => {
          void this.receive(JSON.parse(message.toString('utf8')) as PageMessage, sender, socket, gone.signal);
        });
      });
    });
  }

  /** The handler's signal tells that the page which waits for the answer has gone. */
  handle(name: string, handler: RequestHandler): void {
    this.requests.set(name, handler);
  }

  on(name: string, handler: NoticeHandler): void {
    this.notices.set(name, handler);
  }

  /** Answers whether the window has a page that listens. */
  send(window: ShellWindow, name: string, payload: unknown): boolean {
    const socket = this.sockets.get(window);
    socket?.send(JSON.stringify({ name, payload }));
    return socket !== undefined;
  }

  /** The window whose page holds the key. */
  findSender(key: string): ShellWindow | undefined {
    return [...this.trustedWindows()].find((window) => isSameSecret(key, window.key));
  }

  private async receive(
    message: PageMessage,
    sender: ShellWindow,
    socket: WebSocket,
    gone: AbortSignal,
  ): Promise<void> {
    const { id, name, payload } = message;
    if (id === undefined) {
      try {
        await this.notices.get(name)?.(payload, sender);
      } catch (error) {
        console.error(`The notice "${name}" failed:`, error);
      }
      return;
    }
    try {
      const handler = this.requests.get(name);
      if (!handler) throw new Error(`Nothing answers the request "${name}".`);
      socket.send(JSON.stringify({ id, reply: await handler(payload, sender, gone) }));
    } catch (error) {
      socket.send(JSON.stringify({ id, error: error instanceof Error ? error.message : String(error) }));
    }
  }
}
