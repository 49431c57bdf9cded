import { FRAME_SCRIPT } from '@velmora/contract';
import { afterAll, beforeAll } from 'vitest';
import { cdp } from 'vitest/browser';

interface BrowserSession {
  send(method: string, parameters?: object): Promise<{ identifier: string }>;
}

/** Has the browser run the script in the pages of books, as the application does. */
export function installFrameScript(): void {
  const session = cdp() as unknown as BrowserSession;
  let script: { identifier: string };
  beforeAll(async () => {
    const source = await (await fetch(FRAME_SCRIPT)).text();
    await session.send('Page.enable');
    script = await session.send('Page.addScriptToEvaluateOnNewDocument', { source });
  });
  afterAll(() => session.send('Page.removeScriptToEvaluateOnNewDocument', script));
}
