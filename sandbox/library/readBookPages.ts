import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';

import { LIBRARY } from './library.table.ts';
import type { LibraryBook } from './manifest.ts';

export interface TextPage {
  /** From the top of the book. */
  path: string;
  markup: string;
}

/** Name of the folder that holds the built book. */
export function editionOf({ item }: LibraryBook): string {
  return item.baseUrl.split('/').at(-2) ?? '';
}

/** The pages of a book that are written in markup; none for page-image books. */
export async function readBookPages(folder: string, productId: string): Promise<TextPage[]> {
  const book = LIBRARY.find(({ item }) => item.product_id === productId);
  if (!book) return [];
  const root = join(folder, 'books', editionOf(book));
  const paths = (await readdir(root, { recursive: true })).filter((path) => /text.*\.xhtml$/.test(path));
  return Promise.all(
    paths.map(async (path) => ({
      path: path.replaceAll('\\', '/'),
      markup: await readFile(join(root, path), 'utf8'),
    })),
  );
}
