import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

import { type Browser, chromium, type Page } from 'playwright-core';

import { PROGRAM, programEnvironment } from '../../scripts/program.mjs';

export interface DrivenOptions {
  /** Origin of the local service. */
  service: string;
  /** Data of an earlier run to go on with; a new folder otherwise. */
  dataFolder?: string;
  env?: Record<string, string>;
}

export interface DrivenApplication {
  dataFolder: string;
  process: ChildProcess;
  /** The main window's page, once the loader has made way for it. */
  mainPage(): Promise<Page>;
  /** The first page for which the test holds, once it is there. */
  findPage(test: (address: URL) => boolean): Promise<Page>;
  /** What the main process has printed. */
  output(): string;
  /** Undoes what was done to the pages from outside: sizes, routes, a network that was taken away. */
  letGo(): Promise<void>;
  /** Closes the application as a user does. */
  stop(): Promise<void>;
  /** Ends the main process on the spot. */
  kill(): Promise<void>;
}

const PATIENCE = 20_000;

/** Starts the built application and reaches into its windows the way a person's hands and eyes do. */
export async function startDrivenApplication(options: DrivenOptions): Promise<DrivenApplication> {
  const dataFolder = options.dataFolder ?? mkdtempSync(join(tmpdir(), 'velmora-app-'));
  const portFile = join(dataFolder, 'profile', 'DevToolsActivePort');
  rmSync(portFile, { force: true });
  const child = spawn(process.execPath, [PROGRAM], {
    env: {
      ...(await programEnvironment()),
      VELMORA_DATA: dataFolder,
      VELMORA_SERVICE: options.service,
      VELMORA_BROWSER_FLAGS: '--remote-debugging-port=0',
      ...options.env,
    },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  let printed = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream.on('data', (text: Buffer) => (printed += text.toString('utf8')));
  }
  const ended = new Promise<void>((resolve) => void child.once('exit', () => resolve()));
  let browser = await connectBrowser(portFile, () => printed);

  const end = async (signal: NodeJS.Signals) => {
    child.kill(signal);
    await ended;
    await browser.close().catch(() => undefined);
  };
  return {
    dataFolder,
    process: child,
    mainPage: () => findPage(browser, isMainPage, () => printed),
    findPage: (test) => findPage(browser, test, () => printed),
    output: () => printed,
    letGo: async () => {
      await browser.close();
      browser = await connectBrowser(portFile, () => printed);
    },
    stop: () => end('SIGTERM'),
    kill: () => end('SIGKILL'),
  };
}

/** Connects to a browser that was started with a debugging port, whose number it writes into its profile. */
export async function connectBrowser(portFile: string, output: () => string): Promise<Browser> {
  const port = await waitFor(() => readFileSync(portFile, 'utf8').split('\n')[0], 'the browser', output);
  return chromium.connectOverCDP(`http://127.0.0.1:${port}`);
}

/** Every place inside the application is an address of the main page without an ending. */
function isMainPage({ hostname, pathname }: URL): boolean {
  return hostname === 'velmora.localhost' && !pathname.includes('.');
}

async function findPage(
  browser: Browser,
  test: (address: URL) => boolean,
  output: () => string,
): Promise<Page> {
  const pages = () => browser.contexts()[0]?.pages() ?? [];
  return waitFor(() => pages().find((page) => test(new URL(page.url()))), 'such page', output);
}

async function waitFor<Value>(
  look: () => Value | undefined,
  what: string,
  output: () => string,
): Promise<Value> {
  for (const start = performance.now(); performance.now() - start < PATIENCE; await pause(25)) {
    try {
      const found = look();
      if (found) return found;
    } catch {
      // Not there yet.
    }
  }
  throw new Error(`There is no ${what}. The application printed:\n${output()}`);
}
