import { type Browser, chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';

import { findBrowser } from '../../../app/src/shell/findBrowser.mjs';
import { type Service, startService } from '../index.ts';

interface TestWindow {
  events: string[];
  orielSession: {
    initialize(clientId: string, options: object): void;
    login(address: string, level: number, callback: (status: string) => void): void;
    on(name: string, handler: () => void): void;
  };
}

let service: Service;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  service = await startService();
  browser = await chromium.launch({ executablePath: findBrowser() });
});

afterAll(async () => {
  await browser?.close();
  await service?.close();
});

beforeEach(async () => {
  page = await browser.newPage();
  const identity = `${service.origin}/v1/orielapi-int/login`;
  await page.clock.install();
  await page.goto(`${identity}/static/html/cookies-not-enabled.html`);
  await page.evaluate(async (address) => {
    const body = new URLSearchParams({
      username: 'student@northfield.example',
      password: 'sample-student',
    });
    const answer = await (await fetch(`${address}/webtoken`, { method: 'POST', body })).json();
    const { access_token: currentToken, userId } = answer.data;
    const expiresAt = new Date(Date.now() + 3_600_000).toISOString();
    localStorage.setItem('orielSession', JSON.stringify({ currentToken, userId, expiresAt }));
    localStorage.setItem('ulmetAuthenticationResponse', JSON.stringify({ data: answer }));
  }, identity);
  await page.addScriptTag({ url: `${identity}/js/v2/session.js` });
  await page.evaluate(async () => {
    const target = window as unknown as TestWindow;
    target.events = [];
    target.orielSession.initialize('client', {
      monitorUserActivity: true,
      sessionIdleTimeoutWarningSeconds: 300,
      requireLogin: true,
      checkSessionMilliseconds: 3000,
      sessionIdleTimeoutSeconds: 7200,
      autoRefresh: true,
    });
    for (const name of ['RefreshEvent', 'SessionIdleWarningEvent', 'SessionTimedOutEvent']) {
      target.orielSession.on(name, () => target.events.push(name));
    }
    await new Promise<string>((resolve) => target.orielSession.login(location.href, 100, resolve));
  });
});

const events = () => page.evaluate(() => (window as unknown as TestWindow).events);

test('renews the token before it runs out', async () => {
  await page.clock.fastForward(3_595_000);
  await expect.poll(events).toEqual(['RefreshEvent']);
});

test('warns 300 seconds before an idle session ends, and ends it', async () => {
  const idleEvents = async () => (await events()).filter((name) => name !== 'RefreshEvent');
  await page.clock.fastForward(6_890_000);
  expect(await idleEvents()).toEqual([]);
  await page.clock.fastForward(12_000);
  expect(await idleEvents()).toEqual(['SessionIdleWarningEvent']);
  await page.keyboard.press('Shift');
  await page.clock.fastForward(400_000);
  expect(await idleEvents()).toEqual(['SessionIdleWarningEvent']);
  await page.clock.fastForward(6_810_000);
  expect((await idleEvents()).at(-1)).toBe('SessionTimedOutEvent');
});

test('notices that another window has signed out', async () => {
  await page.evaluate(() => localStorage.removeItem('orielSession'));
  await page.clock.fastForward(3000);
  expect(await events()).toEqual(['SessionTimedOutEvent']);
});
