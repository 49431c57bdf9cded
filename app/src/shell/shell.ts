import { setTimeout as pause } from 'node:timers/promises';

import { type Browser, BrowserError } from './browserProcess.ts';
import { CookieStore } from './cookieStore.ts';
import { type LocalServerOptions, startLocalServer } from './localServer.ts';
import { PageMessages } from './pageMessages.ts';
import { type RequestRule, rewriteRequests } from './requestRule.ts';
import { type Ask, SessionRequests } from './sessionRequests.ts';
import type { ShellWindow, Size } from './shellWindow.ts';
import { ShellWindows, type WindowOptions, type WindowSurroundings } from './shellWindows.ts';
import { clearSite, clearWorkers } from './siteStorage.ts';
import { watchWindowOpenings } from './windowOpenings.ts';

export interface ShellOptions extends Pick<
  WindowSurroundings,
  'accelerators' | 'onAccelerator' | 'framesScript' | 'onWindowRefused'
> {
  server: LocalServerOptions;
  /** What the first window will measure. Its page needs nothing of this process. */
  firstSize: Size;
  /** Path of a page that does nothing, for requests of this process. */
  emptyPage: string;
  /** What is to be done before the browser ends, whoever ends it. */
  beforeQuit: () => Promise<void>;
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
  rewriteRequests(rule: RequestRule): Promise<void>;
  /** Requests of this process, as the browser makes them. */
  ask: Ask;
  /** Removes all that pages of the host have stored. */
  clearSite(host: string): Promise<void>;
  /** Ends the browser in its own way, so that it stores what its pages wrote. */
  quit(): Promise<void>;
  isEnding(): boolean;
  /** Resolves when the browser has ended, whoever ended it. */
  ended: Promise<void>;
}

const QUIT_PATIENCE = 5000;

/** Gives this process the browser's windows, requests, cookies and pages' messages. */
export async function startShell(browser: Browser, options: ShellOptions): Promise<Shell> {
  const { pipe, ended } = browser;
  const server = startLocalServer(browser, options.server);

  const { accelerators, onAccelerator, framesScript, onWindowRefused } = options;
  const windows = new ShellWindows(pipe, {
    origin: server.origin,
    fileRoutes: options.server.fileRoutes,
    accelerators,
    onAccelerator,
    framesScript,
    onWindowRefused,
  });
  const endedEarly = ended.then(() => {
    throw new BrowserError('The browser ended before it had a window. Does it start by itself?');
  });
  const firstTarget = watchWindowOpenings(pipe, windows).catch(() => endedEarly);
  const firstWindow = windows.prepare(await Promise.race([firstTarget, endedEarly]));
  firstWindow.beginAs(options.firstSize);

  const cookies = new CookieStore(pipe, () => windows.anyPage());
  await clearWorkers(firstWindow.session, server.origin);
  const openServer = () =>
    cookies.set({ url: server.origin, ...server.cookie, httpOnly: true, sameSite: 'Strict' });
  await openServer();

  const requests = new SessionRequests(
    () => windows.openHidden(server.origin + options.emptyPage, false),
    (address) => cookies.headerFor(address),
  );

  let ending: Promise<void> | undefined;
  /** The browser's network is a process of its own. After a crash it lacks the cookie, and the pages lack us. */
  const returnFromCrash = async () => {
    // What a process is asked as it dies is never answered.
    await pause(500, undefined, { ref: false });
    if (ending || (await cookies.valueFor(server.origin, server.cookie.name))) return;
    console.error("The browser's network has crashed.");
    await openServer();
    for (const { session } of windows.trusted) session.tell('Page.reload');
  };
  let check = Promise.resolve();
  server.onConnection((socket) => {
    socket.on('close', () => void (check = check.then(returnFromCrash).catch(() => undefined)));
  });

  const end = async () => {
    await options.beforeQuit().catch((error: unknown) => console.error('The end was not prepared:', error));
    const timer = setTimeout(() => browser.process.kill('SIGKILL'), QUIT_PATIENCE);
    await pipe.send('Browser.close').catch(() => undefined);
    await ended;
    clearTimeout(timer);
  };
  return {
    origin: server.origin,
    firstWindow,
    messages: new PageMessages(server, () => windows.trusted),
    cookies,
    openWindow: (wanted) => windows.open(wanted),
    openHiddenPage: (address) => windows.openHidden(address, true),
    ask: requests.ask,
    rewriteRequests: (rule) => rewriteRequests(pipe, rule),
    clearSite: (host) => clearSite(windows.anyPage(), host, server.origin),
    isEnding: () => ending !== undefined,
    quit: () => (ending ??= end()),
    ended,
  };
}
