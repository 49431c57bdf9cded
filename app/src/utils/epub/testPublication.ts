/*
 * Builds small EPUBs for tests and stands in for the main process that serves them. The text
 * builders make the single documents, publicationFiles joins them into a set of files, and
 * installFiles offers that set both as a folder and as a zipped archive. Folder access goes
 * through the fake `files` operations and archive access through a fake `fetch`. The folder side
 * is live, while the archive is packed once and doesn't follow later writes.
 */
import { type MainProcess, installMainProcess } from '@velmora/framework/connection';
import { BlobWriter, TextReader, Uint8ArrayReader, ZipWriter } from '@zip.js/zip.js';
import { expect, vi } from 'vitest';

/**
 * Contents by path from the book's root, such as "OEBPS/nav.xhtml"; undefined stands for a file
 * that doesn't exist.
 */
export type PublicationFiles = Record<string, string | Uint8Array | undefined>;

/**
 * Defaults step in only for parts that are undefined, so an empty string really empties a part.
 */
export interface PackageParts {
  /** Attributes of the package element besides its namespace. */
  attributes?: string;
  metadata?: string;
  manifest?: string;
  /**
   * Replaces the whole `spine` element, tags included, whereas metadata and manifest go inside
   * their elements.
   */
  spine?: string;
}

/** Where `installFiles` puts the unpacked book; its archive stands beside it, with ".epub". */
export const FOLDER = '/data/7_book';

/**
 * The default set of files holds the navigation document but neither page, so a test that opens a
 * page must add it.
 */
const ITEMS = `
  <item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>
  <item id="p1" href="text/p1.xhtml" media-type="application/xhtml+xml"/>
  <item id="p2" href="text/p2.xhtml" media-type="application/xhtml+xml"/>`;

export function packageDocument(parts: PackageParts = {}): string {
  // The default `unique-identifier` points to the `id` of the default identifier; a test that
  // replaces one of them must keep the two matching if it needs the link.
  const {
    attributes = 'version="3.0" unique-identifier="id"',
    metadata = '<dc:title>Tides</dc:title><dc:identifier id="id">urn:x:1</dc:identifier>',
    manifest = ITEMS,
    spine = '<spine><itemref idref="p1"/><itemref idref="p2"/></spine>',
  } = parts;
  // The declaration has to be the very first thing in the text: XML allows it nowhere else, and
  // parseXml strips it only there.
  return `<?xml version="1.0" encoding="UTF-8"?>
<package xmlns="http://www.idpf.org/2007/opf" ${attributes}>
<metadata xmlns:dc="http://purl.org/dc/elements/1.1/">${metadata}</metadata>
<manifest>${manifest}</manifest>
${spine}
</package>`;
}

export function navigationDocument(body: string, doctype = '<!DOCTYPE html>'): string {
  return `<?xml version="1.0" encoding="UTF-8"?>
${doctype}
<html xmlns="http://www.w3.org/1999/xhtml" xmlns:epub="http://www.idpf.org/2007/ops"><head><title/></head>
<body>${body}</body></html>`;
}

export function container(path: string): string {
  return `<?xml version="1.0"?>
<container version="1.0" xmlns="urn:oasis:names:tc:opendocument:xmlns:container"><rootfiles>
<rootfile full-path="${path}" media-type="application/oebps-package+xml"/></rootfiles></container>`;
}

/** A small valid publication with some of its files replaced, added or, when undefined, left out. */
export function publicationFiles(changes: PublicationFiles = {}): Record<string, string | Uint8Array> {
  // The changes are spread last so that they win over the defaults, and an undefined one hides its
  // default until the filter drops the entry.
  const files: PublicationFiles = {
    mimetype: 'application/epub+zip',
    'META-INF/container.xml': container('OEBPS/content.opf'),
    'OEBPS/content.opf': packageDocument(),
    'OEBPS/nav.xhtml': navigationDocument(
      '<nav epub:type="toc"><ol><li><a href="text/p1.xhtml">Ebb</a></li></ol></nav>',
    ),
    ...changes,
  };
  return Object.fromEntries(
    Object.entries(files).filter((entry): entry is [string, string | Uint8Array] => entry[1] !== undefined),
  );
}

export async function toArchive(
  files: Record<string, string | Uint8Array>,
): Promise<Uint8Array<ArrayBuffer>> {
  const archive = new ZipWriter(new BlobWriter(), { useWebWorkers: false });
  // A folder entry without content, which makes the archive one entry longer than the set of
  // files.
  await archive.add('OEBPS/', undefined, { directory: true });
  for (const [name, content] of Object.entries(files)) {
    await archive.add(
      name,
      typeof content === 'string' ? new TextReader(content) : new Uint8ArrayReader(content),
    );
  }
  // Closing writes the zip's central directory, without which the archive couldn't be read, and
  // hands over the finished blob.
  return new Uint8Array(await (await archive.close()).arrayBuffer());
}

/** A main process whose only folder holds the given files, and whose only archive holds them packed. */
export async function installFiles(changes: PublicationFiles): Promise<PublicationFiles> {
  const files = publicationFiles(changes);
  const archive = await toArchive(files);
  const encoder = new TextEncoder();
  installMainProcess({
    request: async () => undefined,
    files: {
      // Cutting off the folder and its slash leaves the key: "/data/7_book/OEBPS/b.otf" becomes
      // "OEBPS/b.otf". Folders inside the book have no key and give null.
      facts: async (path: string) => {
        if (path === FOLDER) return { kind: 'folder', size: 0 };
        if (path === `${FOLDER}.epub`) return { kind: 'file', size: archive.length };
        return files[path.slice(FOLDER.length + 1)] === undefined ? null : { kind: 'file', size: 1 };
      },
      // Names come relative to the listed folder and include deeper levels, as in "text/p1.xhtml"
      // for OEBPS.
      list: async (path: string) => {
        const start = `${path.slice(FOLDER.length + 1)}/`;
        return Object.keys(files).flatMap((name) =>
          name.startsWith(start) ? [name.slice(start.length)] : [],
        );
      },
      readText: async (path: string) => String(files[path.slice(FOLDER.length + 1)]),
      readBytes: async (path: string) => {
        const content = files[path.slice(FOLDER.length + 1)];
        if (content === undefined) throw new Error(`ENOENT: ${path}`);
        // Stored bytes are handed out without a copy, so a caller that changed them in place would
        // change the file.
        return typeof content === 'string' ? encoder.encode(content) : content;
      },
      // Changes the same object that installFiles returns, which is how tests see what was
      // written.
      write: async (path: string, content: Uint8Array) => {
        files[path.slice(FOLDER.length + 1)] = content;
      },
    },
  } as unknown as MainProcess);
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    expect(address).toBe('/files/data/7_book.epub');
    const range = new Headers(options?.headers).get('range') ?? '';
    // The end of a range is inclusive: "bytes=0-99" becomes slice(0, 100), which is 100 bytes.
    // Without a range of this form both numbers are NaN and the body is empty.
    const [, start, end] = /bytes=(\d+)-(\d+)/.exec(range) ?? [];
    return new Response(archive.slice(Number(start), Number(end) + 1), { status: 206 });
  });
  return files;
}
