import type { DevtoolsPipe, Params } from './devtoolsPipe.ts';
import type { PageTarget } from './shellWindow.ts';

interface Attached {
  sessionId: string;
  targetInfo: { targetId: string; type: string; url: string };
  waitingForDebugger: boolean;
}

export interface WindowOpening {
  /** Sends what the page has to be told before it runs. Nothing answers until it does. */
  prepare(target: PageTarget): void;
  /** Whether the page may load its address; a window that may not is closed. */
  admit(target: PageTarget, address: string): boolean;
  /** The page loads. */
  loading(target: PageTarget, address: string): void;
}

/** A window that stays empty asks for no address. */
const EMPTY_WINDOW_WAIT = 1000;

/**
 * Follows every new window from before its page loads. Windows come up minimised, so that a refused one is
 * never seen.
 */
export async function watchWindowOpenings(pipe: DevtoolsPipe, opening: WindowOpening): Promise<void> {
  pipe.on('event', ({ method, params }) => {
    if (method !== 'Target.attachedToTarget') return;
    const { sessionId, targetInfo, waitingForDebugger } = params as unknown as Attached;
    if (!waitingForDebugger) return;
    // A page that is made hidden is of the type "other".
    const isPage = ['page', 'other'].includes(targetInfo.type) && !targetInfo.url.startsWith('devtools:');
    if (isPage) void judge(pipe, { targetId: targetInfo.targetId, sessionId }, opening);
    else tell(pipe, 'Runtime.runIfWaitingForDebugger', sessionId);
  });
  await pipe.send('Target.setAutoAttach', { autoAttach: true, waitForDebuggerOnStart: true, flatten: true });
}

async function judge(pipe: DevtoolsPipe, target: PageTarget, opening: WindowOpening): Promise<void> {
  const { targetId, sessionId } = target;
  await minimise(pipe, targetId);
  const first = firstRequest(pipe, sessionId);
  opening.prepare(target);
  tell(pipe, 'Fetch.enable', sessionId, { patterns: [{ urlPattern: '*' }] });
  // The page that opened the window stands still until this one runs.
  tell(pipe, 'Runtime.runIfWaitingForDebugger', sessionId);
  const request = await first;
  if (request && opening.admit(target, request.address)) {
    tell(pipe, 'Fetch.continueRequest', sessionId, { requestId: request.id });
    tell(pipe, 'Fetch.disable', sessionId);
    opening.loading(target, request.address);
    return;
  }
  await pipe.send('Target.closeTarget', { targetId }).catch(() => undefined);
}

function tell(pipe: DevtoolsPipe, method: string, sessionId: string, params: Params = {}): void {
  pipe.send(method, params, sessionId).catch(() => undefined);
}

async function minimise(pipe: DevtoolsPipe, targetId: string): Promise<void> {
  try {
    const { windowId } = await pipe.send<{ windowId: number }>('Browser.getWindowForTarget', { targetId });
    await pipe.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'minimized' } });
  } catch {
    // A page that was made hidden has no window.
  }
}

function firstRequest(
  pipe: DevtoolsPipe,
  sessionId: string,
): Promise<{ id: string; address: string } | undefined> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => resolve(undefined), EMPTY_WINDOW_WAIT);
    pipe.on(sessionId, function read({ method, params }: { method: string; params: Params }) {
      if (method !== 'Fetch.requestPaused') return;
      clearTimeout(timer);
      pipe.off(sessionId, read);
      resolve({ id: params.requestId as string, address: (params.request as { url: string }).url });
    });
  });
}
