import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Page } from 'playwright-core';
import { describe, expect, test } from 'vitest';

import { openShelf, restart, UNREACHABLE } from './support/sharedApplication.ts';
import { findBook, openBook } from './support/shelf.ts';

/** The heading of the page that is open, in the frame that shows it. */
const openPage = (page: Page) => page.frameLocator('iframe:visible').getByRole('heading').first();

const TITLE = 'Waves and Sound';
const HEADING = 'Two kinds of waves';

// The groups that follow go on with the second one.
describe.each(['corvane', 'kestro'] as const)('with %s', (product) => {
  test('the words of a page-image book can be copied', async () => {
    const { page } = await openShelf('student', product);
    await openBook(page, 'Measuring Things');
    await page.getByRole('document', { name: 'Cover' }).waitFor();
    await page.keyboard.press('ArrowRight');
    await page.getByRole('document', { name: 'How to keep a notebook' }).waitFor();
    await page.evaluate(() => {
      window.addEventListener('copy', ({ clipboardData }) => {
        document.body.dataset.copied = clipboardData?.getData('text/plain');
      });
    });
    // Before the page has its text there is nothing to copy; a further try begins anew.
    const copyLine = async () => {
      for (const keys of ['Escape', 'Shift+End', 'Control+c']) await page.keyboard.press(keys);
      return page.evaluate(() => document.body.dataset.copied);
    };
    await expect.poll(copyLine).toBe('How to keep a notebook');
  });

  test('a student reads, and goes on offline', async () => {
    let { page, service } = await openShelf('student', product);
    await openBook(page, TITLE);
    await page.locator('iframe:visible').waitFor();
    // As fast as a key repeats: each press counts.
    for (let presses = 0; presses < 4; presses += 1) await page.keyboard.press('ArrowRight');
    await expect.poll(() => openPage(page).innerText()).toContain(HEADING);
    await page.getByRole('button', { name: 'Back to your books' }).click();
    await findBook(page, TITLE).locator('button:focus', { hasText: 'Read' }).waitFor();

    service.faults.set([UNREACHABLE]);
    ({ page } = await restart());
    await findBook(page, TITLE).getByRole('button', { name: 'Read' }).click();
    await expect.poll(() => openPage(page).innerText()).toContain(HEADING);
    // Words are explained out of the book's own files.
    await page.frameLocator('iframe:visible').locator('a.keyword').first().click();
    await page.getByRole('dialog', { name: /^Glossary/ }).waitFor();
  });
});

describe('a page of a book', () => {
  test('runs no script', async () => {
    const { page, application } = await openShelf('reader');
    await openBook(page, TITLE);
    const frame = page.frameLocator('iframe:visible').locator(':root');
    const reach = (root: Element) => {
      const inject = (target: Window) => {
        const script = target.document.createElementNS('http://www.w3.org/1999/xhtml', 'script');
        script.textContent = 'window.isReached = true';
        target.document.documentElement.append(script);
        return 'isReached' in target;
      };
      const view = root.ownerDocument.defaultView!;
      return [inject(view), inject(view.parent)];
    };
    expect(await frame.evaluate(reach)).toEqual([false, false]);

    // To the browser this is a script of our own, wherever it comes from in the end.
    const books = join(application.dataFolder, 'books');
    for (const book of readdirSync(books, { encoding: 'utf8', recursive: true })) {
      if (!book.endsWith('_book')) continue;
      mkdirSync(join(books, book, 'mirrat'));
      writeFileSync(join(books, book, 'mirrat/a.js'), 'top.isReached = true');
    }
    const load = ({ ownerDocument: content }: Element) =>
      new Promise((resolve) => {
        const script = content.createElementNS('http://www.w3.org/1999/xhtml', 'script') as HTMLScriptElement;
        for (const event of ['load', 'error']) script.addEventListener(event, () => resolve(event));
        script.src = '/%6dirrat/a.js';
        content.documentElement.append(script);
      });
    expect(await frame.evaluate(load)).toBe('error');
    expect(await page.evaluate(() => 'isReached' in window)).toBe(false);
  });

  test('reaches its files by the scheme of books and from the root', async () => {
    const { page } = await openShelf('reader');
    await openBook(page, TITLE);
    const picture = page.frameLocator('iframe:visible').locator('img').first();
    const load = async (image: HTMLImageElement, address: string) => {
      image.src = address;
      await image.decode();
      return image.naturalWidth;
    };
    const path = '/OPS/images/opener-1.svg';
    expect(await picture.evaluate(load, `app://localhost${path}`)).toBeGreaterThan(0);
    const reached = picture.evaluate(async ({ ownerDocument: content }, file) => {
      const add = (name: string, attributes: Record<string, string>) => {
        const element = content.createElementNS('http://www.w3.org/1999/xhtml', name);
        for (const [key, value] of Object.entries(attributes)) element.setAttribute(key, value);
        content.body.append(element);
        return new Promise((resolve) => {
          for (const event of ['load', 'error']) element.addEventListener(event, () => resolve(event));
        });
      };
      const view = content.defaultView as Window & typeof globalThis;
      return [
        (await view.fetch(`app://localhost${file}`)).status,
        (await view.fetch(file)).status,
        await add('img', { src: file }),
        await add('img', { src: `app://localhost${file}`, crossorigin: 'anonymous' }),
        await add('iframe', { src: `app://localhost${file}` }),
      ];
    }, path);
    expect(await reached).toEqual([200, 200, 'load', 'load', 'load']);
  });

  test('can still be marked in a window that has become higher than wide', async () => {
    const { page } = await openShelf('pack');
    await openBook(page, TITLE);
    await page.locator('#contentIframe').waitFor();
    await page.keyboard.press('ArrowRight');
    const mark = async () => {
      const text = page.frameLocator('#contentIframe');
      await text.locator('.annotation-wrapper').waitFor();
      await text
        .locator('p')
        .nth(1)
        .dblclick({ position: { x: 60, y: 10 } });
      const note = page.getByRole('button', { name: 'New note' });
      await expect.poll(() => note.isVisible()).toBe(true);
    };
    await mark();
    await page.setViewportSize({ width: 700, height: 900 });
    await mark();
  });
});

describe('an application that is killed', () => {
  test('during a download and while reading starts soundly again', async () => {
    let { page, service, application } = await openShelf();
    service.faults.set([{ path: '/library/archives', silent: true }]);
    await findBook(page, 'The Night Sky').getByRole('button', { name: 'Download' }).click();
    await findBook(page, 'The Night Sky').getByRole('button', { name: 'Cancel' }).waitFor();
    await application.kill();
    service.faults.set([]);

    ({ page, application } = await restart());
    await openBook(page, 'The Night Sky');
    await page.getByRole('link', { name: /^Next Page/ }).click();
    await expect.poll(() => openPage(page).innerText()).toBeTruthy();
    await application.kill();

    ({ page } = await restart());
    await findBook(page, 'The Night Sky').getByRole('button', { name: 'Read' }).click();
    await expect.poll(() => openPage(page).innerText()).toBeTruthy();
  });
});
