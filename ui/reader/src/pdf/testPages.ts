import type { FolderFiles, PageLink } from './kit/PageFolder.ts';
import type { PageDataJsonFormat } from './kit/PDFPage.ts';
import type { CharacterEntry, TextObjectEntry, TextRecord } from './kit/text/textRecord.ts';
import type { SpreadPage } from './PageSpread.ts';

/** A page that is printed for a test or a state: lines of words, all characters equally wide. */
export interface PrintedPage {
  lines: readonly string[];
  record?: Partial<PageDataJsonFormat>;
  links?: PageLink[];
  /** Files of the folder that are not there. */
  missing?: readonly ('manifest.json' | 'text.json' | 'image.svg')[];
}

/** In points. */
const LEFT = 60;
const TOP = 80;
const LEADING = 24;
const SIZE = 16;
const ADVANCE = 9.6;
const SHEET = { width: 420, height: 595 };

/** Each word is an entry of its own, a gap between two counts as one sign, and a new line as two. */
export function printText(lines: readonly string[], height: number = SHEET.height): TextRecord {
  let character = 0;
  let sign = 0;
  let printed = -1;
  const texts: TextObjectEntry[] = [];
  for (const [line, text] of lines.entries()) {
    if (text) printed += 1;
    for (const word of text.matchAll(/\S+/g)) {
      const cs = word[0].split('').map((letter, place): CharacterEntry => {
        const x = LEFT + (word.index + place) * ADVANCE;
        return [x, height - TOP - line * LEADING - SIZE / 4, ADVANCE, SIZE, letter.charCodeAt(0)];
      });
      const isContinued = word.index === 0 && lines[line - 1]?.endsWith('-');
      if (texts.length > 0 && word.index > 0) character += 1;
      if (texts.length > 0 && !isContinued) sign += word.index > 0 ? 1 : 2;
      texts.push({ li: printed, oi: character, ci: sign, cs });
      character += cs.length;
      sign += cs.length;
    }
  }
  return { pagenum: 0, texts };
}

/** The pages of a book, and the files behind their addresses. */
export function printPages(pages: readonly PrintedPage[]) {
  const folders = pages.map(printFolder);
  const book = pages.map((_, index): SpreadPage => ({
    id: `Page ${index}`,
    uri: `page${index}`,
    name: `Page ${index + 1}`,
  }));
  const findFiles = (address: string): FolderFiles => {
    const files = folders[Number(/\d+/.exec(address))] ?? new Map<string, string>();
    return { list: async () => [...files.keys()], toAddress: (name) => files.get(name) ?? '' };
  };
  return { pages: book, findFiles };
}

function printFolder({ lines, record, links, missing = [] }: PrintedPage): Map<string, string> {
  const page = { number: 0, rotate: 0, ...SHEET, ...record };
  const files = new Map([
    ['manifest.json', toAddress('application/json', describe(page))],
    ['text.json', toAddress('application/json', JSON.stringify(printText(lines, page.height)))],
    ['image.svg', toAddress('image/svg+xml', draw(lines, page))],
  ]);
  if (links) files.set('annots.json', toAddress('application/json', JSON.stringify({ annots: links })));
  for (const name of missing) files.delete(name);
  return files;
}

function describe(page: PageDataJsonFormat): string {
  const ppt = { title: 'A printed book', atr: 'Ada Field', ver: '1.7' };
  return JSON.stringify({ doctype: 'pdf', PageCount: 1, PagesInfo: [page], dppinfo: { ppt } });
}

function draw(lines: readonly string[], { width, height }: PageDataJsonFormat): string {
  const texts = lines.map((text, line) => {
    const places = text.split('').map((_, place) => LEFT + place * ADVANCE);
    return `<text x="${places.join(' ')}" y="${TOP + line * LEADING}" xml:space="preserve">${text}</text>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}"
    font-family="monospace" font-size="${SIZE}"><rect width="100%" height="100%" fill="#fff"/>${texts.join('')}</svg>`;
}

function toAddress(type: string, content: string): string {
  return URL.createObjectURL(new Blob([content], { type }));
}
