import type { Page } from 'playwright-core';

import { median, type Measure } from './measure.ts';
import { control, timeToOpen, timeToPaint } from './openedBook.ts';
import { withLargeBook } from './reader.ts';

const HIGHLIGHTS = 500;

export const highlightedPage: Measure = {
  name: 'highlights',
  what: 'how much later a page is seen when it has 500 highlights / 100 ms',
  aim: 1,
  run: () =>
    withLargeBook(async (page) => {
      const plain = await timeToOpen(page, 'Waves', 7);
      await timeToPaint(page, /^Read Waves/);
      await highlightWords(page);
      await control(page, /^Back/).click();
      return ((await timeToOpen(page, 'Waves', 7)) - plain) / 100;
    }),
};

export const highlightTask: Measure = {
  name: 'highlight-task',
  what: 'the longest that a press of a key waits while 500 highlights are drawn / 50 ms',
  aim: 1,
  run: () =>
    withLargeBook(async (page) => {
      await timeToPaint(page, /^Read Waves/);
      await highlightWords(page);
      return await median(5, async () => {
        await control(page, /^Back/).click();
        await timeToPaint(page, /^Read Waves/);
        return (await longestWait(page)) / 50;
      });
    }),
};

/** Marks word after word, as a very eager reader would, and waits until all of it is stored. */
async function highlightWords(page: Page): Promise<void> {
  // The page is painted before anybody listens to its highlights.
  await page.waitForTimeout(1000);
  const body = page.frameLocator('#contentIframe').locator('body.annotation-wrapper');
  await body.evaluate(async (root, count) => {
    const view = root.ownerDocument.defaultView!;
    const annotations = view.vazovidov!.annotationInterface!;
    const words = [...root.querySelectorAll('p')].flatMap((paragraph) => {
      const text = paragraph.firstChild as Text;
      return [...text.data.matchAll(/\w+/g)].map(({ index, 0: { length } }) => ({ text, index, length }));
    });
    // From the end: marking a word leaves those before it where they are.
    for (const { text, index, length } of words.slice(0, count).toReversed()) {
      const range = root.ownerDocument.createRange();
      range.setStart(text, index);
      range.setEnd(text, index + length);
      view.selectionRange = range;
      annotations.create({ color: '#f4d97b', annotationType: 'Highlight' });
      await new Promise((resolve) => setTimeout(resolve));
    }
  }, HIGHLIGHTS);
  await page.waitForTimeout(5000);
}

/** From the first highlight to the last, in milliseconds. What is urgent waits for the task at hand alone, as keys do. */
async function longestWait(page: Page): Promise<number> {
  return page.evaluate(async (count) => {
    let longest = 0;
    let last = performance.now();
    for (let drawn = 0; drawn < count;) {
      await scheduler.postTask(() => undefined, { priority: 'user-blocking', delay: 1 });
      const now = performance.now();
      const frame = document.getElementById('contentIframe') as HTMLIFrameElement | null;
      drawn = frame?.contentDocument?.querySelectorAll('.annotator-hl').length ?? 0;
      if (drawn > 0) longest = Math.max(longest, now - last);
      last = now;
    }
    return longest;
  }, HIGHLIGHTS);
}
