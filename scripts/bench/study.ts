import type { Page } from 'playwright-core';

import { median, type Measure } from './measure.ts';
import { timeToPaint } from './openedBook.ts';
import { withLargeBook } from './reader.ts';

const NOTES = 2000;
const STUDENT = '5d1e7a0c4b9f4e21a1c0d3b2f4a60001';

export const firstHit: Measure = {
  name: 'search-first',
  what: 'typing a word to its first hit in a book of 1,000 pages / 100 ms',
  aim: 1,
  run: () => withLargeBook(async (page) => (await search(page, 'energy', 'aside [data-stop]')) / 100),
};

export const allHits: Measure = {
  name: 'search-all',
  what: 'typing a word to its last hit in a book of 1,000 pages / 1,000 ms',
  aim: 1,
  run: () =>
    withLargeBook(
      async (page) => (await search(page, 'p1000', 'aside output:not([aria-busy=true], :empty)')) / 1000,
    ),
};

export const openNotebook: Measure = {
  name: 'notebook',
  what: 'opening the notebook of 2,000 notes / 200 ms',
  aim: 1,
  run: () =>
    withLargeBook(
      async (page) => {
        await timeToPaint(page, /^Read Waves/);
        await page.waitForTimeout(5000);
        const time = await median(7, async () => {
          const opened = await timeUntil(page, 'aside [data-stop]', () => page.keyboard.press('Control+j'));
          await page.keyboard.press('Control+j');
          await page.getByRole('button', { name: 'Close' }).click();
          return opened;
        });
        return time / 200;
      },
      async ({ origin, identity }) => {
        const notes = Array.from({ length: NOTES }, (_, place) => ({
          bookId: '1101',
          pageId: `p${1 + (place % 1000)}.xhtml`,
          annotationType: 'Highlight',
          sourceType: 'highlight',
          color: 'Yellow',
          highlight: { selectedText: 'A wave carries energy', noteText: `Note ${place}`, ranges: [] },
        }));
        await fetch(`${origin}/ombrin/api/v4/annotations`, {
          method: 'POST',
          headers: {
            apikey: 'k',
            'x-tenantkey': 't',
            'x-tenantid': 'i',
            'x-authorization': identity.sessions.open(STUDENT).access_token,
            userid: STUDENT,
          },
          body: JSON.stringify({ notes }),
        });
      },
    ),
};

async function search(page: Page, word: string, sign: string): Promise<number> {
  await timeToPaint(page, /^Read Waves/);
  await page.keyboard.press('Control+f');
  const field = page.getByRole('textbox', { name: 'Search in this book' });
  await field.waitFor();
  // The pages are read from the moment that the panel opens; nobody types a word faster.
  await page.waitForTimeout(500);
  return await median(5, async () => {
    await field.fill('');
    await page.waitForTimeout(100);
    return timeUntil(page, sign, () => field.fill(word));
  });
}

/** From the last event that the action causes to the frame in which something is seen, in milliseconds. */
async function timeUntil(page: Page, sign: string, act: () => Promise<void>): Promise<number> {
  const seen = page.evaluate(async (selector) => {
    performance.clearMarks('acted');
    const frames = [...document.querySelectorAll('iframe')].map(({ contentWindow }) => contentWindow!);
    for (const view of [window, ...frames]) {
      for (const type of ['keydown', 'input', 'mouseup']) {
        const options = { capture: true, once: true };
        view.addEventListener(type, () => void performance.mark('acted'), options);
      }
    }
    for (;;) {
      await new Promise(requestAnimationFrame);
      const acted = performance.getEntriesByName('acted').at(-1);
      const isSeen = document.querySelector(selector)?.checkVisibility();
      if (acted && isSeen) return performance.now() - acted.startTime;
    }
  }, sign);
  await act();
  return seen;
}
