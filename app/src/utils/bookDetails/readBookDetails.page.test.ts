import { getMainProcess, type MainProcess, installMainProcess } from '@velmora/framework/connection';
import { storeRegistry } from '@velmora/framework/stores';
import { beforeEach, expect, test, vi } from 'vitest';

import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { ASSET_STORE } from '../assets/assetStore.ts';
import { readAsset } from '../assets/index.ts';
import { constructBookData } from '../epub/index.ts';
import { FOLDER, installFiles } from '../epub/testPublication.ts';
import { readBookDetails } from './readBookDetails.ts';

storeRegistry.register(ASSET_STORE);

beforeEach(() => {
  vi.restoreAllMocks();
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
});

test('describes an EPUB book from what was kept of it, and keeps its order in the store', async () => {
  await installFiles({});
  const entry = { id: '7', title: 'Tides' };
  const result = await constructBookData({ book: entry, fileSavePath: '' }, FOLDER);
  const { pagePlaylist, tocData } = await readBookDetails({ entry, result });
  expect(pagePlaylist.map(({ uri }) => uri)).toEqual([
    'file:///data/7_book/OEBPS/text/p1.xhtml',
    'file:///data/7_book/OEBPS/text/p2.xhtml',
  ]);
  expect(tocData?.children).toMatchObject([{ id: 'p1.xhtml', label: 'Ebb' }]);
  expect(storeRegistry.getStore('asset')?.getAsset('7')?.slates).toHaveLength(2);

  const asset = await readAsset(entry, FOLDER);
  const reading = vi.spyOn(getMainProcess().files, 'readBytes');
  expect((await readBookDetails({ entry, result, asset })).pagePlaylist).toEqual(pagePlaylist);
  expect(reading).not.toHaveBeenCalled();

  // Its access cookies are the ones to clear.
  expect(localStorage.getItem('contentType')).toBe('EPUB');
});

test('a Zintra PDF book opens on its cover', async () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  await loadSampleEnvironment(undefined, { USER_DATA_CURRENT_APP: 'corvane' });
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) =>
    address === '/files/data/8_book/tides/pagelabels'
      ? Response.json({ 1: 'Cover' })
      : new Response(null, { status: 404 }),
  );
  installMainProcess({
    request: async () => undefined,
    files: {
      facts: async (path: string) => (path.endsWith('/tides') ? { kind: 'folder', size: 0 } : null),
      list: async () => ['page0', 'page1'],
    },
  } as unknown as MainProcess);
  const entry = { id: '8', book_type: 'PDF', product_model: 'PDF' };
  const result = { book: entry, fileSavePath: '', contentPath: '/data/8_book/tides' };
  const details = await readBookDetails({ entry, result });
  expect(details).toMatchObject({ layoutDimensions: { rightStart: true }, tocData: { children: [] } });
  expect(details.pagePlaylist.map(({ id, pagenumber, uri }) => [id, pagenumber, uri])).toEqual([
    ['Page 0', 'Cover', 'app://localhost/pages/page0'],
    ['Page 1', '2', 'app://localhost/pages/page1'],
  ]);
  // It has no list of places.
  expect(report).toHaveBeenCalledOnce();
});
