/*
 * Builds the main process out of its parts and ties them to one browser. The constructor prepares
 * what needs no running shell: settings, file access, content hosts, updates and the start values.
 * `run` then starts the shell, makes the windows object and the menu, registers the handlers, sets
 * the request rule and opens the windows, in that order. `shell` and `windows` stay undefined
 * until `run` sets them, so callbacks handed out earlier look them up at the moment they are
 * called.
 */
import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

import {
  BOOK_ROUTE,
  BOOK_SCHEME,
  type DeploymentSettings,
  FILE_ROUTE,
  FRAME_SCRIPT,
  type PageNoticeName,
  type PageNotices,
} from '@velmora/contract';

import { getDeviceInfo } from '../device/deviceInfo.ts';
import { abortBookDownload, streamBookDownload } from '../download/streamBookDownload.ts';
import { FileAccess } from '../files/fileAccess.ts';
import { ApplicationMenu, menuAccelerators } from '../menu/applicationMenu.ts';
import { chooseMenuItem } from '../menu/menuActions.ts';
import { generateTemplateForAppMenu } from '../menu/menuTemplate.ts';
import {
  cookieHandlers,
  fileHandlers,
  openBookHandler,
  openLink,
  registerHandlers,
} from '../messages/handlers.ts';
import { ContentHosts } from '../requests/contentHosts.ts';
import { PAGE_HOST } from '../requests/hosts.ts';
import { TOKEN_COOKIE } from '../requests/interactives.ts';
import { requestRule } from '../requests/loginHeaders.ts';
import type { RequestFacts } from '../requests/requestFacts.ts';
import { bookPolicy, mainPagePolicy } from '../requests/scriptPolicy.ts';
import { serveContentHost } from '../requests/serveBook.ts';
import { serveFiles } from '../requests/serveFiles.ts';
import { servePages } from '../requests/servePages.ts';
import { currentAppConfig, type Product } from '../settings/appConfig.ts';
import { type Folders, PATH_LOCALE_SELECTED } from '../settings/folders.ts';
import { storeLanguage } from '../settings/language.ts';
import type { MainValues } from '../settings/mainValues.ts';
import { readSettings } from '../settings/settings.ts';
import {
  type Ask,
  type Browser,
  documentScript,
  type Shell,
  type ShellWindow,
  startShell,
} from '../shell/index.ts';
import { Updates } from '../updates/updates.ts';
import { Windows } from '../windows/windows.ts';
import { APPLICATION, type Beginning } from './beginning.ts';
import { readInstallationKey } from './installationKey.ts';

const IS_MAC = process.platform === 'darwin';
/** Set by the development start; the pages then come from there, unless the command line says otherwise. */
const DEVELOPMENT_SERVER = process.argv.includes('--noDevServer')
  ? undefined
  : process.env.VELMORA_DEV_SERVER;

/**
 * Milliseconds that `sendLastNotes` waits for the page's `notes-sent` before the application ends
 * without it.
 */
const ENDING_PATIENCE = 3500;

/** The main process from the browser's start to the end of its last window. */
export class Application {
  private readonly browser: Browser;
  private readonly folders: Folders;
  private readonly values: MainValues;
  private readonly product: Product;
  private readonly settings: DeploymentSettings;
  private readonly files: FileAccess;
  private readonly hosts: ContentHosts;
  /**
   * Field initialisers run before the constructor's body, so the menu is there when `Updates`
   * receives it. A change that comes before the main window exists reaches no page; a page can ask
   * for the current state with `get-menu`.
   */
  private readonly menu = new ApplicationMenu(IS_MAC, (view) => this.tellMainPage('menu-changed', view));
  private readonly updates: Updates;
  private shell: Shell | undefined;
  private windows: Windows | undefined;
  /**
   * Does nothing until `sendLastNotes` puts the `resolve` of its promise here, so a `notes-sent`
   * that nobody waits for has no effect.
   */
  private onNotesSent: () => void = () => undefined;

  constructor({ browser, folders, product, values }: Beginning) {
    this.browser = browser;
    this.folders = folders;
    this.product = product;
    this.values = values;
    this.settings = readSettings(folders.settings);
    this.files = new FileAccess({
      writable: [folders.downloads, folders.extracted, folders.assets],
      readable: [folders.pages],
    });
    // On a first start this writes the key file into the base folder, which must therefore exist
    // by now; otherwise the constructor throws.
    this.hosts = new ContentHosts(readInstallationKey(folders.base), folders);
    this.updates = new Updates({
      ask: this.ask,
      settings: this.settings.host,
      version: this.product.version,
      dataFolder: folders.base,
      programFolder: dirname(folders.pages),
      menu: this.menu,
      quit: () => this.quit(),
    });
    this.setStartValues();
  }

  /** For parts that are made before there is a browser to ask. */
  private readonly ask: Ask = async (address, options) => {
    // The function is async, so a caller that comes too early gets a rejected promise and not an
    // exception at the call.
    if (!this.shell) throw new Error('The browser has not started yet.');
    return this.shell.ask(address, options);
  };

  /**
   * Resolves when the shell has ended, not when the windows are open. The menu and the handlers
   * are set up before a window opens, so that the first page already finds answers to its
   * messages.
   */
  async run(): Promise<void> {
    const shell = await this.startShell();
    this.shell = shell;
    this.windows = new Windows(shell, this.values);
    this.windows.createNoNetworkPopupPath();
    this.buildMenu();
    this.registerHandlers(shell, this.windows);
    // Awaited before the windows open, so that the rule is in place for the main window's first
    // requests.
    await shell.rewriteRequests(requestRule(this.settings, this.values, PAGE_HOST));
    // Not awaited: `run` has to go on to `shell.ended` while the windows open. If opening fails,
    // the shell is told to quit, which would otherwise leave a process without a main window.
    this.openWindows(this.windows).catch((error: unknown) => {
      console.error('The main window did not open:', error);
      return shell.quit();
    });
    await shell.ended;
  }

  /**
   * One step after the other: when either window fails, the updates don't start and the error goes
   * to the `catch` in `run`.
   */
  private async openWindows(windows: Windows): Promise<void> {
    await windows.createMainWindow();
    await windows.createQueueWindow();
    this.updates.start();
  }

  /** Answers false when the application is about to end. */
  bringToFront(): boolean {
    // Before `run` has set the shell, `isEnding` isn't asked and the answer is true, though there
    // is no window to bring forward yet. The method has the form of the `onSecondStart` that
    // `claimSingleInstance` takes, where false makes the later start wait for its turn.
    if (this.shell?.isEnding()) return false;
    void this.windows?.bringToFront();
    return true;
  }

  /** Before the browser has a window, the browser ends with this process. */
  async quit(): Promise<void> {
    if (this.shell) await this.shell.quit();
    else process.exit();
  }

  private setStartValues(): void {
    const { folders, values } = this;
    const device = getDeviceInfo();
    values.set('USER_DATA_BASE_PATH', folders.base);
    values.set('USER_DATA_DOWNLOAD_PATH', folders.downloads);
    values.set('USER_DATA_EXTRACTED_PATH', folders.extracted);
    values.set('USER_DATA_ASSETS_PATH', folders.assets);
    values.set('USER_DATA_LOCALE_FILE_PATH', join(folders.base, PATH_LOCALE_SELECTED));
    values.set('USER_DATA_DEVICE_ID', device.id);
    values.set('APP_DEVICE_INFO', device);
    values.set('APP_VERSION', this.product.version);
    // Anything but these two names counts as production: `qa` gives false, while an unknown name
    // such as `test` gives true.
    values.set('IS_PRODUCTION', !['stg', 'qa'].includes(currentAppConfig().APP_ENV));
  }

  /**
   * Shares its name with the imported function that it calls at its end: `this.startShell` is this
   * method, plain `startShell` the import. The callbacks below are made before `this.shell` is
   * set, which is why those that need it use `?.`.
   */
  private startShell(): Promise<Shell> {
    const { folders, values, files } = this;
    const origin = `http://${PAGE_HOST}`;
    const requestFacts: RequestFacts = {
      pageFolder: folders.pages,
      values,
      files,
      hosts: this.hosts,
      ask: this.ask,
      scriptPolicies: { page: mainPagePolicy(this.settings, origin), book: bookPolicy(origin) },
      developmentServer: DEVELOPMENT_SERVER,
      // Looks the cookie up anew at each call, so a login or logout in between takes effect.
      // Before the shell is set the result is undefined.
      readToken: async () => this.shell?.cookies.valueFor(this.settings.host.webAddress, TOKEN_COOKIE),
      // Without a shell no key has a sender, so the answer is false.
      isFromPage: (key: string) => Boolean(this.shell?.messages.findSender(key)),
    };
    return startShell(this.browser, {
      server: {
        fileRoutes: [FILE_ROUTE, BOOK_ROUTE],
        servePages: (request, response, url) => servePages(requestFacts, request, response, url),
        serveFiles: (request, response, url) => serveFiles(requestFacts, request, response, url),
        serveContents: (request, response, url) => serveContentHost(requestFacts, request, response, url),
        onMailLink: openLink,
      },
      firstSize: { width: 1380, height: 700 },
      emptyPage: '/requests.html',
      // The way out leads through here: `quit` asks the shell, and the shell calls this before it
      // ends.
      beforeQuit: () => this.sendLastNotes(),
      accelerators: menuAccelerators(IS_MAC),
      // Ends in the same `choose` as the `menu-chosen` message; only the search for the item
      // differs, by accelerator here and by id there.
      onAccelerator: (accelerator, window) => this.choose(this.menu.findByAccelerator(accelerator), window),
      framesScript: [
        documentScript('bookDocument', {
          host: PAGE_HOST,
          ...this.product,
          scheme: BOOK_SCHEME,
          route: BOOK_ROUTE,
        }),
        readFileSync(join(folders.pages, FRAME_SCRIPT), 'utf8'),
      ].join('\n'),
      onWindowRefused: openLink,
    });
  }

  /** A service that doesn't answer keeps nobody from leaving. */
  private async sendLastNotes(): Promise<void> {
    const page = this.windows?.queueWindow;
    // The resolver is in place before the message goes out, so that even an immediate `notes-sent`
    // is caught.
    const sent = new Promise<void>((resolve) => (this.onNotesSent = resolve));
    // Without a queue window, or when the message isn't delivered, nobody would answer; the method
    // then returns without waiting.
    const isHeard = page && this.shell?.messages.send(page, 'application-ending', undefined);
    if (isHeard) await Promise.race([sent, pause(ENDING_PATIENCE)]);
  }

  /**
   * Makes the whole menu anew from the current values. It runs once at the start and again after
   * each change of language.
   */
  private buildMenu(): void {
    this.menu.set(
      generateTemplateForAppMenu({
        values: this.values,
        pageFolder: this.folders.pages,
        applicationName: APPLICATION.name,
        version: this.product.version,
        isMac: IS_MAC,
        isDevelopment: DEVELOPMENT_SERVER !== undefined,
        actions: {
          checkForUpdate: this.updates.check,
          restartToUpdate: () => void this.updates.restart(),
          toggleDeveloperTools: (window) => void window.toggleDeveloperTools(),
          // The windows are looked up when the item is chosen, so the actions outlast a menu that
          // was built earlier and do nothing where a window is missing.
          showQueue: () => void this.windows?.showQueueWindow(),
          closeMainWindow: () => void this.windows?.mainWindow?.close(),
        },
      }),
    );
  }

  /**
   * The first table answers requests, so what its functions return matters; the second takes
   * notices and returns nothing, which is why promises there are dropped with `void`.
   */
  private registerHandlers(shell: Shell, windows: Windows): void {
    registerHandlers(
      shell,
      {
        getGlobal: (name) => this.values.getByName(name),
        'get-settings': () => this.settings,
        'get-menu': () => this.menu.view(),
        'reload-app': (query) => windows.reload(query ?? ''),
        'count-as-pressed': (_payload, sender) => sender.countAsPressed(),
        'open-book': openBookHandler(this.values),
        'book-download-stream': (request, sender, gone) =>
          streamBookDownload(request, {
            gone,
            folder: this.folders.downloads,
            ask: this.ask,
            // Progress goes only to the page that asked for the download, not to every window.
            tell: (progress) => shell.messages.send(sender, 'book-download-progress', progress),
          }),
        'book-download-abort': abortBookDownload,
        ...cookieHandlers(shell),
        ...fileHandlers(this.files, this.hosts, shell),
      },
      {
        'open-new-window': (address) => void windows.openPopup(address),
        'post-to-new-window': (post) => void windows.openPosted(post),
        'on-lang-change': (locale) => {
          // Must come before the menu is built, which is generated from these same values and
          // would otherwise keep the former language.
          storeLanguage(locale, this.values);
          this.buildMenu();
        },
        'notes-sent': () => this.onNotesSent(),
        'menu-chosen': (id, window) => this.choose(this.menu.findById(id), window),
      },
    );
  }

  /**
   * Takes the item's type from `chooseMenuItem`, so that the result of either search can be passed
   * on as it is.
   */
  private choose(item: Parameters<typeof chooseMenuItem>[0], window: ShellWindow): void {
    // `??` falls back to the application's name only when TITLE is missing; an empty title stays
    // empty.
    const about = { name: currentAppConfig().TITLE ?? APPLICATION.name, version: this.product.version };
    void chooseMenuItem(item, window, () => this.tellMainPage('show-about', about));
  }

  /**
   * `Name` ties the payload to the notice, so a wrong pair doesn't compile. Without a main window
   * the notice is dropped, not kept for later.
   */
  private tellMainPage<Name extends PageNoticeName>(name: Name, payload: PageNotices[Name]): void {
    const window = this.windows?.mainWindow;
    if (window) this.shell?.messages.send(window, name, payload);
  }
}
