import type { BookFiles } from './archive.ts';
import type { EpubSource, PageSource } from './epubSource.ts';
import { escapeMarkup } from './markup.ts';

/** An entry of the table of contents. */
export interface Entry {
  page: PageSource;
  entries: Entry[];
}

const PAGE_BREAK = /<span class="pagebreak"[^>]*? id="([^"]+)"[^>]*? title="([^"]+)"/g;

export function toNavigationDocument(source: EpubSource, contents: BookFiles): string {
  const printed = source.pages.flatMap(({ file }) =>
    [...String(contents.get(`text/${file}.xhtml`)).matchAll(PAGE_BREAK)].map(
      ([, id, label]) => `      <li><a href="text/${file}.xhtml#${id}">${label}</a></li>`,
    ),
  );
  const pageList = `
  <nav epub:type="page-list" hidden="hidden">
    <h2>Pages</h2>
    <ol>
${printed.join('\n')}
    </ol>
  </nav>`;
  return `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE html>
<html xmlns="http://www.w3.org/1999/xhtml" xmlns:epub="http://www.idpf.org/2007/ops" lang="${source.language}" xml:lang="${source.language}">
<head>
  <title>${escapeMarkup(source.title)}</title>
</head>
<body>
  <nav epub:type="toc">
    <h1>Contents</h1>
    ${toList(toTree(source.pages))}
  </nav>${printed.length > 0 ? pageList : ''}
</body>
</html>
`;
}

export function toNcx(source: EpubSource): string {
  let order = 0;
  const points = (entries: Entry[]): string =>
    entries
      .map(({ page, entries: below }) => {
        order += 1;
        return `<navPoint id="${page.file}" playOrder="${order}">
  <navLabel><text>${escapeMarkup(page.title)}</text></navLabel>
  <content src="text/${page.file}.xhtml"/>
  ${points(below)}
</navPoint>`;
      })
      .join('\n');
  return `<?xml version="1.0" encoding="UTF-8"?>
<ncx xmlns="http://www.daisy.org/z3986/2005/ncx/" version="2005-1" xml:lang="${source.language}">
<head>
  <meta name="dtb:uid" content="${source.identifier}"/>
  <meta name="dtb:depth" content="2"/>
  <meta name="dtb:totalPageCount" content="0"/>
  <meta name="dtb:maxPageNumber" content="0"/>
</head>
<docTitle><text>${escapeMarkup(source.title)}</text></docTitle>
<navMap>
${points(toTree(source.pages))}
</navMap>
</ncx>
`;
}

export function toTree(pages: PageSource[]): Entry[] {
  const root: Entry[] = [];
  const open: Entry[][] = [root];
  for (const page of pages) {
    if (page.unlisted || page.isAside) continue;
    const entry: Entry = { page, entries: [] };
    open.length = Math.min(page.level ?? 1, open.length);
    open.at(-1)?.push(entry);
    open.push(entry.entries);
  }
  return root;
}

function toList(entries: Entry[]): string {
  const items = entries.map(({ page, entries: below }) => {
    const link = `<a href="text/${page.file}.xhtml">${toLabel(page)}</a>`;
    return `<li>${link}${below.length > 0 ? toList(below) : ''}</li>`;
  });
  return `<ol>${items.join('\n')}</ol>`;
}

function toLabel({ title, contentsPicture: picture }: PageSource): string {
  if (!picture) return escapeMarkup(title);
  return `<img src="images/${picture.file}" alt="${escapeMarkup(title)}" title="${escapeMarkup(picture.tip)}"/>`;
}
