import { EventEmitter } from 'node:events';
import type { Readable, Writable } from 'node:stream';

export type Params = Record<string, unknown>;

export interface DevtoolsEvent {
  method: string;
  params: Params;
  sessionId?: string;
}

class DevtoolsError extends Error {
  constructor(method: string, message: string) {
    super(`${method}: ${message}`);
    this.name = 'DevtoolsError';
  }
}

interface Answer {
  id?: number;
  result?: Params;
  error?: { message: string };
  method?: string;
  params?: Params;
  sessionId?: string;
}

interface Waiting {
  method: string;
  sessionId?: string;
  resolve: (result: Params) => void;
  reject: (error: Error) => void;
}

/**
 * The browser's DevTools protocol over two pipes: messages are JSON texts that end in a zero byte.
 * Events are emitted as "event", and under the id of the session that they belong to.
 */
export class DevtoolsPipe extends EventEmitter<Record<string, [DevtoolsEvent]>> {
  private readonly toBrowser: Writable;
  private readonly waiting = new Map<number, Waiting>();
  private lastId = 0;
  private closed = false;

  constructor(toBrowser: Writable, fromBrowser: Readable) {
    super();
    this.setMaxListeners(0);
    this.toBrowser = toBrowser;
    let rest: Buffer[] = [];
    fromBrowser.on('data', (chunk: Buffer) => {
      let start = 0;
      for (let end = chunk.indexOf(0); end >= 0; end = chunk.indexOf(0, start)) {
        rest.push(chunk.subarray(start, end));
        this.receive(JSON.parse(Buffer.concat(rest).toString('utf8')) as Answer);
        rest = [];
        start = end + 1;
      }
      if (start < chunk.length) rest.push(chunk.subarray(start));
    });
    fromBrowser.on('close', () => this.end());
    // The browser may be gone before the last command is written.
    toBrowser.on('error', () => this.end());
    fromBrowser.on('error', () => this.end());
  }

  async send<Result = Params>(method: string, params: Params = {}, sessionId?: string): Promise<Result> {
    if (this.closed) throw new DevtoolsError(method, 'the browser has ended');
    this.lastId += 1;
    const id = this.lastId;
    const answer = new Promise<Params>((resolve, reject) => {
      this.waiting.set(id, { method, sessionId, resolve, reject });
    });
    this.toBrowser.write(`${JSON.stringify({ id, method, params, sessionId })}\0`);
    return (await answer) as Result;
  }

  private receive(answer: Answer): void {
    if (answer.id === undefined) {
      const event = { method: answer.method ?? '', params: answer.params ?? {}, sessionId: answer.sessionId };
      this.emit('event', event);
      if (event.sessionId) this.emit(event.sessionId, event);
      if (event.method === 'Target.detachedFromTarget') this.endSession(event.params.sessionId as string);
      return;
    }
    const waiting = this.waiting.get(answer.id);
    this.waiting.delete(answer.id);
    if (answer.error) waiting?.reject(new DevtoolsError(waiting.method, answer.error.message));
    else waiting?.resolve(answer.result ?? {});
  }

  /** The browser leaves commands unanswered whose page has gone. */
  private endSession(sessionId: string): void {
    this.removeAllListeners(sessionId);
    this.refuse('the page has gone', (waiting) => waiting.sessionId === sessionId);
  }

  private end(): void {
    this.closed = true;
    this.refuse('the browser has ended', () => true);
  }

  private refuse(reason: string, isMeant: (waiting: Waiting) => boolean): void {
    for (const [id, waiting] of this.waiting) {
      if (!isMeant(waiting)) continue;
      this.waiting.delete(id);
      waiting.reject(new DevtoolsError(waiting.method, reason));
    }
  }
}
