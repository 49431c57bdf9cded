import type { DevtoolsPipe, Params } from './devtoolsPipe.ts';
import type { PageTarget } from './shellWindow.ts';

interface NewPage extends PageTarget {
  /** The address with which the window was asked for, read before anything is fetched. */
  address: string;
}

interface Attached {
  sessionId: string;
  targetInfo: { targetId: string; type: string; url: string };
  waitingForDebugger: boolean;
}

/** A window that stays empty asks for no address. */
const EMPTY_WINDOW_WAIT = 1000;

type Decide = (page: NewPage) => Promise<boolean>;

/**
 * Tells of every new window before its page loads. The handler decides: true lets it load, false closes it.
 * Windows come up minimised, so that a refused one is never seen.
 */
export async function watchWindowOpenings(pipe: DevtoolsPipe, decide: Decide): Promise<void> {
  pipe.on('event', ({ method, params }) => {
    if (method !== 'Target.attachedToTarget') return;
    const { sessionId, targetInfo, waitingForDebugger } = params as unknown as Attached;
    if (!waitingForDebugger) return;
    const isPage = targetInfo.type === 'page' && !targetInfo.url.startsWith('devtools:');
    if (isPage) void judge(pipe, { targetId: targetInfo.targetId, sessionId }, decide);
    else void pipe.send('Runtime.runIfWaitingForDebugger', {}, sessionId).catch(() => undefined);
  });
  await pipe.send('Target.setAutoAttach', { autoAttach: true, waitForDebuggerOnStart: true, flatten: true });
}

async function judge(pipe: DevtoolsPipe, target: PageTarget, decide: Decide): Promise<void> {
  const { targetId, sessionId } = target;
  try {
    await minimise(pipe, targetId);
    const first = firstRequest(pipe, sessionId);
    void pipe.send('Fetch.enable', { patterns: [{ urlPattern: '*' }] }, sessionId);
    // The page that opened the window stands still until this one runs.
    await pipe.send('Runtime.runIfWaitingForDebugger', {}, sessionId);
    const request = await first;
    if (request && (await decide({ ...target, address: request.address }))) {
      await pipe.send('Fetch.continueRequest', { requestId: request.id }, sessionId);
      await pipe.send('Fetch.disable', {}, sessionId);
      return;
    }
  } catch (error) {
    console.error('A new window could not be looked at:', error);
  }
  await pipe.send('Target.closeTarget', { targetId }).catch(() => undefined);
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
