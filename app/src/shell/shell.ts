import { browserUserAgent, startBrowser } from './browserProcess.ts';
import { CookieStore } from './cookieStore.ts';
import { liftSameOriginPolicy } from './crossOrigin.ts';
import type { DevtoolsPipe } from './devtoolsPipe.ts';
import { type LocalServerOptions, startLocalServer } from './localServer.ts';
import { PageMessages } from './pageMessages.ts';
import { type HeaderRule, rewriteHeaders } from './requestHeaders.ts';
import { watchShortcuts } from './shortcuts.ts';
import { type PageTarget, ShellWindow } from './shellWindow.ts';
import { watchWindowOpenings, type WindowOpening } from './windowOpenings.ts';

export interface WindowOptions {
  address: string;
  width: number;
  height: number;
  /** The page may send messages to this process, reach files and read the servers' answers. */
  trusted?: boolean;
}

export interface ShellOptions {
  /** The browser's own data: cookies, local storage, databases. */
  profileFolder: string;
  /** Product and version that the user agent names. */
  product: string;
  /** The user agent of every request, made from the shell's own. */
  userAgent(shellAgent: string): string;
  server: LocalServerOptions;
  /** The window that is shown at once. Its page needs nothing of this process. */
  firstWindow: { path: string; width: number; height: number };
  accelerators: string[];
  onAccelerator(accelerator: string, window: ShellWindow): void;
  /** A page asked for a window and got none. */
  onWindowRefused(address: string): void;
}

export interface Shell {
  origin: string;
  firstWindow: ShellWindow;
  messages: PageMessages;
  cookies: CookieStore;
  /** Opens a window that stays minimised until it is shown. */
  openWindow(options: WindowOptions): Promise<ShellWindow>;
  /** Loads a page that is never shown. */
  openHiddenPage(address: string): Promise<ShellWindow>;
  rewriteHeaders(rule: HeaderRule): Promise<void>;
  /** Ends the browser in its own way, so that it stores what its pages wrote. */
  quit(): Promise<void>;
  /** Resolves when the browser has ended, whoever ended it. */
  ended: Promise<void>;
}

const QUIT_PATIENCE = 5000;

/** Starts the installed browser and gives this process its windows, requests, cookies and pages' messages. */
export async function startShell(options: ShellOptions): Promise<Shell> {
  const server = await startLocalServer(options.server);
  const shellAgent = browserUserAgent(options.profileFolder).replace(
    '(KHTML, like Gecko)',
    `(KHTML, like Gecko) ${options.product}`,
  );
  const browser = startBrowser({
    profileFolder: options.profileFolder,
    address: server.origin + options.firstWindow.path,
    width: options.firstWindow.width,
    height: options.firstWindow.height,
    hosts: { [options.server.host]: server.port },
    userAgent: options.userAgent(shellAgent),
  });
  const { pipe } = browser;
  const ended = new Promise<void>((resolve) => void browser.process.once('exit', () => resolve()));

  const windows = new Windows(pipe, server.origin, options);
  const firstTarget = firstPage(pipe);
  await watchWindowOpenings(pipe, windows);
  const firstWindow = windows.prepare(await firstTarget);

  const cookies = new CookieStore(pipe, () => windows.anySession());
  await cookies.set({ url: server.origin, ...server.cookie, httpOnly: true, sameSite: 'Strict' });

  return {
    origin: server.origin,
    firstWindow,
    messages: new PageMessages(server, () => windows.trusted),
    cookies,
    openWindow: (wanted) => windows.open(wanted),
    openHiddenPage: (address) => windows.openHidden(address),
    rewriteHeaders: (rule) => rewriteHeaders(pipe, rule),
    quit: async () => {
      const timer = setTimeout(() => browser.process.kill('SIGKILL'), QUIT_PATIENCE);
      await pipe.send('Browser.close').catch(() => undefined);
      await ended;
      clearTimeout(timer);
    },
    ended,
  };
}

/** The window that came up with the browser is there before anything can be told to wait. */
function firstPage(pipe: DevtoolsPipe): Promise<PageTarget> {
  return new Promise((resolve) => {
    pipe.on('event', function attached({ method, params }) {
      const { sessionId, targetInfo } = params as unknown as {
        sessionId: string;
        targetInfo: { targetId: string; type: string };
      };
      if (method !== 'Target.attachedToTarget' || targetInfo.type !== 'page') return;
      pipe.off('event', attached);
      resolve({ targetId: targetInfo.targetId, sessionId });
    });
  });
}

interface Expected {
  trusted: boolean;
  opened(window: ShellWindow): void;
}

class Windows implements WindowOpening {
  readonly trusted = new Set<ShellWindow>();
  private readonly all = new Map<string, ShellWindow>();
  /** Windows that this process asked for and that have not come up yet, by address. */
  private readonly expected = new Map<string, Expected>();
  private readonly pipe: DevtoolsPipe;
  private readonly origin: string;
  private readonly options: ShellOptions;

  constructor(pipe: DevtoolsPipe, origin: string, options: ShellOptions) {
    this.pipe = pipe;
    this.origin = origin;
    this.options = options;
    pipe.on('event', ({ method, params }) => {
      if (method !== 'Target.detachedFromTarget') return;
      const window = this.all.get(params.sessionId as string);
      if (!window) return;
      this.all.delete(params.sessionId as string);
      this.trusted.delete(window);
      window.emit('closed');
    });
  }

  anySession(): string | undefined {
    return this.all.keys().next().value;
  }

  open({ address, width, height, trusted = false }: WindowOptions): Promise<ShellWindow> {
    const features = `popup,noopener,width=${width},height=${height}`;
    const expression = `window.open(${JSON.stringify(address)}, '_blank', '${features}')`;
    return this.expect(address, trusted, async () => {
      const [opener] = this.all.values();
      if (!opener) throw new Error('No window is left to open another from.');
      await opener.send('Runtime.evaluate', { expression, userGesture: true });
    });
  }

  openHidden(address: string): Promise<ShellWindow> {
    return this.expect(address, true, async () => {
      await this.pipe.send('Target.createTarget', { url: address, hidden: true });
    });
  }

  prepare(target: PageTarget): ShellWindow {
    const window = new ShellWindow(this.pipe, target);
    this.all.set(target.sessionId, window);
    window.tell('Page.enable');
    window.tell('Page.setLifecycleEventsEnabled', { enabled: true });
    window.tell('Page.addScriptToEvaluateOnNewDocument', { source: handOverKey(this.origin, window.key) });
    watchShortcuts(window, this.options.accelerators, (accelerator) =>
      this.options.onAccelerator(accelerator, window),
    );
    return window;
  }

  /** Only windows that this process asked for may load. */
  admit({ sessionId }: PageTarget, address: string): boolean {
    const expected = this.expected.get(address);
    const window = this.all.get(sessionId);
    if (!expected || !window) {
      // Outside this browser nothing answers under our own origin.
      if (!address.startsWith(`${this.origin}/`)) this.options.onWindowRefused(address);
      return false;
    }
    if (expected.trusted) this.trusted.add(window);
    return true;
  }

  loading({ sessionId }: PageTarget, address: string): void {
    const window = this.all.get(sessionId);
    if (!window) return;
    if (this.trusted.has(window)) liftSameOriginPolicy(window, this.origin);
    this.expected.get(address)?.opened(window);
    this.expected.delete(address);
  }

  private async expect(address: string, trusted: boolean, ask: () => Promise<void>): Promise<ShellWindow> {
    const { href } = new URL(address, this.origin);
    const opened = new Promise<ShellWindow>((resolve) => {
      this.expected.set(href.split('#', 1)[0] ?? href, { trusted, opened: resolve });
    });
    await ask();
    return opened;
  }
}

/**
 * The page's connection module asks for the key by an event as soon as it is loaded, once. Nothing of it
 * hangs on the window, where the frames of a book could find it.
 */
function handOverKey(origin: string, key: string): string {
  return `if (window === top && location.origin === ${JSON.stringify(origin)})
    addEventListener('shell-connect', (event) => {
      event.stopImmediatePropagation();
      event.detail(${JSON.stringify(key)});
    }, { once: true, capture: true });`;
}
