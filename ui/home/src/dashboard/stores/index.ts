import { getStore, storeRegistry } from '@velmora/framework/stores';
import { getChannelRecommendations } from '@velmora/study/recommendations';
import { applySnapshot } from 'mobx-state-tree';

import { ChannelContentsService } from './channelContents.ts';
import { CourseCollection, type CourseCollectionStore } from './courseCollection.ts';
import { HomeHeroBanner, type HomeHeroBannerStore } from './heroBanner.ts';

export interface DashboardStores {
  herobanner: HomeHeroBannerStore;
  coursecollection: CourseCollectionStore;
  channelRecommendationsByBook: ReturnType<typeof getChannelRecommendations>;
}

let owner: string | undefined;

/** The stores that the dashboard fills. They are the page's, but nothing of one user is left for the next. */
export function openDashboardStores(userId: string): DashboardStores {
  if (!getStore('herobanner')) {
    storeRegistry.register({ name: 'herobanner', spec: HomeHeroBanner, initialState: {} });
    storeRegistry.register({ name: 'coursecollection', spec: CourseCollection, initialState: {} });
    new ChannelContentsService();
  }
  const stores: DashboardStores = {
    herobanner: getStore('herobanner') as HomeHeroBannerStore,
    coursecollection: getStore('coursecollection')!,
    channelRecommendationsByBook: getChannelRecommendations(),
  };
  if (userId !== owner) {
    for (const store of [stores.herobanner, stores.channelRecommendationsByBook]) applySnapshot(store, {});
    stores.coursecollection.open(userId);
    owner = userId;
  }
  return stores;
}
