import { randomUUID } from 'node:crypto';
import { addAbortSignal, Readable } from 'node:stream';

import type { PageSession } from './pageSession.ts';
import type { ShellWindow } from './shellWindow.ts';

interface SessionAnswer {
  status: number;
  /** By their names in small letters. */
  headers: Record<string, string | undefined>;
  /** One that is cut off without having announced its length ends like a whole one. */
  body: Readable;
}

interface AskOptions {
  /** In addition to the session's cookies, or in their place. They go to the address's own origin alone. */
  headers?: Record<string, string>;
  signal?: AbortSignal;
}

/** Fetches an address as the browser does: with the session's cookies, by way of its proxy, by its certificates. */
export type Ask = (address: string, options?: AskOptions) => Promise<SessionAnswer>;

interface PausedRequest {
  requestId: string;
  request: { headers: Record<string, string> };
  responseStatusCode?: number;
  responseErrorReason?: string;
  responseHeaders?: { name: string; value: string }[];
}

interface Waiting {
  headers: Record<string, string>;
  answer: (paused: PausedRequest) => void;
}

/** An answer of which nothing has been read but its first lines. */
interface Head extends Omit<SessionAnswer, 'body'> {
  page: PageSession;
  requestId: string;
  stop: () => void;
}

interface Piece {
  data: string;
  base64Encoded?: boolean;
  eof: boolean;
}

/** A connection that is silent for so long, in milliseconds, is taken for lost. */
const MAX_SILENCE = 60_000;
const PIECE_SIZE = 2 * 1024 * 1024;
const MAX_REDIRECTS = 10;

/**
 * Requests of this process, made by the browser in a hidden page: this process itself would know neither the
 * system's proxy nor the certificates that the user trusts. The page never sees an answer.
 */
export class SessionRequests {
  private readonly openPage: () => Promise<ShellWindow>;
  private readonly cookiesFor: (address: string) => Promise<string>;
  private page: Promise<PageSession> | undefined;
  /** By the mark that the page's request carries in place of its accepted types, then by the browser's id. */
  private readonly waiting = new Map<string, Waiting>();

  constructor(openPage: () => Promise<ShellWindow>, cookiesFor: (address: string) => Promise<string>) {
    this.openPage = openPage;
    this.cookiesFor = cookiesFor;
  }

  readonly ask: Ask = async (address, { headers, signal } = {}) => {
    let target = address;
    for (let redirects = 0; redirects <= MAX_REDIRECTS; redirects += 1) {
      const cookies = await this.cookiesFor(target);
      const isOwnOrigin = new URL(target).origin === new URL(address).origin;
      const given = { ...(cookies && { Cookie: cookies }), ...(isOwnOrigin && headers) };
      const answer = await this.askOnce(target, given, signal);
      const { location } = answer.headers;
      if (answer.status < 300 || answer.status > 399 || !location) return openBody(answer, signal);
      answer.stop();
      target = new URL(location, target).href;
    }
    throw new Error(`Too many redirects from ${address}`);
  };

  private async askOnce(
    address: string,
    headers: Record<string, string>,
    signal: AbortSignal | undefined,
  ): Promise<Head> {
    const page = await (this.page ??= this.preparePage());
    signal?.throwIfAborted();
    const mark = randomUUID();
    const stop = () => page.tell('Runtime.evaluate', { expression: `asked['${mark}']?.abort()` });
    signal?.addEventListener('abort', stop, { once: true });
    const answered = new Promise<PausedRequest>((answer) => this.waiting.set(mark, { headers, answer }));
    const expression = `fetch(${JSON.stringify(address)}, {
      headers: { accept: '${mark}' },
      signal: (asked['${mark}'] = new AbortController()).signal,
      cache: 'no-store',
      credentials: 'include',
      redirect: 'manual',
    }).catch(() => undefined).finally(() => delete asked['${mark}'])`;
    // The answer never reaches the page, whose own request ends when it is given up.
    const ended = page.send('Runtime.evaluate', { expression, awaitPromise: true }).then(() => {
      this.waiting.delete(mark);
      throw new Error('The request was given up.');
    });
    const answer = await soon(Promise.race([answered, ended]), stop);
    const { requestId, responseStatusCode: status, responseErrorReason, responseHeaders = [] } = answer;
    if (status === undefined) {
      stop();
      throw new Error(`The request failed: ${responseErrorReason}`);
    }
    return {
      status,
      headers: Object.fromEntries(responseHeaders.map(({ name, value }) => [name.toLowerCase(), value])),
      page,
      requestId,
      stop,
    };
  }

  private async preparePage(): Promise<PageSession> {
    const window = await this.openPage().catch((error: unknown) => {
      this.page = undefined;
      throw error;
    });
    const { session } = window;
    window.once('closed', () => (this.page = undefined));
    session.on('Inspector.targetCrashed', () => void window.close());
    await new Promise<void>((resolve) => void window.once('domReady', resolve));
    session.on<PausedRequest>('Fetch.requestPaused', (paused) => this.handle(session, paused));
    await session.send('Runtime.evaluate', { expression: 'globalThis.asked = {}' });
    await session.send('Fetch.enable', {
      patterns: [{ requestStage: 'Request' }, { requestStage: 'Response' }],
    });
    return session;
  }

  private handle(page: PageSession, paused: PausedRequest): void {
    const { requestId, request } = paused;
    const isAnswer = paused.responseStatusCode !== undefined || paused.responseErrorReason !== undefined;
    const id = isAnswer ? requestId : (request.headers.accept ?? '');
    const waiting = this.waiting.get(id);
    this.waiting.delete(id);
    if (!waiting) {
      page.tell('Fetch.continueRequest', { requestId });
      return;
    }
    if (isAnswer) {
      waiting.answer(paused);
      return;
    }
    this.waiting.set(requestId, waiting);
    // Nothing of the page that stands behind it.
    const headers = {
      'User-Agent': request.headers['User-Agent'] ?? '',
      Accept: '*/*',
      'Accept-Encoding': 'identity',
      ...waiting.headers,
    };
    page.tell('Fetch.continueRequest', {
      requestId,
      headers: Object.entries(headers).map(([name, value]) => ({ name, value })),
    });
  }
}

async function openBody(
  { status, headers, page, requestId, stop }: Head,
  signal: AbortSignal | undefined,
): Promise<SessionAnswer> {
  const { stream } = await page.send<{ stream: string }>('Fetch.takeResponseBodyAsStream', { requestId });
  const body = Readable.from(readBody(page, stream, stop), { objectMode: false, highWaterMark: PIECE_SIZE });
  body.once('close', () => {
    page.tell('IO.close', { handle: stream });
    stop();
  });
  return { status, headers, body: signal ? addAbortSignal(signal, body) : body };
}

async function* readBody(page: PageSession, handle: string, stop: () => void): AsyncGenerator<Buffer> {
  const read = () => soon(page.send<Piece>('IO.read', { handle, size: PIECE_SIZE }), stop);
  // The next piece is on its way while this one is used.
  for (let coming = read(); ;) {
    const { data, base64Encoded, eof } = await coming;
    if (!eof) coming = read();
    coming.catch(() => undefined);
    yield Buffer.from(data, base64Encoded ? 'base64' : 'utf8');
    if (eof) return;
  }
}

async function soon<Value>(value: Promise<Value>, stop: () => void): Promise<Value> {
  let timer: NodeJS.Timeout | undefined;
  const silence = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => {
      stop();
      reject(new Error('The connection has gone silent.'));
    }, MAX_SILENCE);
  });
  try {
    return await Promise.race([value, silence]);
  } finally {
    clearTimeout(timer);
  }
}
