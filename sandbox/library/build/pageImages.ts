import { readFileSync } from 'node:fs';
import { extname } from 'node:path';

import type { BookFiles } from './archive.ts';
import { escapeMarkup } from './markup.ts';
import { A4, type Block, layOutPage, type PageSize } from './pageLayout.ts';
import { type LinkedWords, type PageMatrix, toLinkRecord } from './pageLinks.ts';
import type { TextLine } from './textLines.ts';
import { toTextRecord } from './textRecord.ts';

export interface PrintedPage {
  /** What the page prints as its number. */
  label: string;
  blocks: Block[];
  /** Drawn behind the text, in points from the upper left corner. */
  drawing?: string;
  /** Upright A4 unless told. */
  size?: PageSize;
  /** How the page lay in the print file: turned by so many quarters, or with edges that were cut off. */
  print?: { rotate: number; matrix: PageMatrix };
  links?: LinkedWords[];
  /** File of a picture that was made beforehand from the same blocks. */
  picture?: string;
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
 * `manifest.json`, the picture, the text record `text.json` and, where the page has links, `annots.json`;
 * beside it the bookmark file.
 */
export function packagePageImages(source: PageImageSource): BookFiles {
  const files: BookFiles = new Map([['bookmark.json', toBookmarkFile(source)]]);
  for (const [index, page] of source.pages.entries()) {
    const folder = `pages/page${index}`;
    const { height } = page.size ?? A4;
    const lines = layOutPage(page.blocks, page.size);
    files.set(`${folder}/manifest.json`, JSON.stringify(toDocumentRecord(source, page)));
    if (page.picture) files.set(`${folder}/image${extname(page.picture)}`, readFileSync(page.picture));
    else files.set(`${folder}/image.svg`, drawPage(page));
    files.set(`${folder}/text.json`, JSON.stringify(toTextRecord(lines, height)));
    if (!page.links) continue;
    const links = toLinkRecord(page.links, lines, height, page.print?.matrix);
    files.set(`${folder}/annots.json`, JSON.stringify(links));
  }
  return files;
}

export function toPageLabels({ pages }: PageImageSource): Record<string, string> {
  return Object.fromEntries(pages.map(({ label }, index) => [index + 1, label]));
}

export function drawPage({ blocks, drawing = '', size = A4 }: PrintedPage): string {
  const texts = layOutPage(blocks, size).flatMap(drawLine);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size.width} ${size.height}" font-family="'Times New Roman','Liberation Serif',Tinos,serif">
<rect width="${size.width}" height="${size.height}" fill="#fff"/>
${drawing}
${texts.join('\n')}
</svg>`;
}

function drawLine({ entries, baseline, size, colour }: TextLine): string[] {
  return entries.map((characters) => {
    const places = characters.map(({ x }) => x).join(' ');
    const words = escapeMarkup(characters.map(({ text }) => text).join(''));
    return `<text x="${places}" y="${baseline}" font-size="${size}" fill="${colour}" xml:space="preserve">${words}</text>`;
  });
}

function toDocumentRecord({ title, author }: PageImageSource, { size = A4, print }: PrintedPage): object {
  return {
    doctype: 'pdf',
    DocPermission: 991,
    PageCount: 1,
    PagesInfo: [{ number: 0, ...size, rotate: print?.rotate ?? 0, matrix: print?.matrix ?? null }],
    dppinfo: { ppt: { title, atr: author, ver: '1.7', ctd: '2026-01-01 12:00:00' } },
  };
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
