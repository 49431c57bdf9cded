import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Page } from 'playwright-core';

import { writeArchive } from '../../sandbox/library/build/archive.ts';
import { packagePageImages } from '../../sandbox/library/build/pageImages.ts';
import { connectBrowser } from '../../tests/support/drivenApplication.ts';
import { median, type Measure } from './measure.ts';
import { timeToOpen, timeToPaint, withBook } from './openedBook.ts';

const TITLE = 'Measuring';

export const openPictures: Measure = {
  name: 'open-pictures',
  what: 'click on a page-image book of 500 pages to its first sharp page / on one of 10 pages',
  aim: 1.3,
  run: async () => {
    const open = (pageCount: number) => withPictures(pageCount, (page) => timeToOpen(page, TITLE, 7));
    return (await open(500)) / (await open(10));
  },
};

export const turnPicture: Measure = {
  name: 'turn-picture',
  what: 'turning to the next sharp pages of a page-image book / 50 ms',
  aim: 1,
  run: () =>
    withPictures(100, async (page) => {
      await timeToPaint(page, /^Read Measuring/);
      const time = await median(15, async () => {
        await page.waitForTimeout(300);
        return timeToPaint(page, /^Next Page/);
      });
      return time / 50;
    }),
};

export const pictureMemory: Measure = {
  name: 'picture-memory',
  what: 'memory of the browser after 300 pages of a page-image book / after 100 pages',
  aim: 1.2,
  run: () =>
    withPictures(310, async (page, { dataFolder }) => {
      await timeToPaint(page, /^Read Measuring/);
      await turnPages(page, 100);
      const early = await measureMemory(page, dataFolder);
      await turnPages(early.page, 200);
      return (await measureMemory(early.page, dataFolder)).size / early.size;
    }),
};

/** Two at a time, each once it is there. */
async function turnPages(page: Page, count: number): Promise<void> {
  for (let turned = 0; turned < count; turned += 2) await timeToPaint(page, /^Next Page/);
}

/**
 * What all processes of the browser that draw have for themselves, in kilobytes. While somebody watches a page, the
 * browser keeps all that it has loaded: the connection is a new one afterwards.
 */
async function measureMemory(watched: Page, dataFolder: string): Promise<{ size: number; page: Page }> {
  const address = watched.url();
  await watched.context().browser()!.close();
  const browser = await connectBrowser(join(dataFolder, 'profile/DevToolsActivePort'), () => '');
  const page = browser
    .contexts()[0]!
    .pages()
    .find((one) => one.url() === address)!;
  const session = await page.context().newCDPSession(page);
  // What one round lets go of sets others free.
  for (let round = 0; round < 3; round += 1) {
    await session.send('HeapProfiler.collectGarbage');
    await page.waitForTimeout(700);
  }
  const { processInfo } = await (await browser.newBrowserCDPSession()).send('SystemInfo.getProcessInfo');
  const sizes = processInfo
    .filter(({ type }) => type === 'renderer' || type === 'GPU')
    .map(({ id }) => /^Private_Dirty: +(\d+)/m.exec(readFileSync(`/proc/${id}/smaps_rollup`, 'utf8'))?.[1]);
  return { size: sizes.reduce((sum, size) => sum + Number(size), 0), page };
}

/** Pages with a full text each, whose pictures all differ. */
function withPictures(pageCount: number, measure: Parameters<typeof withBook>[2]): Promise<number> {
  const text = 'Whoever measures once believes the ruler, and whoever measures twice begins to doubt. ';
  const files = packagePageImages({
    title: 'Many pages',
    author: 'Ada Field',
    bookmarks: [],
    pages: Array.from({ length: pageCount }, (_, index) => ({
      label: String(index + 1),
      blocks: [
        { kind: 'title', text: `Page ${index + 1}` },
        { kind: 'text', text: text.repeat(25).trim() },
      ],
    })),
  });
  return withBook(TITLE, (archive) => writeArchive(archive, files), measure);
}
