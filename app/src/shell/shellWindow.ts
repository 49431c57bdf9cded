import { randomBytes } from 'node:crypto';
import { EventEmitter } from 'node:events';
import { setTimeout as pause } from 'node:timers/promises';

import type { DevtoolsPipe } from './devtoolsPipe.ts';
import { PageSession } from './pageSession.ts';

export interface PageTarget {
  targetId: string;
  sessionId: string;
}

export interface Size {
  width: number;
  height: number;
}

type WindowState = 'normal' | 'minimized' | 'maximized' | 'fullscreen';

export type WindowRole =
  | 'undo'
  | 'redo'
  | 'cut'
  | 'copy'
  | 'paste'
  | 'selectAll'
  | 'minimize'
  | 'close'
  | 'front';

/** A page that crashes again within this time is not helped by loading it once more. */
const CRASH_PAUSE = 10_000;

/** A minimised window draws nothing that could be waited for, so the first text of the page itself counts. */
const FIRST_TEXT = `new Promise((resolve) => {
  const observer = new MutationObserver(() => look());
  const look = () => {
    if (!document.querySelector('main')?.innerText.trim()) return;
    observer.disconnect();
    resolve();
  };
  observer.observe(document.body, { childList: true, subtree: true });
  look();
})`;

const FIRST_PAINT = `new Promise((resolve) => {
  new PerformanceObserver(() => resolve()).observe({ type: 'paint', buffered: true });
})`;

/** What the browser's editor calls the standard actions. */
const EDIT_COMMANDS: Partial<Record<WindowRole, string>> = {
  undo: 'undo',
  redo: 'redo',
  cut: 'cut',
  copy: 'copy',
  paste: 'paste',
  selectAll: 'selectAll',
};

interface WindowEvents {
  /** The document's markup has been read. */
  domReady: [];
  /** The page has something to show. */
  filled: [];
  closed: [];
}

/** One window of the browser and the page in it. */
export class ShellWindow extends EventEmitter<WindowEvents> {
  /** The secret with which the window's page opens its connection to this process. */
  readonly key = randomBytes(24).toString('base64url');
  readonly targetId: string;
  readonly session: PageSession;
  private readonly pipe: DevtoolsPipe;
  private windowId: Promise<number> | undefined;
  private developerTools: string | undefined;
  /** The size that the window is to have as soon as it is shown. */
  private firstSize: Size | undefined;

  constructor(pipe: DevtoolsPipe, target: PageTarget) {
    super();
    this.pipe = pipe;
    this.targetId = target.targetId;
    this.session = new PageSession(pipe, target.sessionId);
    this.session.on('Page.domContentEventFired', () => this.handleDocument());
  }

  async load(address: string): Promise<void> {
    const { errorText } = await this.session.send<{ errorText?: string }>('Page.navigate', { url: address });
    if (errorText) throw new Error(`The page did not load: ${errorText}`);
  }

  async setState(windowState: WindowState): Promise<void> {
    await this.pipe.send('Browser.setWindowBounds', {
      windowId: await this.findWindowId(),
      bounds: { windowState },
    });
  }

  /** Until it is first shown a window is a dot. Its page is laid out for the size that it will have. */
  beginAs(size: Size): void {
    this.firstSize = size;
    this.session.tell('Emulation.setDeviceMetricsOverride', { ...size, deviceScaleFactor: 0, mobile: false });
  }

  /** Brings the window before the others, out of the task bar when it lies there, in the size that it had. */
  async show(): Promise<void> {
    if (await this.isMinimised()) await this.setState('normal');
    if (this.firstSize) await this.unfold(this.firstSize);
    await this.session.send('Page.bringToFront');
  }

  async showMaximised(): Promise<void> {
    await this.show();
    // The window manager takes its time, and the browser refuses to maximise what is still minimised.
    for (let tries = 0; tries < 100 && (await this.isMinimised()); tries += 1) await pause(20);
    await this.setState('maximized');
  }

  /** Resolves when the page is first seen. */
  async untilPainted(): Promise<void> {
    const wait = () => this.session.send('Runtime.evaluate', { expression: FIRST_PAINT, awaitPromise: true });
    // The window's first, empty document gives way to the page, and what was asked of it is lost.
    await wait().catch(async () => {
      await new Promise<void>((resolve) => void this.once('domReady', resolve));
      await wait();
    });
  }

  /** Loads the page again where it was when its process dies, unless it has just done so. */
  returnFromCrashes(): void {
    let last = -Infinity;
    this.session.on('Inspector.targetCrashed', () => {
      const now = performance.now();
      console.error('A page has crashed.');
      if (now - last > CRASH_PAUSE) this.session.tell('Page.reload');
      last = now;
    });
  }

  async perform(role: WindowRole): Promise<void> {
    if (role === 'minimize') await this.setState('minimized');
    else if (role === 'close') await this.close();
    else if (role === 'front') await this.show();
    else {
      // An unassigned key carries the command, so that the page sees no letter typed.
      await this.session.send('Input.dispatchKeyEvent', {
        type: 'rawKeyDown',
        commands: [EDIT_COMMANDS[role]],
      });
    }
  }

  /** To the browser somebody has pressed the page and the frames of its own site, but none of another one. */
  async countAsPressed(): Promise<void> {
    await this.session.send('Runtime.evaluate', { expression: '0', userGesture: true });
  }

  async toggleDeveloperTools(): Promise<void> {
    const open = this.developerTools;
    this.developerTools = undefined;
    // The user may have closed them meanwhile.
    if (open && (await this.closeTarget(open))) return;
    const opened = await this.pipe.send<{ targetId: string }>('Target.openDevTools', {
      targetId: this.targetId,
    });
    this.developerTools = opened.targetId;
  }

  async close(): Promise<void> {
    await this.closeTarget(this.targetId);
  }

  /** Answers whether there was such a page. */
  private closeTarget(targetId: string): Promise<boolean> {
    return this.pipe.send('Target.closeTarget', { targetId }).then(
      () => true,
      () => false,
    );
  }

  private async unfold({ width, height }: Size): Promise<void> {
    this.firstSize = undefined;
    await this.session.send('Emulation.clearDeviceMetricsOverride');
    const expression = '[screen.availWidth, screen.availHeight]';
    const { result } = await this.session.send<{ result: { value?: [number, number] } }>('Runtime.evaluate', {
      expression,
      returnByValue: true,
    });
    const [screenWidth, screenHeight] = result.value ?? [width, height];
    const bounds = {
      left: Math.max(0, Math.round((screenWidth - width) / 2)),
      top: Math.max(0, Math.round((screenHeight - height) / 2)),
      width,
      height,
    };
    await this.pipe.send('Browser.setWindowBounds', { windowId: await this.findWindowId(), bounds });
  }

  private async isMinimised(): Promise<boolean> {
    const windowId = await this.findWindowId();
    const { bounds } = await this.pipe.send<{ bounds: { windowState: WindowState } }>(
      'Browser.getWindowBounds',
      { windowId },
    );
    return bounds.windowState === 'minimized';
  }

  private findWindowId(): Promise<number> {
    this.windowId ??= this.pipe
      .send<{ windowId: number }>('Browser.getWindowForTarget', { targetId: this.targetId })
      .then(({ windowId }) => windowId);
    return this.windowId;
  }

  private handleDocument(): void {
    this.emit('domReady');
    if (this.listenerCount('filled') === 0) return;
    // A page that makes way for another one before it has a text is no failure.
    this.session.send('Runtime.evaluate', { expression: FIRST_TEXT, awaitPromise: true }).then(
      () => this.emit('filled'),
      () => undefined,
    );
  }
}
