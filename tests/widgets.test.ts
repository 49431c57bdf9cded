import { chmodSync, existsSync, mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';

import { type Service, startService } from '@velmora/sandbox';
import type { Frame, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type DrivenApplication, startDrivenApplication } from './support/drivenApplication.ts';
import { openBook } from './support/shelf.ts';
import { signIn } from './support/signIn.ts';

const LETTER = 'mailto:a@b.example?attach=/etc/passwd';

/** Programs of the system that would open an address; here they only write down that they were called. */
const programs = mkdtempSync(join(tmpdir(), 'velmora-programs-'));
const calls = join(programs, 'calls');

let service: Service;
let application: DrivenApplication;
let page: Page;

beforeAll(async () => {
  for (const name of ['xdg-open', 'xdg-email']) {
    writeFileSync(join(programs, name), `#!/bin/sh\necho "$@" >> '${calls}'\n`);
    chmodSync(join(programs, name), 0o755);
  }
  service = await startService();
  const env = { PATH: programs + delimiter + process.env.PATH };
  application = await startDrivenApplication({ service: service.origin, env });
  page = await application.mainPage();
  await signIn(page);
  await openBook(page, 'Waves and Sound');
  await page.locator('iframe:visible').waitFor();
});

afterAll(async () => {
  await application.stop();
  await service.close();
});

async function goToPage(number: string): Promise<void> {
  await page.getByTitle('Go to page').click();
  await page.keyboard.type(number);
  await page.keyboard.press('Enter');
}

/** Where the pages of the open book lie. */
function findFolder(): string {
  return decodeURIComponent(/\/files(\/.*)\/[^/]*$/.exec(page.frames()[1]!.url())![1]!);
}

/** Opens a page of the book after it was given these widgets. One that has tried to leave may show a failure. */
async function openPageWith(widgets: Record<string, string>): Promise<Frame> {
  const name = 'ch1-anatomy.xhtml';
  const folder = findFolder();
  const original = join(programs, name);
  if (!existsSync(original)) writeFileSync(original, readFileSync(join(folder, name)));
  mkdirSync(join(folder, 'widgets'), { recursive: true });
  const frames = Object.entries(widgets).map(([widget, markup]) => {
    writeFileSync(
      join(folder, 'widgets', `${widget}.html`),
      `<!doctype html><title>${widget}</title>${markup}`,
    );
    return `<iframe src="widgets/${widget}.html" width="200" height="60"></iframe>`;
  });
  const text = readFileSync(original, 'utf8');
  writeFileSync(join(folder, name), text.replace(/<body[^>]*>/, `$&${frames.join('')}`));
  await goToPage('4');
  await page.waitForFunction(() => document.title.includes('The measures of a wave'));
  await page.reload();
  await page.locator('#contentIframe').waitFor();
  const find = () => page.frames().find((frame) => frame.url().endsWith(name));
  await expect
    .poll(() =>
      find()
        ?.childFrames()
        .map((frame) => new URL(frame.url()).hostname),
    )
    .toEqual(frames.map(() => expect.stringMatching(/^book-|^chromewebdata$/)));
  return find()!;
}

test('a widget takes no letter of a note, and answers keys and touch once it is pressed', async () => {
  const content = await openPageWith({
    eager: `<input><button ontouchend="textContent = 'touched'">Start</button>
      <script>setInterval(() => document.querySelector('input').focus(), 50)</script>`,
  });
  const words = content.getByText('Move your hand');
  const write = page.getByRole('button', { name: 'New note', exact: true });
  await expect
    .poll(async () => {
      await words.dblclick({ position: { x: 100, y: 10 } });
      return write.waitFor({ timeout: 2000 }).then(
        () => true,
        () => false,
      );
    })
    .toBe(true);
  await write.click();
  const note = page.getByRole('textbox');
  await note.waitFor();
  await page.keyboard.type('Why does it come back?', { delay: 20 });
  expect(await note.inputValue()).toBe('Why does it come back?');
  await page.getByRole('button', { name: 'Done' }).click();
  await note.waitFor({ state: 'detached' });
  await page.keyboard.press('ArrowRight');
  await page.waitForFunction(() => document.title.includes('The speed of a wave'));
  await page.keyboard.press('ArrowLeft');
  await page.waitForFunction(() => document.title.includes('The measures of a wave'));

  const [widget] = content.childFrames();
  await widget!.locator('input').click();
  await page.keyboard.type('42');
  expect(await widget!.locator('input').inputValue()).toBe('42');
  const { x, y, width, height } = (await widget!.locator('button').boundingBox())!;
  const hand = await page.context().newCDPSession(page);
  const touchPoints = [{ x: x + width / 2, y: y + height / 2 }];
  await hand.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
  await hand.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect.poll(() => widget!.locator('button').innerText()).toBe('touched');
});

test('no widget starts a program of the system by itself', async () => {
  const refused: string[] = [];
  page.on('console', (message) => {
    if (message.text().includes('frame-src')) refused.push(message.text());
  });
  const content = await openPageWith({
    writing: `<a href="${LETTER}&amp;subject=Tides">Write to us</a>`,
    opening: `<button onclick="window.open('${LETTER}&amp;body=Ebb')">Begin</button><script>open('${LETTER}')</script>`,
    leaving: `<script>setTimeout(() => (location = '${LETTER}'), 500)</script>`,
    framing: `<iframe src="${LETTER}"></iframe>`,
  });
  await expect.poll(() => refused.length).toBeGreaterThan(1);
  expect(existsSync(calls)).toBe(false);

  // Who asks for a letter gets one, without what it would have attached.
  const [writing, opening] = content.childFrames();
  await writing!.getByRole('link').click();
  const opened = () => existsSync(calls) && readFileSync(calls, 'utf8');
  await expect.poll(opened).toBe('mailto:a@b.example?subject=Tides\n');
  await opening!.getByRole('button').click();
  const letters = 'mailto:a@b.example?subject=Tides\nmailto:a@b.example?body=Ebb\n';
  await expect.poll(opened).toBe(letters);
  // In a window of its own, a site's link would lead the window there.
  await page.evaluate((href) => {
    const link = Object.assign(document.createElement('a'), { href, textContent: 'A letter' });
    link.style.cssText = 'position: fixed; inset: 0 auto auto 0; z-index: 9999';
    document.body.append(link);
  }, `${LETTER}&cc=c@b.example`);
  await page.getByRole('link', { name: 'A letter' }).click();
  await expect.poll(opened).toBe(`${letters}mailto:a@b.example?cc=c@b.example\n`);
  expect(await page.title()).toContain('The measures of a wave');
});

test('who starts an interactive page by a key goes on in it, and writes beside it', async () => {
  await goToPage('33');
  await page.getByRole('button', { name: 'Start the interactive page' }).press('Enter');
  const running = () => page.frames().find((frame) => frame.url().endsWith('/two-waves.xhtml'));
  await expect.poll(() => running()?.evaluate(() => document.hasFocus())).toBe(true);
  await running()!.getByRole('slider').first().waitFor();
  await page.keyboard.press('Tab');
  await expect.poll(() => running()!.evaluate(() => document.activeElement?.localName)).toBe('input');
  await page.getByTitle('Go to page').click();
  await page.keyboard.type('12');
  expect(await page.locator('input:focus').inputValue()).toBe('12');
  await page.keyboard.press('Escape');

  // However often the page asks for its colours, it gets the keys once.
  await running()!.evaluate(() => void setInterval(() => parent.postMessage({ awaitsTheme: true }, '*')));
  await page.getByRole('button', { name: 'Back to the plain page' }).focus();
  await page.evaluate(() => new Promise((resolve) => addEventListener('message', resolve, { once: true })));
  await page.keyboard.press('Enter');

  // The browser is quicker the next time.
  for (let starts = 0; starts < 4; starts += 1) {
    await page.getByRole('button', { name: 'Start the interactive page' }).press('Enter');
    await expect.poll(() => running()?.evaluate(() => document.hasFocus())).toBe(true);
    await running()!.getByRole('slider').first().waitFor();
    await page.keyboard.press('Tab');
    await expect.poll(() => running()!.evaluate(() => document.activeElement?.localName)).toBe('input');
    await page.getByRole('button', { name: 'Back to the plain page' }).click();
  }
});

test('a page that runs scripts of its own is as dark as the others', async () => {
  await page.emulateMedia({ colorScheme: 'dark' });
  await goToPage('33');
  // A part of it never comes.
  service.faults.set([{ path: '/never.png', silent: true }]);
  const file = join(findFolder(), 'two-waves.xhtml');
  const never = `<img alt="" src="${service.origin}/never.png"/>`;
  writeFileSync(file, readFileSync(file, 'utf8').replace('</body>', `${never}$&`));
  await page.getByRole('button', { name: 'Start the interactive page' }).click();
  const running = () => page.frames().find((frame) => frame.url().endsWith('/two-waves.xhtml'));
  const filter = () => running()?.evaluate(() => getComputedStyle(document.documentElement).filter);
  await expect.poll(filter).toMatch(/^invert/);
  // In the morning, without a page being turned.
  await page.emulateMedia({ colorScheme: 'light' });
  await expect.poll(filter).toBe('none');
});
