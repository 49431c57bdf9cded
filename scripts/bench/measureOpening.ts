import type { Publication } from '../../app/src/utils/epub/publication.ts';
import { readPublication } from '../../app/src/utils/epub/readPublication.ts';

export interface OpeningTime {
  /** Milliseconds that opening the book took, its files being in memory. */
  open: number;
  /** Milliseconds that the browser's own parser took over the same documents. */
  parse: number;
}

/** For the benchmark: opens the package of a book with this many pages, in a page. */
export async function measureOpening(pageCount = 1000, isNarrated = false): Promise<OpeningTime> {
  const files = createFiles(pageCount, isNarrated);
  const encoder = new TextEncoder();
  const contents = new Map(Object.entries(files).map(([name, text]) => [name, encoder.encode(text)]));
  const publication: Publication = {
    kind: 'archive',
    fileCount: contents.size,
    has: async (name) => contents.has(name),
    read: async (name) => {
      const content = contents.get(name);
      if (!content) throw new Error(`No such file: ${name}`);
      return content;
    },
  };

  const parser = new DOMParser();
  const start = performance.now();
  for (const text of Object.values(files)) parser.parseFromString(text, 'application/xml');
  const parsed = performance.now();
  await readPublication(publication);
  return { open: performance.now() - parsed, parse: parsed - start };
}

function createFiles(pageCount: number, isNarrated: boolean): Record<string, string> {
  const pages = Array.from({ length: pageCount }, (_, index) => `p${index + 1}`);
  const list = (type: string) =>
    `<nav epub:type="${type}"><ol>${pages.map((page) => `<li><a href="${page}.xhtml">${page}</a></li>`).join('')}</ol></nav>`;
  const files: Record<string, string> = {
    'META-INF/container.xml':
      '<container><rootfiles><rootfile full-path="OPS/package.opf"/></rootfiles></container>',
    'OPS/package.opf': `<package version="3.0"><metadata/><manifest>
      <item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>
      ${pages
        .map(
          (
            page,
          ) => `<item id="${page}" href="${page}.xhtml" media-type="application/xhtml+xml" ${isNarrated ? `media-overlay="${page}-s"` : ''}/>
          <item id="${page}-s" href="${page}.smil" media-type="application/smil+xml"/>`,
        )
        .join('\n')}
      </manifest><spine>${pages.map((page) => `<itemref idref="${page}"/>`).join('')}</spine></package>`,
    'OPS/nav.xhtml': `<html xmlns:epub="http://www.idpf.org/2007/ops"><body>${list('toc')}${list('page-list')}</body></html>`,
  };
  for (const page of isNarrated ? pages : []) {
    const sentences = Array.from(
      { length: 20 },
      (_, index) =>
        `<par id="s${index}"><text src="${page}.xhtml#s${index}"/><audio src="${page}.mp3" clipBegin="${index}s" clipEnd="${index + 1}s"/></par>`,
    );
    files[`OPS/${page}.smil`] = `<smil><body>${sentences.join('')}</body></smil>`;
  }
  return files;
}
