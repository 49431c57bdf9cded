import type { Page } from 'playwright-core';

import { median, type Measure } from './measure.ts';
import { timeToPaint } from './openedBook.ts';
import { withLargeBook } from './reader.ts';

export const selectionMenu: Measure = {
  name: 'selection-menu',
  what: 'from the end of a selection to its menu on the screen / 50 ms',
  aim: 1,
  run: () =>
    withLargeBook(async (page) => {
      await timeToPaint(page, /^Read Waves/);
      await page.locator('#contentIframe').contentFrame().locator('body.annotation-wrapper').waitFor();
      await selectLine(page, 1);
      let line = 1;
      const time = await median(9, async () => {
        line += 1;
        return selectLine(page, line);
      });
      return time / 50;
    }),
};

/** Answers the milliseconds until the menu is there. */
async function selectLine(page: Page, line: number): Promise<number> {
  await page.keyboard.press('Escape');
  await page.evaluate(() => {
    performance.clearMarks();
    const frame = document.getElementById('contentIframe') as HTMLIFrameElement;
    frame.contentDocument!.addEventListener('mouseup', () => void performance.mark('selected'), {
      capture: true,
      once: true,
    });
    const observer = new MutationObserver(() => {
      if (!document.getElementById('content-selector-popover')) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(() => performance.mark('menu')));
    });
    observer.observe(document.body, { childList: true, subtree: true });
  });
  const text = page.locator('#contentIframe').contentFrame().locator('p').nth(line);
  const { x, y } = (await text.boundingBox())!;
  await page.mouse.move(x + 5, y + 8);
  await page.mouse.down();
  await page.mouse.move(x + 200, y + 8, { steps: 3 });
  await page.mouse.up();
  const times = await page.waitForFunction(() => {
    const [selected] = performance.getEntriesByName('selected');
    const [menu] = performance.getEntriesByName('menu');
    return menu && selected && { time: menu.startTime - selected.startTime };
  });
  return (await times.evaluate((found) => (found ? found.time : NaN))) as number;
}
