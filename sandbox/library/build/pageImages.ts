import type { BookFiles } from './archive.ts';
import { escapeMarkup } from './markup.ts';
import { type Block, layOutPage, PAGE_HEIGHT, PAGE_WIDTH, type TextLine } from './pageLayout.ts';

export interface PrintedPage {
  /** What the page prints as its number. */
  label: string;
  blocks: Block[];
  /** Drawn behind the text, in points from the upper left corner. */
  drawing?: string;
}

export interface PageImageSource {
  title: string;
  author: string;
  pages: PrintedPage[];
  /** Chapters with the page index that they start on; those of level 2 stand below the one before. */
  bookmarks: { title: string; page: number; level: 1 | 2 }[];
}

/**
 * The unpacked form of a page-image book: below `pages` one folder a page with the document record
 * `manifest.json`, the picture `image.svg` and the text record `text.json`; beside it the bookmark file.
 */
export function packagePageImages(source: PageImageSource): BookFiles {
  const files: BookFiles = new Map([['bookmark.json', toBookmarkFile(source)]]);
  for (const [index, page] of source.pages.entries()) {
    const folder = `pages/page${index}`;
    const lines = layOutPage(page.blocks);
    files.set(`${folder}/manifest.json`, JSON.stringify(toDocumentRecord(source)));
    files.set(`${folder}/image.svg`, toPicture(lines, page.drawing));
    files.set(`${folder}/text.json`, JSON.stringify(toTextRecord(lines)));
  }
  return files;
}

export function toPageLabels({ pages }: PageImageSource): Record<string, string> {
  return Object.fromEntries(pages.map(({ label }, index) => [index + 1, label]));
}

function toDocumentRecord({ title, author }: PageImageSource): object {
  return {
    doctype: 'pdf',
    DocPermission: 991,
    PageCount: 1,
    PagesInfo: [{ number: 0, width: PAGE_WIDTH, height: PAGE_HEIGHT, rotate: 0, matrix: null }],
    dppinfo: { ppt: { title, atr: author, ver: '1.7', ctd: '2026-01-01 12:00:00' } },
  };
}

function toPicture(lines: TextLine[], drawing = ''): string {
  const texts = lines.map(({ characters, baseline, size, colour }) => {
    const places = characters.map(({ x }) => x).join(' ');
    const words = escapeMarkup(characters.map(({ text }) => text).join(''));
    return `<text x="${places}" y="${baseline}" font-size="${size}" fill="${colour}" xml:space="preserve">${words}</text>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${PAGE_WIDTH} ${PAGE_HEIGHT}" font-family="'Times New Roman','Liberation Serif',Tinos,serif">
<rect width="${PAGE_WIDTH}" height="${PAGE_HEIGHT}" fill="#fff"/>
${drawing}
${texts.join('\n')}
</svg>`;
}

/** Character boxes in points from the lower left corner, as the spread viewer selects text by them. */
function toTextRecord(lines: TextLine[]): object {
  let character = 0;
  const texts = lines.map(({ characters, baseline, size }, line) => {
    const entry = {
      li: line,
      oi: character,
      // A separator stands between two entries in the page's text.
      ci: character + line,
      cs: characters.map(({ text, x, width }) => [
        x,
        round(PAGE_HEIGHT - baseline - size * 0.22),
        width,
        size,
        text.charCodeAt(0),
      ]),
    };
    character += characters.length;
    return entry;
  });
  return { pagenum: 0, texts };
}

function toBookmarkFile({ bookmarks }: PageImageSource): string {
  let above = 0;
  const bmks = bookmarks.map(({ title, page, level }, index) => {
    const cur = index + 1;
    const parent = level === 1 ? 0 : above;
    if (level === 1) above = cur;
    return { parent, cur, dest: { p: page }, ttl: title };
  });
  return JSON.stringify({ BookmarkInfo: JSON.stringify({ bmks }) });
}

function round(value: number): number {
  return Math.round(value * 100) / 100;
}
