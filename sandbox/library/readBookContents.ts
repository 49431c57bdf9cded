import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

import { LIBRARY } from './library.table.ts';
import { editionOf } from './readBookPages.ts';

/** The contents of a book by its product id or its own; nothing when there is no such book. */
export async function readBookContents(folder: string, id: string): Promise<object | undefined> {
  const book = LIBRARY.find(({ item }) => item.product_id === id || item.bookId === id);
  if (!book) return undefined;
  const contents = await readFile(join(folder, 'contents', `${editionOf(book)}.json`), 'utf8');
  const { product_id: productId, bookId } = book.item;
  return { id: productId, productId, bookId, ...(JSON.parse(contents) as object) };
}
