import { getSnapshot, isStateTreeNode } from 'mobx-state-tree';

import { getObjectInStorage } from '../../platform/storage/bookStorage.ts';
import { getStore } from '../../platform/stores/pageStores.ts';

export interface AssetEntry {
  productId?: string;
  id?: string;
  bookId?: string;
}

interface AssetRecord {
  assetList?: readonly AssetEntry[];
}

/** The study assets of the book that the home screen shows: from the store, else as they were last kept. */
export function getAssetData(assetStore?: AssetRecord | null): AssetEntry | undefined {
  const id = getStore('herobanner')?.getHeroBook()?.product_id;
  if (!id) return undefined;
  const current = isStateTreeNode(assetStore) ? (getSnapshot(assetStore) as AssetRecord) : assetStore;
  const list = current?.assetList?.length
    ? current.assetList
    : getObjectInStorage<AssetRecord>('asset')?.assetList;
  return list?.find((asset) => asset.productId === id || asset.id === id || asset.bookId === id);
}
