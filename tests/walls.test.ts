import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { type Service, startService } from '@velmora/sandbox';
import type { Frame, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type DrivenApplication, startDrivenApplication } from './support/drivenApplication.ts';
import { signIn } from './support/signIn.ts';

const STUDENT = '5d1e7a0c4b9f4e21a1c0d3b2f4a60001';
const XHTML = 'xmlns="http://www.w3.org/1999/xhtml"';

let service: Service;
let application: DrivenApplication;
let page: Page;

beforeAll(async () => {
  service = await startService();
  application = await startDrivenApplication({ service: service.origin });
  page = await application.mainPage();
});

afterAll(async () => {
  await application.stop();
  await service.close();
});

/** A book whose page and widget tell whether their scripts ran. */
function writeBook(): string {
  const folder = join(application.dataFolder, `books/${STUDENT}/7_book/OPS`);
  mkdirSync(folder, { recursive: true });
  const scripts = '<script>document.title = "ran"</script><script src="script.js"></script>';
  writeFileSync(join(folder, 'script.js'), 'if (self.document) document.title = "ran"');
  writeFileSync(
    join(folder, 'page.xhtml'),
    `<html ${XHTML}><head><title>Page</title>${scripts}</head><body onload="document.title = 'ran'">
      <iframe src="widget.html"></iframe><embed src="widget.html"/></body></html>`,
  );
  writeFileSync(
    join(folder, 'widget.html'),
    `<title>Widget</title><script>document.title = localStorage.visits = 1 + Number(localStorage.visits ?? 0)</script>`,
  );
  return `/files${folder}/page.xhtml`;
}

/** Opens the book's page in a frame, as the reader does, and starts its widget. */
async function openBook(): Promise<{ content: Frame; widget: Frame }> {
  const address = encodeURI(writeBook());
  await page.evaluate((src) => {
    const frame = Object.assign(document.createElement('iframe'), { src });
    document.body.append(frame);
    return new Promise((resolve) => frame.addEventListener('load', resolve));
  }, address);
  const content = page.frames().findLast((frame) => frame.url().endsWith(address))!;
  expect(await content.title()).toBe('Page');
  // What the reader will start waits empty.
  const titles = await Promise.all(content.childFrames().map((frame) => frame.title()));
  expect(titles).toEqual(['', 'Widget']);
  await content.evaluate(() => {
    const frame = document.querySelector('iframe')!;
    const running = new URL(frame.src);
    running.searchParams.set('run', '');
    frame.contentWindow!.location.replace(running);
  });
  await expect.poll(() => content.childFrames()[0]!.title()).toMatch(/^\d$/);
  return { content, widget: content.childFrames()[0]! };
}

test('a book runs its scripts on a host of its own alone, and reaches nothing from there', async () => {
  const { widget } = await openBook();
  expect(widget.url()).toMatch(/^http:\/\/book-[0-9a-f]{32}\.localhost\/OPS\/widget\.html$/);
  const reached = await widget.evaluate(async (answers) => {
    const tries: Record<string, () => unknown> = {
      'its own files, from the root': async () => (await fetch('/OPS/script.js')).text(),
      "its own files, by the books' scheme": async () =>
        (await fetch('app://localhost/OPS/script.js')).text(),
      'the page around it': () => parent.document.title,
      "the user's files": async () => (await fetch('http://velmora.localhost/files/x')).status,
      "the service's answers": async () => (await fetch(answers)).status,
      'the main process': () =>
        new Promise((resolve, reject) => {
          const socket = new WebSocket('ws://velmora.localhost/connection');
          socket.addEventListener('open', resolve);
          socket.addEventListener('error', reject);
        }),
    };
    const found: string[] = [];
    for (const [name, reach] of Object.entries(tries)) {
      await Promise.resolve()
        .then(reach)
        .then(
          () => found.push(name),
          () => undefined,
        );
    }
    return found;
  }, `${service.origin}/health/index.html`);
  expect(reached).toEqual(['its own files, from the root', "its own files, by the books' scheme"]);
  expect(await widget.evaluate('navigator.epubReadingSystem.hasFeature("dom-manipulation")')).toBe(true);
});

test('an interactive in a window of its own runs behind the same wall', async () => {
  const widget = writeBook().replace(/^\/files(.*)page.xhtml$/, 'file://$1widget.html');
  await page.goto('http://velmora.localhost/login');
  await page.evaluate((address) => localStorage.setItem('hrefUrl', JSON.stringify(address)), widget);
  await page.goto('http://velmora.localhost/interactive/interactive.html');
  await expect.poll(() => page.frames()[1]?.title()).toMatch(/^\d$/);
  expect(page.frames()[1]!.url()).toMatch(/^http:\/\/book-/);
  await page.goto('http://velmora.localhost/login');
});

test('nothing that contents have left in the browser changes the next start', async () => {
  const { content, widget } = await openBook();
  const visits = Number(await widget.title());
  // As if the script of a book had run in the page after all.
  const session = await page.context().newCDPSession(page);
  await session.send('Page.setBypassCSP', { enabled: true });
  await page.reload();
  await page.evaluate(async (folder) => {
    for (let count = 0; count < 20; count += 1)
      document.cookie = `files${count}=${'x'.repeat(4000)}; max-age=9999`;
    for (const path of ['/', '/connection', '/files'])
      document.cookie = `files=x; path=${path}; max-age=9999`;
    await navigator.serviceWorker.register(`${folder}script.js`);
    await caches.open('kept by the application');
  }, new URL('./', content.url()).pathname);
  await application.stop();

  application = await startDrivenApplication({
    service: service.origin,
    dataFolder: application.dataFolder,
  });
  page = await application.mainPage();
  await page.getByRole('menubar').waitFor();
  expect(await page.evaluate(async () => (await navigator.serviceWorker.getRegistrations()).length)).toBe(0);
  expect(await page.evaluate(() => caches.has('kept by the application'))).toBe(true);
  // What the widget keeps for its reader is still there, and goes with the book.
  expect(await (await openBook()).widget.title()).toBe(String(visits + 1));
  await signIn(page);
  await expect.poll(() => page.getByRole('listitem').count()).toBeGreaterThan(0);
  expect(await (await openBook()).widget.title()).toBe('1');
});

test('a page that a script makes gets no key to the main process', async () => {
  const key = await page.evaluate(async () => {
    const script = `dispatchEvent(new CustomEvent('shell-connect', { detail: (key) => (document.title = key) }))`;
    const made = URL.createObjectURL(
      new Blob([`<title>Made</title><script>${script}</script>`], { type: 'text/html' }),
    );
    location.href = made;
  });
  expect(key).toBeUndefined();
  await page.waitForURL('blob:**');
  expect(await page.title()).toBe('Made');
});
