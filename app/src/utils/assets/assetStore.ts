import type { BookshelfEntry } from '@velmora/contract';
import { isPDF } from '@velmora/framework/books';
import type { StoreDescriptor } from '@velmora/framework/stores';
import { type Instance, types } from 'mobx-state-tree';

import type { AssetNode, AssetRecord, AssetSlate } from './assetRecord.ts';
import { listPageIds } from './pageIds.ts';
import { type PageItem, toPageFacts } from './pageItem.ts';

const Asset = types.model('Asset', {
  id: types.identifier,
  productId: types.string,
  bookId: types.string,
  slates: types.frozen<AssetSlate[]>(),
  children: types.frozen<AssetNode[]>(),
});

interface PagePlaylistRequest {
  /** The entry's `book_type`. */
  format?: string;
  asset: AssetRecord;
  productModel?: string;
  bookData: BookshelfEntry;
}

/** The asset records of the books that were opened. */
const AssetStore = types
  .model('AssetStore', { assetList: types.array(Asset) })
  .actions((store) => ({
    /** Takes a record in, in place of an earlier one of the same book. */
    setAsset(record: AssetRecord): void {
      const place = store.assetList.findIndex(({ id }) => id === record.id);
      if (place < 0) store.assetList.push(record);
      else store.assetList.splice(place, 1, record);
    },
  }))
  .views((store) => ({
    getAsset: (id: string): Instance<typeof Asset> | undefined =>
      store.assetList.find((asset) => asset.id === id),

    /** The pages of a Zintra book, which load from the open book's folder. */
    getPagePlaylist({ asset, productModel }: PagePlaylistRequest): PageItem[] {
      const ids = listPageIds(asset.slates);
      const isPageImage = isPDF(productModel);
      const isLabelled = !isPageImage && asset.slates.some(({ label }) => label);
      return asset.slates.map((slate, index) => ({
        ...toPageFacts(slate, 'app://localhost/'),
        href: slate.uri,
        id: isPageImage ? `Page ${index}` : (ids[index] ?? ''),
        index,
        // Pages that a labelled book leaves without a label have no number either.
        pagenumber: slate.label ?? (isLabelled ? '' : (slate.playOrder ?? String(index + 1))),
        title: slate.title ?? `Page ${index + 1}`,
        type: 'page',
      }));
    },
  }));

declare global {
  interface PageStores {
    asset: AssetStoreInstance;
  }
}

type AssetStoreInstance = Instance<typeof AssetStore>;

/** For `registerPageStores` of the framework. */
export const ASSET_STORE: StoreDescriptor = {
  name: 'asset',
  spec: AssetStore,
  initialState: { assetList: [] },
};
