import { setTimeout as pause } from 'node:timers/promises';

import type { DevtoolsPipe, Params } from './devtoolsPipe.ts';
import type { PageTarget } from './shellWindow.ts';

interface Attached {
  sessionId: string;
  targetInfo: { targetId: string; type: string; url: string };
  waitingForDebugger: boolean;
}

export interface Admission {
  /** The address to load in place of the one that the window asked for. */
  address: string;
  /** Called once the page loads. */
  onLoading(): void;
}

export interface WindowOpening {
  /** Sends what the page has to be told before it runs. Nothing answers until it does. */
  prepare(target: PageTarget): void;
  /** The same for a frame of another site, by its session and that of the page or frame that holds it. */
  prepareFrame(sessionId: string, parentId: string): void;
  /** Judges a window by the address that it asks for. One that is not admitted is closed. */
  admit(target: PageTarget, address: string): Admission | undefined;
  /** Whether a window that this process asked for has still to come up. */
  isExpecting(): boolean;
}

/** A window that stays empty asks for no address. */
const EMPTY_WINDOW_WAIT = 1000;
/** How long a busy browser may take on top of that. */
const BUSY_BROWSER_WAIT = 30_000;

/**
 * Follows every new window from before its page loads, and answers the one that the browser comes up with.
 * The others come up minimised, so that a refused one is never seen.
 */
export async function watchWindowOpenings(pipe: DevtoolsPipe, opening: WindowOpening): Promise<PageTarget> {
  const first = new Promise<PageTarget>((resolve) => {
    let isFirst = true;
    pipe.on('event', ({ method, params, sessionId: parentId }) => {
      if (method !== 'Target.attachedToTarget') return;
      const { sessionId, targetInfo, waitingForDebugger } = params as unknown as Attached;
      const target = { targetId: targetInfo.targetId, sessionId };
      // A page that is made hidden is of the type "other".
      const isPage = ['page', 'other'].includes(targetInfo.type) && !targetInfo.url.startsWith('devtools:');
      if (isPage && !isFirst && waitingForDebugger) {
        void judge(pipe, target, opening);
        return;
      }
      if (targetInfo.type === 'iframe' && parentId) opening.prepareFrame(sessionId, parentId);
      if (waitingForDebugger) tell(pipe, 'Runtime.runIfWaitingForDebugger', sessionId);
      if (isPage && isFirst) {
        isFirst = false;
        resolve(target);
      }
    });
  });
  await pipe.send('Target.setAutoAttach', { autoAttach: true, waitForDebuggerOnStart: true, flatten: true });
  return first;
}

async function judge(pipe: DevtoolsPipe, target: PageTarget, opening: WindowOpening): Promise<void> {
  const { targetId, sessionId } = target;
  const { request: first, letGo } = firstRequest(pipe, sessionId);
  opening.prepare(target);
  // Asked for any request, the browser may name the site's icon first.
  tell(pipe, 'Fetch.enable', sessionId, { patterns: [{ urlPattern: '*', resourceType: 'Document' }] });
  await minimise(pipe, targetId, opening);
  // The page that opened the window stands still until this one runs.
  const request = await Promise.race([first, runEmpty(pipe, sessionId, opening)]);
  letGo();
  const admission = request && opening.admit(target, request.address);
  if (!admission) {
    // Left alone, it would go on its way once nobody listens any more.
    if (request)
      tell(pipe, 'Fetch.failRequest', sessionId, { requestId: request.id, errorReason: 'Aborted' });
    await pipe.send('Target.closeTarget', { targetId }).catch(() => undefined);
    return;
  }
  tell(pipe, 'Fetch.fulfillRequest', sessionId, {
    requestId: request.id,
    responseCode: 302,
    responseHeaders: [{ name: 'location', value: admission.address }],
  });
  tell(pipe, 'Fetch.disable', sessionId);
  admission.onLoading();
}

function tell(pipe: DevtoolsPipe, method: string, sessionId: string, params: Params = {}): void {
  pipe.send(method, params, sessionId).catch(() => undefined);
}

async function minimise(pipe: DevtoolsPipe, targetId: string, opening: WindowOpening): Promise<void> {
  try {
    const { windowId } = await pipe.send<{ windowId: number }>('Browser.getWindowForTarget', { targetId });
    await pipe.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'minimized' } });
    // The window manager takes its time. A window that is shown before then stays a dot.
    for (let tries = 0; tries < 50 && opening.isExpecting(); tries += 1) {
      if (await isMinimised(pipe, windowId)) return;
      await pause(10);
    }
  } catch {
    // A page that was made hidden has no window.
  }
}

async function isMinimised(pipe: DevtoolsPipe, windowId: number): Promise<boolean> {
  const { bounds } = await pipe.send<{ bounds: { windowState: string } }>('Browser.getWindowBounds', {
    windowId,
  });
  return bounds.windowState === 'minimized';
}

function firstRequest(pipe: DevtoolsPipe, sessionId: string) {
  let settle!: (request: { id: string; address: string }) => void;
  const request = new Promise<{ id: string; address: string }>((resolve) => (settle = resolve));
  const read = ({ method, params }: { method: string; params: Params }) => {
    if (method !== 'Fetch.requestPaused') return;
    settle({ id: params.requestId as string, address: (params.request as { url: string }).url });
  };
  pipe.on(sessionId, read);
  return { request, letGo: () => pipe.off(sessionId, read) };
}

/** Lets a window run, for as long as it may take to ask for its address. */
async function runEmpty(pipe: DevtoolsPipe, sessionId: string, opening: WindowOpening): Promise<undefined> {
  await pipe.send('Runtime.runIfWaitingForDebugger', {}, sessionId).catch(() => undefined);
  // On a busy machine an expected window may take its time.
  do await pause(EMPTY_WINDOW_WAIT, undefined, { ref: false });
  while (opening.isExpecting());
  // A browser that stood still meanwhile tells of the request before it answers. Scripts can keep it from answering.
  await Promise.race([
    pipe.send('Runtime.evaluate', { expression: '0' }, sessionId).catch(() => undefined),
    pause(BUSY_BROWSER_WAIT, undefined, { ref: false }),
  ]);
}
