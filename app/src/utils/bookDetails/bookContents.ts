import { defineService } from '@velmora/framework/clients';
import { env } from '@velmora/framework/environment';
import { getStore } from '@velmora/framework/stores';
import { isRecord } from '@velmora/framework/values';

import type { AssetRecord } from '../assets/assetRecord.ts';
import { downloadManager } from '../pipeline/index.ts';

const contentService = defineService({
  address: () => env.DRAVEL_API_BASE_URL_V2,
  timeout: () => env.DRAVEL_API_TIMEOUT,
  headers: ({ token = '' }) => ({ Authorization: `Bearer ${token}` }),
});

/**
 * A book's order by its product id or its own: of a book on this device from its files, with a network or
 * without, else from the service.
 */
export async function loadBookContents(id: string): Promise<AssetRecord> {
  const listed = getStore('bookshelves')?.bookList.find((book) => book.id === id || book.bookId === id);
  const stored = downloadManager.findStored(listed?.id ?? id);
  if (stored) return stored.asset ?? (await import('./storedAsset.ts')).readStoredAsset(stored);
  const { data } = await contentService().get<unknown>(`/assets/${encodeURIComponent(id)}`);
  if (!isAssetRecord(data)) throw new Error(`The service sent no contents of the book ${id}.`);
  return data;
}

function isAssetRecord(answer: unknown): answer is AssetRecord {
  return isRecord(answer) && Array.isArray(answer.slates) && Array.isArray(answer.children);
}
