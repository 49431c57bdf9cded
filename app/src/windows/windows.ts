import { setTimeout as pause } from 'node:timers/promises';

import { type FormPost, RUN } from '@velmora/contract';

import { currentAppConfig } from '../settings/appConfig.ts';
import type { MainValues } from '../settings/mainValues.ts';
import { documentScript, openExternally, type Shell, type ShellWindow } from '../shell/index.ts';

/** Milliseconds for which the main window waits for the loader. */
const LOADER_PATIENCE = 1500;

/** Milliseconds in which a desktop brings up a window. The loader lies behind it, or the desktop would show. */
const ANIMATION = 300;

/** The application's windows. Pop-up windows are not kept. */
export class Windows {
  readonly loadingWindow: ShellWindow;
  mainWindow: ShellWindow | undefined;
  queueWindow: ShellWindow | undefined;
  private isMainWindowShown = false;
  private readonly loaderPainted: Promise<void>;
  private readonly shell: Shell;
  private readonly values: MainValues;

  constructor(shell: Shell, values: MainValues) {
    this.shell = shell;
    this.values = values;
    this.loadingWindow = shell.firstWindow;
    // What starts beside the loader keeps it from the screen; one that is never drawn holds nothing up.
    const painted = this.loadingWindow.untilPainted().catch(() => undefined);
    this.loaderPainted = Promise.race([painted, pause(LOADER_PATIENCE)]);
    void this.loaderPainted.then(() => this.loadingWindow.showMaximised());
    // Whoever closes the loader does not want to see what it stands for.
    this.loadingWindow.once('closed', () => {
      if (!this.isMainWindowShown) void shell.quit();
    });
  }

  /** Comes up behind the loader and takes its place once there is something to see. */
  async createMainWindow(): Promise<void> {
    await this.loaderPainted;
    const window = await this.shell.openWindow({
      address: this.shell.origin,
      width: 1380,
      height: 768,
      trusted: true,
    });
    this.mainWindow = window;
    // The main window is the application: nothing goes on without it.
    window.once('closed', () => void this.shell.quit());
    await new Promise<void>((resolve) => void window.once('filled', resolve));
    await this.replaceLoader(window);
  }

  /** Brings what the user sees of the application before the windows of others. */
  async bringToFront(): Promise<void> {
    await (this.isMainWindowShown ? this.mainWindow : this.loadingWindow)?.show();
  }

  async createQueueWindow(): Promise<void> {
    this.queueWindow = await this.shell.openHiddenPage(`${this.shell.origin}/queue.html`);
  }

  /** A page that was made hidden stays so: the queue moves into a window that can be seen. */
  async showQueueWindow(): Promise<void> {
    if (!this.queueWindow) return;
    await this.queueWindow.close();
    this.queueWindow = await this.shell.openWindow({
      address: `${this.shell.origin}/queue.html`,
      width: 800,
      height: 600,
      trusted: true,
    });
    await this.queueWindow.show();
  }

  createNoNetworkPopupPath(): void {
    this.values.set('NO_NETWORK_HTMLPOPUP_PATH', `${this.shell.origin}/networkerror.html`);
  }

  async reload(query: string): Promise<void> {
    await this.mainWindow?.load(`${this.shell.origin}/${query}`);
  }

  /** Opens a web address in a window of its own; the system's programs take what is none. */
  async openPopup(address: string): Promise<void> {
    const { origin } = this.shell;
    const url = new URL(address, origin);
    if (!['http:', 'https:'].includes(url.protocol)) {
      openExternally(url.href);
      return;
    }
    // A document of the user's files comes with its scripts, on a host of its own.
    if (url.origin === origin) url.searchParams.set(RUN, '');
    // Outside production the study videos' site can't be shown by itself, so a page of ours frames it.
    const isFramed = !this.values.get('IS_PRODUCTION') && address.includes('/vantrels');
    const popup = await this.openOutside(
      isFramed ? `${origin}/loadUrl.html?url=${encodeURIComponent(address)}` : url.href,
    );
    await popup.show();
  }

  /** Opens a web address in a window of its own by a form, whose fields no page of ours keeps. */
  async openPosted(post: FormPost): Promise<void> {
    if (!URL.canParse(post.address) || !['http:', 'https:'].includes(new URL(post.address).protocol)) return;
    const popup = await this.openOutside(`${this.shell.origin}/requests.html`);
    const expression = documentScript('postForm', post);
    popup.once('domReady', () => popup.session.tell('Runtime.evaluate', { expression }));
    await popup.show();
  }

  /** A window without any rights in the application. */
  private async openOutside(address: string): Promise<ShellWindow> {
    const popup = await this.shell.openWindow({ address, width: 1380, height: 700 });
    // A page without a title of its own would show its address.
    const expression = `document.title ||= ${JSON.stringify(currentAppConfig().TITLE ?? '')}`;
    popup.on('domReady', () => popup.session.tell('Runtime.evaluate', { expression }));
    return popup;
  }

  private async replaceLoader(window: ShellWindow): Promise<void> {
    await window.showMaximised();
    this.isMainWindowShown = true;
    await pause(ANIMATION);
    await this.loadingWindow.close();
  }
}
