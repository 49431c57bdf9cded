import { randomBytes } from 'node:crypto';
import { EventEmitter } from 'node:events';

import type { DevtoolsPipe, Params } from './devtoolsPipe.ts';

export interface PageTarget {
  targetId: string;
  sessionId: string;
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
  /** The page has drawn something. */
  painted: [];
  /** A new document has begun to load. */
  navigated: [address: string];
  focused: [];
  closed: [];
}

/** One window of the browser and the page in it. */
export class ShellWindow extends EventEmitter<WindowEvents> {
  /** The secret with which the window's page opens its connection to this process. */
  readonly key = randomBytes(24).toString('base64url');
  readonly targetId: string;
  private readonly pipe: DevtoolsPipe;
  private readonly sessionId: string;
  private windowId: Promise<number> | undefined;

  constructor(pipe: DevtoolsPipe, target: PageTarget) {
    super();
    this.pipe = pipe;
    this.targetId = target.targetId;
    this.sessionId = target.sessionId;
    pipe.on(target.sessionId, ({ method, params }) => this.receive(method, params));
  }

  send<Result = Params>(method: string, params: Params = {}): Promise<Result> {
    return this.pipe.send<Result>(method, params, this.sessionId);
  }

  /** For commands whose answer nobody waits for: the window may be gone before it comes. */
  tell(method: string, params: Params = {}): void {
    this.send(method, params).catch(() => undefined);
  }

  onEvent(method: string, handler: (params: Params) => void): void {
    this.pipe.on(this.sessionId, (event) => {
      if (event.method === method) handler(event.params);
    });
  }

  async load(address: string): Promise<void> {
    const { errorText } = await this.send<{ errorText?: string }>('Page.navigate', { url: address });
    if (errorText) throw new Error(`${address} did not load: ${errorText}`);
  }

  async setState(windowState: WindowState): Promise<void> {
    await this.pipe.send('Browser.setWindowBounds', {
      windowId: await this.findWindowId(),
      bounds: { windowState },
    });
  }

  /** Brings the window before the others, out of the task bar when it lies there. */
  async show(maximized = false): Promise<void> {
    await this.setState('normal');
    if (maximized) await this.setState('maximized');
    await this.send('Page.bringToFront');
  }

  async perform(role: WindowRole): Promise<void> {
    if (role === 'minimize') await this.setState('minimized');
    else if (role === 'close') await this.close();
    else if (role === 'front') await this.show();
    else {
      // An unassigned key carries the command, so that the page sees no letter typed.
      await this.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', commands: [EDIT_COMMANDS[role]] });
    }
  }

  async openDeveloperTools(): Promise<void> {
    await this.pipe.send('Target.openDevTools', { targetId: this.targetId });
  }

  async close(): Promise<void> {
    await this.pipe.send('Target.closeTarget', { targetId: this.targetId }).catch(() => undefined);
  }

  private findWindowId(): Promise<number> {
    this.windowId ??= this.pipe
      .send<{ windowId: number }>('Browser.getWindowForTarget', { targetId: this.targetId })
      .then(({ windowId }) => windowId);
    return this.windowId;
  }

  private receive(method: string, params: Params): void {
    if (method === 'Page.domContentEventFired') this.emit('domReady');
    if (method === 'Page.lifecycleEvent' && params.name === 'firstContentfulPaint') this.emit('painted');
    if (method === 'Page.frameNavigated') {
      const frame = params.frame as { parentId?: string; url: string };
      if (!frame.parentId) this.emit('navigated', frame.url);
    }
  }
}
