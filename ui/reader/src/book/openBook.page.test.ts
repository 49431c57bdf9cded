import { getMainProcess, type MainProcess, installMainProcess } from '@velmora/framework/connection';
import type { StoredBook } from '@velmora/pipeline/downloads';
import { beforeEach, expect, test, vi } from 'vitest';

import {
  FOLDER,
  installFiles,
  packageDocument,
  type PublicationFiles,
} from '../../../../app/src/utils/epub/testPublication.ts';
import { openBook } from './openBook.ts';

const request = vi.fn(async () => undefined);
const entry = { id: '7', bookId: '70', title: 'Tides' };

beforeEach(() => {
  request.mockClear();
  vi.spyOn(console, 'log').mockReturnValue();
});

async function storeBook(files: PublicationFiles): Promise<StoredBook> {
  await installFiles(files);
  const { files: stored } = getMainProcess();
  const readText = async (path: string) => new TextDecoder().decode(await stored.readBytes(path));
  installMainProcess({ request, files: { ...stored, readText } } as unknown as MainProcess);
  const metadata = { opsRoot: 'OEBPS/', contentPath: `${FOLDER}/OEBPS/`, title: '', type: 'epub' };
  const book = { payload: entry, metadata, pages: [], pageLabels: {}, mediaOverlays: '' };
  return { entry, result: { book, fileCount: 0, opsRoot: 'OEBPS/' } } as unknown as StoredBook;
}

test('tells the main process which book is open, and knows which way its pages are turned', async () => {
  const spine = '<spine page-progression-direction="rtl"><itemref idref="p1"/></spine>';
  const book = await openBook(await storeBook({ 'OEBPS/content.opf': packageDocument({ spine }) }));
  expect(book).toMatchObject({ base: `file://${FOLDER}/`, isRightToLeft: true, pageKind: 'documents' });
  expect(request).toHaveBeenCalledWith('open-book', {
    contentPath: `${FOLDER}/`,
    book: { contentType: 'EPUB', webBasePath: expect.any(String) },
  });
});

test('a book whose files are gone does not open', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const stored = await storeBook({ 'OEBPS/content.opf': undefined });
  await expect(openBook(stored)).rejects.toThrow('content.opf');
  expect(request).not.toHaveBeenCalledWith('open-book', expect.anything());
});

test('knows a page-image book by its folders', async () => {
  const files = {
    facts: async (path: string) => (path === FOLDER ? { kind: 'folder', size: 0 } : null),
    list: async () => ['page0'],
  };
  installMainProcess({ request, files } as unknown as MainProcess);
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json({}, { status: 404 }));
  vi.spyOn(console, 'error').mockReturnValue();
  const book = { ...entry, contentPath: FOLDER };
  expect(await openBook({ entry, result: { book, fileSavePath: '' } })).toMatchObject({
    base: `file://${FOLDER}/`,
    pageKind: 'pictures',
  });
});
