import { type ChildProcess, execFileSync, spawn } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Readable, Writable } from 'node:stream';

import { DevtoolsPipe } from './devtoolsPipe.ts';
import { findBrowser } from './findBrowser.mjs';
import { leadMailTo } from './mailLinks.ts';
import { type OpenPort, openPort } from './openPort.ts';

/** Without its browser the application can do nothing but say so. */
export class BrowserError extends Error {
  constructor(message: string) {
    super(message);
    this.name = 'BrowserError';
  }
}

export interface BrowserOptions {
  /** The browser's own data: cookies, local storage, databases. */
  profileFolder: string;
  /** The made-up host of the application's pages, and those of contents: "*" stands for any text. */
  host: string;
  contentHosts: string;
  /** Path of the page in the first window. */
  firstPage: string;
  /** Product and version that the shell names in the user agent. */
  product: string;
  /** The user agent of every request, made from the shell's own. */
  userAgent(shellAgent: string): string;
}

export interface Browser {
  options: BrowserOptions;
  /** Answers for all of the hosts. */
  port: OpenPort;
  pipe: DevtoolsPipe;
  process: ChildProcess;
  /** Resolves when the browser has ended, whoever ended it. */
  ended: Promise<void>;
}

const UNWANTED = [
  'Translate',
  'MediaRouter',
  'LocalNetworkAccessChecks',
  // A page would come back from it without its connection to this process.
  'BackForwardCache',
  // A swipe would lead back and forth among the pages that were seen.
  'OverscrollHistoryNavigation',
  'TouchpadOverscrollHistoryNavigation',
];

const FLAGS = [
  '--remote-debugging-pipe',
  '--no-first-run',
  '--no-default-browser-check',
  '--disable-background-networking',
  '--disable-component-update',
  // Its reports of crashes reach nobody here, and their collector is a process more at each start.
  '--disable-breakpad',
  '--disable-sync',
  // After a crash it would offer to restore windows that only this process can open.
  '--hide-crash-restore-bubble',
  `--disable-features=${UNWANTED.join()}`,
  // This process ends the browser, and may have something to do after the last window is gone.
  '--keep-alive-for-test',
  // Pages can then say which of their frames may take the focus on their own.
  '--enable-blink-features=BlockingFocusWithoutUserActivation',
  // Hidden and covered pages go on working: downloads and syncs run in them.
  '--disable-background-timer-throttling',
  '--disable-renderer-backgrounding',
  '--disable-backgrounding-occluded-windows',
  '--autoplay-policy=no-user-gesture-required',
  // Every window begins as a dot, or it would be seen empty, with an address for its title.
  '--window-size=1,1',
  '--window-position=0,0',
  // Without it the browser warns of the host rules in every window.
  '--test-type',
];

/** Starts the installed browser with its first window. Whatever that asks for waits until the shell answers. */
export async function startBrowser(options: BrowserOptions): Promise<Browser> {
  const { profileFolder, host, contentHosts, firstPage, product } = options;
  const port = await openPort();
  writePreferences(options);
  const rules = [host, contentHosts].map((name) => `MAP ${name}:80 127.0.0.1:${port.port}`);
  const shellAgent = browserUserAgent(profileFolder).replace(
    '(KHTML, like Gecko)',
    `(KHTML, like Gecko) ${product}`,
  );
  const child = spawn(
    browserPath(),
    [
      ...FLAGS,
      // Chromium's sandbox does not start for the system's administrator.
      ...(process.getuid?.() === 0 ? ['--no-sandbox'] : []),
      ...(process.env.VELMORA_BROWSER_FLAGS?.split(' ') ?? []),
      `--user-data-dir=${profileFolder}`,
      `--host-resolver-rules=${rules.join(',')}`,
      `--user-agent=${options.userAgent(shellAgent)}`,
      `--app=http://${host}${firstPage}`,
    ],
    { stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'] },
  );
  const ended = new Promise<void>((resolve) => {
    child.once('exit', () => resolve());
    child.once('error', (error) => {
      console.error(`The browser did not start: ${error.message}`);
      resolve();
    });
  });
  const [, , , toBrowser, fromBrowser] = child.stdio as unknown as [null, null, null, Writable, Readable];
  return { options, port, pipe: new DevtoolsPipe(toBrowser, fromBrowser), process: child, ended };
}

/** The user agent that the installed browser sends by itself. */
function browserUserAgent(cacheFolder: string): string {
  const system = { darwin: 'Macintosh; Intel Mac OS X 10_15_7', win32: 'Windows NT 10.0; Win64; x64' };
  const platform = system[process.platform as keyof typeof system] ?? 'X11; Linux x86_64';
  const major = browserMajorVersion(cacheFolder);
  return `Mozilla/5.0 (${platform}) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/${major}.0.0.0 Safari/537.36`;
}

/** Asking the browser takes a tenth of a second, so the answer is kept until another browser stands there. */
function browserMajorVersion(cacheFolder: string): string {
  const path = browserPath();
  const facts = statSync(path);
  const stamp = `${path} ${facts.size} ${facts.mtimeMs}`;
  const cache = join(cacheFolder, 'browser-version');
  if (existsSync(cache)) {
    const [version = '', known] = readFileSync(cache, 'utf8').split('\n');
    if (known === stamp) return version;
  }
  const version = readVersion(path);
  mkdirSync(cacheFolder, { recursive: true });
  writeFileSync(cache, `${version}\n${stamp}`);
  return version;
}

function readVersion(path: string): string {
  // On Windows the browser opens a window instead of printing its version; a folder beside it is named so.
  const text =
    process.platform === 'win32'
      ? readdirSync(dirname(path)).join('\n')
      : execFileSync(path, ['--version'], { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] });
  return /(\d+)\.\d+\.\d+\.\d+/.exec(text)?.[1] ?? '120';
}

function browserPath(): string {
  const path = findBrowser();
  if (!path) {
    throw new BrowserError(
      'No browser was found. Install Chromium, Google Chrome or Microsoft Edge, or name one in VELMORA_BROWSER.',
    );
  }
  return path;
}

/**
 * What the browser reads before it starts. Mail links are this process's to open: the browser would hand them to a
 * program of the system as widgets wrote them.
 */
function writePreferences({ profileFolder, host }: BrowserOptions): void {
  const file = join(profileFolder, 'Default', 'Preferences');
  mkdirSync(join(profileFolder, 'Default'), { recursive: true });
  const preferences = {
    ...(readPreferences(file) ?? firstPreferences(host)),
    custom_handlers: leadMailTo(host),
  };
  writeFileSync(file, JSON.stringify(preferences));
}

/** None before the first start, nor when the browser itself could not read them. */
function readPreferences(file: string): object | undefined {
  try {
    return JSON.parse(readFileSync(file, 'utf8')) as object;
  } catch {
    return undefined;
  }
}

/**
 * The content servers' cookies are those of other sites, and what our pages store is never cleared to make room, since
 * it holds the user's notes.
 */
function firstPreferences(host: string) {
  return {
    profile: {
      cookie_controls_mode: 0,
      block_third_party_cookies: false,
      content_settings: { exceptions: { durable_storage: { [`http://${host}:80,*`]: { setting: 1 } } } },
    },
    credentials_enable_service: false,
  };
}
