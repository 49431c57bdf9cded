import { eventBus } from '@velmora/framework/bus';
import { env } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';
import { getObjectInStorage, getSignedIn, keepObject } from '@velmora/framework/storage';
import { getStore, type StoreDescriptor, storeRegistry } from '@velmora/framework/stores';
import { type Instance, types } from 'mobx-state-tree';

import type { StudyAsset } from '../assets/studyAsset.ts';
import { type ChapterRequest, getChapterAssets } from '../services/channels.ts';

declare global {
  interface PageStores {
    channelRecommendationsByBook: ChannelRecommendationsStore;
  }
  interface BusTopics {
    /** The films and questions for a book's chapter are there, or known to be missing. */
    BOOK_ASSETS_TOPIC: [book: { productId: string }];
  }
}

export interface RecommendationRequest extends ChapterRequest {
  productId: string;
  bookId?: string;
}

/** The films and practice questions that go with the chapter at hand, for each book of the user. */
const ChannelRecommendations = types
  .model('ChannelRecommendations', {
    assets: types.map(types.frozen<readonly StudyAsset[]>()),
    /** The film that the user began last with a book. */
    begun: types.map(types.frozen<StudyAsset>()),
    /** Books for which the service didn't answer. */
    missing: types.map(types.boolean),
  })
  .volatile(() => ({ newest: new Map<string, RecommendationRequest>() }))
  .views((self) => ({
    /** Nothing as long as none were asked for. A film that was begun stays with the book in its other chapters. */
    getAssets(productId: string): readonly StudyAsset[] | undefined {
      const assets = self.assets.get(productId);
      const begun = self.begun.get(productId);
      return assets && begun && !assets.some(({ id }) => id === begun.id) ? [begun, ...assets] : assets;
    },
  }))
  .actions((self) => ({
    setAssets(productId: string, assets: readonly StudyAsset[], isMissing = false): void {
      self.assets.set(productId, assets);
      self.missing.set(productId, isMissing);
    },
    begin(productId: string, film: StudyAsset): void {
      self.begun.set(productId, film);
      keepBegun(productId, film);
    },
    /** Goes on with the film of an earlier run. */
    recall(productId: string): void {
      const film = self.begun.has(productId) ? undefined : readBegun()[productId];
      if (film) self.begun.set(productId, film);
    },
  }))
  .actions((self) => ({
    /** The newest request for a book counts. One that fails leaves the book without recommendations. */
    async fetch(request: RecommendationRequest): Promise<void> {
      const { productId, bookId: _bookId, ...chapter } = request;
      self.newest.set(productId, request);
      let assets: readonly StudyAsset[] | undefined;
      try {
        const { token = '' } = getSignedIn();
        ({ assets } = await getChapterAssets(env.ENVIRONMENT, token, chapter));
      } catch (error) {
        console.warn('There are no films and questions for the chapter:', withoutSecrets(error));
      }
      if (self.newest.get(productId) !== request) return;
      self.recall(productId);
      self.setAssets(productId, assets ?? [], !assets);
      eventBus.publish('BOOK_ASSETS_TOPIC', { productId });
    },
  }));

type ChannelRecommendationsStore = Instance<typeof ChannelRecommendations>;

const DESCRIPTOR: StoreDescriptor = {
  name: 'channelRecommendationsByBook',
  spec: ChannelRecommendations,
  initialState: {},
};

/** The page's one store, which is registered for the first that asks. */
export function getChannelRecommendations(): ChannelRecommendationsStore {
  if (!getStore('channelRecommendationsByBook')) storeRegistry.register(DESCRIPTOR);
  return getStore('channelRecommendationsByBook')!;
}

type FilmsByBook = Readonly<Record<string, StudyAsset>>;

const keyOfUser = () => `begun-films-${getSignedIn().userId ?? ''}`;
const readBegun = () => getObjectInStorage<FilmsByBook>(keyOfUser()) ?? {};

function keepBegun(productId: string, film: StudyAsset): void {
  keepObject(keyOfUser(), { ...readBegun(), [productId]: film });
}
