import type { BookshelfEntry } from '@velmora/contract';
import { isPDF } from '@velmora/framework/books';
import { eventBus } from '@velmora/framework/bus';
import { withoutSecrets } from '@velmora/framework/logging';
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

declare global {
  interface BusTopics {
    ASSET_FETCHED_TOPIC: [asset: FetchedAsset];
    ASSET_FETCH_FAILED_TOPIC: [asset: FetchedAsset];
  }
}

interface FetchedAsset {
  /** As it was asked for. */
  id: string;
  /** The hero of the home screen has asked. */
  isFromHero: boolean;
}

/** The asset records of the books that were opened or asked for. */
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
  .actions((store) => ({
    /** Asks for a book's order by its product id or its own, and tells on the bus how that went. */
    async fetch(id: string, isFromHero = false): Promise<void> {
      try {
        const { loadBookContents } = await import('../bookDetails/bookContents.ts');
        store.setAsset(await loadBookContents(id));
        eventBus.publish('ASSET_FETCHED_TOPIC', { id, isFromHero });
      } catch (error) {
        console.warn('The contents of a book were not found:', withoutSecrets(error));
        eventBus.publish('ASSET_FETCH_FAILED_TOPIC', { id, isFromHero });
      }
    },
  }))
  .views((store) => ({
    /** Shelves list some products by a number. */
    getCurrentAsset: (productId?: string | number): Instance<typeof Asset> | undefined =>
      store.assetList.find((asset) => asset.productId === String(productId)),

    getAsset: (id: string): Instance<typeof Asset> | undefined =>
      store.assetList.find((asset) => asset.id === id),

    /** The bookmarks of a page-image book: they are the same for every role, and with sound or without. */
    getAssetTocPdf: (
      _page: number | null,
      _role?: string,
      _isServerSide?: boolean,
      _showAudio?: boolean,
      productId?: string | number,
    ): Instance<typeof Asset> | undefined =>
      store.assetList.find((asset) => asset.productId === String(productId)),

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
