import { randomUUID } from 'node:crypto';

import { teachManners } from './desktopManners.ts';
import type { DevtoolsPipe } from './devtoolsPipe.ts';
import { documentScript } from './documentScript.ts';
import { readMailLink } from './mailLinks.ts';
import { PageSession } from './pageSession.ts';
import { type PageTarget, ShellWindow, type Size } from './shellWindow.ts';
import { followRequests } from './trustedRequests.ts';
import type { Admission, WindowOpening } from './windowOpenings.ts';

export interface WindowOptions {
  address: string;
  width: number;
  height: number;
  /** The page may send messages to this process, reach files and read the servers' answers. */
  trusted?: boolean;
}

export interface WindowSurroundings {
  origin: string;
  /** Paths of the origin below which the user's files lie. */
  fileRoutes: readonly string[];
  accelerators: string[];
  onAccelerator(accelerator: string, window: ShellWindow): void;
  /** Script that runs in every document of the windows and their frames before the document's own. */
  framesScript: string;
  /** A page asked for a window and got none, or would have taken that of the application. */
  onWindowRefused(address: string): void;
}

interface Wanted {
  address: string;
  trusted: boolean;
  /** A page that is never shown has none. */
  size?: Size;
}

interface Expected extends Wanted {
  opened(window: ShellWindow): void;
}

/** The browser's windows: the first one and those that this process asks for, no others. */
export class ShellWindows implements WindowOpening {
  readonly trusted = new Set<ShellWindow>();
  private readonly all = new Map<string, ShellWindow>();
  /** The windows of the frames that the browser keeps apart, by the frames' sessions. */
  private readonly frames = new Map<string, ShellWindow>();
  /**
   * Windows that have not come up yet, by the address that they are opened with. Nobody else knows it, and
   * it leads on to the real one.
   */
  private readonly expected = new Map<string, Expected>();
  private readonly pipe: DevtoolsPipe;
  private readonly surroundings: WindowSurroundings;

  constructor(pipe: DevtoolsPipe, surroundings: WindowSurroundings) {
    this.pipe = pipe;
    this.surroundings = surroundings;
    pipe.on('event', ({ method, params }) => {
      if (method !== 'Target.detachedFromTarget') return;
      this.frames.delete(params.sessionId as string);
      const window = this.all.get(params.sessionId as string);
      if (!window) return;
      this.all.delete(params.sessionId as string);
      this.trusted.delete(window);
      window.emit('closed');
    });
  }

  /** For commands that concern the whole browser and yet are a page's to give. */
  anyPage(): PageSession {
    const [window] = this.all.values();
    if (!window) throw new Error('No window is left.');
    return window.session;
  }

  /** Opens a window that stays minimised until it is shown. */
  open({ address, width, height, trusted = false }: WindowOptions): Promise<ShellWindow> {
    const size = { width, height };
    return this.expect({ address, trusted, size }, async (way) => {
      const expression = `void window.open('${way}', '_blank', 'popup,noopener')`;
      await this.anyPage().send('Runtime.evaluate', { expression, userGesture: true });
    });
  }

  /** Loads a page that is never shown. */
  openHidden(address: string, trusted: boolean): Promise<ShellWindow> {
    return this.expect({ address, trusted }, async (way) => {
      await this.pipe.send('Target.createTarget', { url: way, hidden: true });
    });
  }

  prepare(target: PageTarget): ShellWindow {
    const { fileRoutes, origin } = this.surroundings;
    const window = new ShellWindow(this.pipe, target);
    this.all.set(target.sessionId, window);
    window.session.tell('Inspector.enable');
    window.session.tell('Page.addScriptToEvaluateOnNewDocument', {
      source: documentScript('keyHandover', { origin, fileRoutes, key: window.key }),
    });
    this.prepareDocuments(window.session, window);
    return window;
  }

  /** A frame of another site is out of its page's session, and has to be told everything anew. */
  prepareFrame(sessionId: string, parentId: string): void {
    const window = this.all.get(parentId) ?? this.frames.get(parentId);
    if (!window) return;
    this.frames.set(sessionId, window);
    this.prepareDocuments(new PageSession(this.pipe, sessionId), window);
  }

  private prepareDocuments(session: PageSession, window: ShellWindow): void {
    const { framesScript } = this.surroundings;
    session.tell('Page.enable');
    session.tell('Target.setAutoAttach', {
      autoAttach: true,
      waitForDebuggerOnStart: true,
      flatten: true,
      filter: [{ type: 'iframe' }],
    });
    session.tell('Page.addScriptToEvaluateOnNewDocument', { source: framesScript });
    teachManners(session, window.session, this.surroundings, (accelerator) =>
      this.surroundings.onAccelerator(accelerator, window),
    );
  }

  admit({ sessionId }: PageTarget, way: string): Admission | undefined {
    const { origin } = this.surroundings;
    const window = this.all.get(sessionId);
    const expected = this.expected.get(way);
    if (!expected || !window) {
      this.refuse(way);
      return undefined;
    }
    this.expected.delete(way);
    if (expected.trusted) this.trusted.add(window);
    if (expected.size) window.beginAs(expected.size);
    return {
      address: expected.address,
      onLoading: () => {
        if (expected.trusted) {
          followRequests(window, origin, (address) => this.refuse(address));
          window.returnFromCrashes();
        }
        expected.opened(window);
      },
    };
  }

  /** Outside this browser nothing answers under our own hosts, and the names of books' hosts are secrets. */
  private refuse(address: string): void {
    const wanted = readMailLink(address, this.surroundings.origin) ?? address;
    if (!new URL(wanted).host.endsWith('.localhost')) this.surroundings.onWindowRefused(wanted);
  }

  isExpecting(): boolean {
    return this.expected.size > 0;
  }

  private async expect(wanted: Wanted, ask: (way: string) => Promise<void>): Promise<ShellWindow> {
    const way = `${this.surroundings.origin}/${randomUUID()}`;
    const opened = new Promise<ShellWindow>((resolve) => {
      this.expected.set(way, { ...wanted, opened: resolve });
    });
    try {
      await ask(way);
    } catch (error) {
      this.expected.delete(way);
      throw error;
    }
    return opened;
  }
}
