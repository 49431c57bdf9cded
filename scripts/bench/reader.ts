import type { Page } from 'playwright-core';

import { writeArchive } from '../../sandbox/library/build/archive.ts';
import { compareInTurn, median, type Measure } from './measure.ts';
import { timeToOpen, timeToPaint, withBook } from './openedBook.ts';

const PAGES = 1000;

export const openBook: Measure = {
  name: 'open-book',
  what: 'click on a 1,000-page book to its first painted page / the browser showing that page alone',
  aim: 2,
  run: () =>
    withLargeBook(async (page) => {
      const shelf = page.url();
      await timeToPaint(page, /^Read Waves/);
      const address = await page.locator('iframe:visible').getAttribute('src');
      const showAlone = async () => {
        await page.goto(new URL(address ?? '', shelf).href);
        const paint = await page.waitForFunction(
          () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime,
        );
        return Number(await paint.jsonValue());
      };
      // Some of each in turn: a machine may be slower for seconds, and the first opening of a window always is.
      return compareInTurn(
        3,
        async () => {
          await page.goto(shelf);
          return timeToOpen(page, 'Waves', 41);
        },
        () => median(41, showAlone),
      );
    }),
};

export const turnPage: Measure = {
  name: 'turn-page',
  what: 'turning to a neighbour page that was fetched ahead / 50 ms',
  aim: 1,
  run: () =>
    withLargeBook(async (page) => {
      await timeToPaint(page, /^Read Waves/);
      const time = await median(15, async () => {
        await page.waitForTimeout(300);
        return timeToPaint(page, /^Next Page/);
      });
      return time / 50;
    }),
};

/** Runs on the shelf of a student whose first book has a thousand pages. */
export function withLargeBook(
  measure: (page: Page) => Promise<number>,
  prepare?: Parameters<typeof withBook>[3],
): Promise<number> {
  return withBook('Waves', writeBook, measure, prepare);
}

async function writeBook(path: string): Promise<void> {
  const pages = Array.from({ length: PAGES }, (_, index) => `p${index + 1}`);
  const each = (write: (page: string) => string) => pages.map(write).join('\n');
  const files = {
    'META-INF/container.xml':
      '<container><rootfiles><rootfile full-path="OPS/package.opf"/></rootfiles></container>',
    'OPS/package.opf': `<package version="3.0"><metadata/><manifest>
      <item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>
      ${each((page) => `<item id="${page}" href="${page}.xhtml" media-type="application/xhtml+xml"/>`)}
      </manifest><spine>${each((page) => `<itemref idref="${page}"/>`)}</spine></package>`,
    'OPS/nav.xhtml': `<html xmlns="http://www.w3.org/1999/xhtml" xmlns:epub="http://www.idpf.org/2007/ops"><body>
      <nav epub:type="toc"><ol>${each((page) => `<li><a href="${page}.xhtml">${page}</a></li>`)}</ol></nav></body></html>`,
    ...Object.fromEntries(
      pages.map((page) => [
        `OPS/${page}.xhtml`,
        `<html xmlns="http://www.w3.org/1999/xhtml"><head><title>${page}</title></head><body><h1>${page}</h1>
        ${'<p>A wave carries energy from one place to another, and leaves the matter where it was.</p>'.repeat(32)}
        </body></html>`,
      ]),
    ),
  };
  await writeArchive(path, new Map(Object.entries(files)));
}
