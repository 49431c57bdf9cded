import { readdir, readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';

import type { BookFiles } from './archive.ts';
import { linkPages, writeIndex } from './crossReferences.ts';
import type { EpubSource, PageSource } from './epubSource.ts';
import { expandText } from './expandText.ts';
import { lockFont, toEncryptionFile } from './lockedFont.ts';
import { escapeMarkup } from './markup.ts';
import { type Narration, readNarration, toMediaOverlay } from './narration.ts';
import { toNavigationDocument, toNcx } from './navigation.ts';

const MEDIA_TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.m3u8': 'application/vnd.apple.mpegurl',
  '.m4a': 'audio/mp4',
  '.mp4': 'video/mp4',
  '.ncx': 'application/x-dtbncx+xml',
  '.png': 'image/png',
  '.smil': 'application/smil+xml',
  '.svg': 'image/svg+xml',
  '.vtt': 'text/vtt',
  '.woff2': 'font/woff2',
  '.xhtml': 'application/xhtml+xml',
};

const INDEX = /<x-index\s*><\/x-index\s*>/;

/** Every file of the publication that the sources describe. */
export async function packageEpub(source: EpubSource): Promise<BookFiles> {
  const contents: BookFiles = new Map();
  const narrations = new Map<string, Narration>();
  const texts = await readTexts(source);
  for (const page of source.pages) {
    const text = texts.get(page.file) ?? '';
    const body = text.includes('<x-index') ? text.replace(INDEX, writeIndex(texts, source.pages)) : text;
    contents.set(`text/${page.file}.xhtml`, toPageDocument(source, page, body));
    const narration = await readNarration(source.folder, page.file);
    if (narration) narrations.set(page.file, narration);
  }
  const styles = await Promise.all(source.styles.map((file) => readFile(file, 'utf8')));
  contents.set('style.css', styles.join('\n'));
  for (const [name, picture] of Object.entries(source.images)) contents.set(`images/${name}`, picture);
  for (const [name, draw] of Object.entries(source.lateImages ?? {})) contents.set(`images/${name}`, draw());
  for (const [name, file] of Object.entries(source.fonts ?? {})) {
    contents.set(`fonts/${name}`, await readFile(file));
  }
  for (const [name, file] of Object.entries(source.lockedFonts ?? {})) {
    contents.set(`fonts/${name}`, lockFont(await readFile(file), source.identifier));
  }
  for (const [path, { content }] of Object.entries(source.extras ?? {})) contents.set(path, content);
  for (const folder of ['media', 'widgets']) {
    for (const name of await readdir(join(source.folder, folder)).catch(() => [])) {
      contents.set(`${folder}/${name}`, await readFile(join(source.folder, folder, name)));
    }
  }
  for (const [name, record] of Object.entries(source.records ?? {})) {
    contents.set(`media/${name}`, JSON.stringify(record));
  }
  for (const [page, narration] of narrations) {
    contents.set(`narration/${page}.smil`, toMediaOverlay(page, narration));
  }
  if (source.version === '2.0') contents.set('toc.ncx', toNcx(source));
  else contents.set('nav.xhtml', toNavigationDocument(source, contents));

  const files: BookFiles = new Map([
    ['mimetype', 'application/epub+zip'],
    ['META-INF/container.xml', container(`${source.root}package.opf`)],
  ]);
  if (source.lockedFonts) {
    const paths = Object.keys(source.lockedFonts).map((name) => `${source.root}fonts/${name}`);
    files.set('META-INF/encryption.xml', toEncryptionFile(paths));
  }
  if (source.layout) files.set('META-INF/custom.json', JSON.stringify(source.layout));
  files.set(`${source.root}package.opf`, packageDocument(source, contents, narrations));
  for (const [name, content] of contents) files.set(source.root + name, content);
  return files;
}

async function readTexts({ folder, pages }: EpubSource): Promise<Map<string, string>> {
  const texts = new Map<string, string>();
  for (const { file } of pages) {
    const text = await readFile(join(folder, 'text', `${file}.html`), 'utf8');
    texts.set(file, linkPages(await expandText(text), pages));
  }
  return texts;
}

function toPageDocument(source: EpubSource, page: PageSource, body: string): string {
  const size =
    page.size === 'window'
      ? { width: 'device-width', height: 'device-height' }
      : (page.size ?? (source.layout?.height ? source.layout : undefined));
  const viewport = size
    ? `\n  <meta name="viewport" content="width=${size.width}, height=${size.height}"/>`
    : '';
  const head = `<head>
  <title>${escapeMarkup(page.title)}</title>${viewport}
  <link rel="stylesheet" type="text/css" href="../style.css"/>
</head>
<body${page.bodyClass ? ` class="${page.bodyClass}"` : ''}>
${source.version === '2.0' ? body.trim() : toSection(source, page, body)}
</body>
</html>
`;
  return source.version === '2.0'
    ? `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE html PUBLIC "-//W3C//DTD XHTML 1.1//EN" "http://www.w3.org/TR/xhtml11/DTD/xhtml11.dtd">
<html xmlns="http://www.w3.org/1999/xhtml" xml:lang="${source.language}">
${head}`
    : `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE html>
<html xmlns="http://www.w3.org/1999/xhtml" xmlns:epub="http://www.idpf.org/2007/ops" lang="${source.language}" xml:lang="${source.language}">
${head}`;
}

function toSection({ anchor }: EpubSource, { file, label }: PageSource, body: string): string {
  const mark = `<span class="pagebreak" epub:type="pagebreak" id="page-${label}" title="${label}"></span>\n`;
  let count = 0;
  const text = anchor
    ? body.replace(/<(p|li|dd|h[1-3]|figcaption|td)(?=[\s>])/g, (tag) => {
        count += 1;
        return `${tag} ${anchor}="urn:velmora:${file}:${count}"`;
      })
    : body;
  return `<section>\n${label ? mark : ''}${text.trim()}\n</section>`;
}

function container(path: string): string {
  return `<?xml version="1.0" encoding="UTF-8"?>
<container version="1.0" xmlns="urn:oasis:names:tc:opendocument:xmlns:container">
  <rootfiles>
    <rootfile full-path="${path}" media-type="application/oebps-package+xml"/>
  </rootfiles>
</container>
`;
}

function packageDocument(
  source: EpubSource,
  contents: BookFiles,
  narrations: Map<string, Narration>,
): string {
  const old = source.version === '2.0';
  const items = [...contents].map(([file, content]) => {
    const page = /^text\/(.*)\.xhtml$/.exec(file)?.[1];
    const attributes = [
      `id="${itemId(file)}"`,
      `href="${file}"`,
      `media-type="${source.extras?.[file]?.mediaType ?? MEDIA_TYPES[extname(file)] ?? 'application/octet-stream'}"`,
    ];
    const properties = listProperties(file, content);
    if (properties.length > 0 && !old) attributes.push(`properties="${properties.join(' ')}"`);
    const fallback = source.fallbacks?.[file];
    if (fallback) attributes.push(`fallback="${itemId(fallback)}"`);
    if (page && narrations.has(page)) attributes.push(`media-overlay="${itemId(`narration/${page}.smil`)}"`);
    return `    <item ${attributes.join(' ')}/>`;
  });
  const spine = source.pages.map(({ file, isAside, spineProperties, standsFor }) => {
    const reference = `idref="${itemId(standsFor ?? `text/${file}.xhtml`)}"`;
    const properties = spineProperties ? ` properties="${spineProperties}"` : '';
    return `    <itemref ${reference}${isAside ? ' linear="no"' : ''}${properties}/>`;
  });
  return `<?xml version="1.0" encoding="UTF-8"?>
<package xmlns="http://www.idpf.org/2007/opf" version="${source.version}" unique-identifier="book-id">
  <metadata xmlns:dc="http://purl.org/dc/elements/1.1/"${old ? ' xmlns:opf="http://www.idpf.org/2007/opf"' : ''}>
    <dc:title>${escapeMarkup(source.title)}</dc:title>
    <dc:identifier id="book-id">${source.identifier}</dc:identifier>
    <dc:language>${source.language}</dc:language>
    <dc:creator>${escapeMarkup(source.author)}</dc:creator>
${metadata(source, narrations).join('\n')}
  </metadata>
  <manifest>
${items.join('\n')}
  </manifest>
  <spine${old ? ' toc="toc.ncx"' : ''}>
${spine.join('\n')}
  </spine>
</package>
`;
}

/** What a reading system must know of a file before it opens it. */
function listProperties(file: string, content: string | Buffer): string[] {
  if (file === 'nav.xhtml') return ['nav'];
  if (file === 'images/cover.svg') return ['cover-image'];
  if (!file.endsWith('.xhtml')) return [];
  const signs = { mathml: '<math ', scripted: '<script', svg: '<svg' };
  return Object.entries(signs).flatMap(([name, sign]) => (content.includes(sign) ? [name] : []));
}

function metadata(source: EpubSource, narrations: Map<string, Narration>): string[] {
  const lines = ['    <meta name="cover" content="images-cover.svg"/>'];
  if (source.version === '2.0') return lines;
  lines.push('    <meta property="dcterms:modified">2026-01-01T12:00:00Z</meta>');
  if (source.layout?.height) lines.push('    <meta property="rendition:layout">pre-paginated</meta>');
  if (narrations.size === 0) return lines;
  let total = 0;
  for (const [page, narration] of narrations) {
    const seconds = narration.at(-1)?.end ?? 0;
    total += seconds;
    const overlay = itemId(`narration/${page}.smil`);
    lines.push(`    <meta property="media:duration" refines="#${overlay}">${seconds}s</meta>`);
  }
  lines.push(`    <meta property="media:duration">${total.toFixed(3)}s</meta>`);
  lines.push('    <meta property="media:active-class">being-read</meta>');
  return lines;
}

function itemId(file: string): string {
  const id = file.replaceAll('/', '-');
  return /^\d/.test(id) ? `n${id}` : id;
}
