import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';

import { kitchen } from './books/kitchen/book.ts';
import { nightSky } from './books/night-sky/book.ts';
import { nightWalks } from './books/night-walks/book.ts';
import { notebook } from './books/notebook/book.ts';
import { numbers } from './books/numbers/book.ts';
import { specimen } from './books/specimen/book.ts';
import { treeArabic } from './books/tree-arabic/book.ts';
import { tree } from './books/tree/book.ts';
import { waves } from './books/waves/book.ts';
import { type BookFiles, writeArchive } from './build/archive.ts';
import { describeContents, describeImageContents } from './build/contents.ts';
import { packageEpub } from './build/epubPackage.ts';
import { packagePageImages, toPageLabels } from './build/pageImages.ts';
import { writeResources } from './writeResources.ts';

const PACKAGES = {
  'night-sky': nightSky,
  'night-walks': nightWalks,
  kitchen,
  numbers,
  specimen,
  tree,
  'tree-arabic': treeArabic,
  waves,
  // The other product's viewer finds the paragraphs by an attribute of its own.
  'waves-mirrat': { ...waves, anchor: 'resource' as const },
};

/** Writes every book packed and unpacked, the covers and the extra resources. */
export async function writeLibrary(folder: string): Promise<void> {
  await mkdir(join(folder, 'covers'));
  for (const [name, source] of Object.entries(PACKAGES)) {
    await writeBook(folder, `${name}.epub`, await packageEpub(source));
    await writeContents(folder, name, describeContents(source));
    await writeFile(join(folder, 'covers', `${name}.svg`), source.images['cover.svg'] ?? '');
  }
  const pages = packagePageImages(notebook);
  for (const name of ['notebook', 'measuring']) {
    await writeContents(folder, name, describeImageContents(notebook));
  }
  await writeBook(folder, 'notebook.zip', pages);
  // The other product expects the pages, with their labels, in a folder that is named like the archive.
  const labelled = new Map([...pages, ['pagelabels', JSON.stringify(toPageLabels(notebook))]]);
  const inFolder = new Map([...labelled].map(([name, file]) => [`measuring/${name}`, file]));
  await writeBook(folder, 'measuring.zip', inFolder);
  await writeFile(join(folder, 'covers', 'notebook.svg'), pages.get('pages/page0/image.svg') ?? '');
  await writeResources(join(folder, 'resources'));
}

/** What the content service tells of a book that is not on the user's device. */
async function writeContents(folder: string, name: string, contents: object): Promise<void> {
  await mkdir(join(folder, 'contents'), { recursive: true });
  await writeFile(join(folder, 'contents', `${name}.json`), JSON.stringify(contents));
}

async function writeBook(folder: string, archive: string, files: BookFiles): Promise<void> {
  await writeArchive(join(folder, 'archives', archive), files);
  for (const [name, content] of files) {
    const place = join(folder, 'books', archive.replace(/\.\w+$/, ''), name);
    await mkdir(dirname(place), { recursive: true });
    await writeFile(place, content);
  }
}
