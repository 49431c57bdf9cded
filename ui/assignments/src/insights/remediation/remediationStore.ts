import { env } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';
import { getSignedIn } from '@velmora/framework/storage';
import { getStore, storeRegistry } from '@velmora/framework/stores';
import { getChapterAssets, type StudyAsset } from '@velmora/study/services';
import { type Instance, types } from 'mobx-state-tree';

declare global {
  interface PageStores {
    channelRemediationByBook: RemediationStore;
  }
}

/** A topic of a book, as the study-video service is asked about it. */
export interface RemediationRequest {
  channelId: string;
  chapterName: string;
  subChapterName: string;
}

const MOST = 6;

/** The films and questions that help with the topics of a class's book. */
const ChannelRemediation = types
  .model('ChannelRemediation', { assets: types.map(types.frozen<readonly StudyAsset[]>()) })
  .views((self) => ({
    /** Nothing as long as the answer is out. */
    getAssets: (request: RemediationRequest): readonly StudyAsset[] | undefined =>
      self.assets.get(keyOf(request)),
  }))
  .actions((self) => ({
    setAssets: (key: string, assets: readonly StudyAsset[]) => void self.assets.set(key, assets),
    reset: () => self.assets.clear(),
  }))
  .actions((self) => ({
    /** A topic that was found is not asked for again; one whose request failed is, the next time. */
    async fetch(request: RemediationRequest): Promise<void> {
      const key = keyOf(request);
      if (self.assets.has(key)) return;
      try {
        const { token = '' } = getSignedIn();
        const { assets } = await getChapterAssets(env.ENVIRONMENT, token, { ...request, maxAssets: MOST });
        self.setAssets(key, assets);
      } catch (error) {
        console.warn('There is no remediation for the topic:', withoutSecrets(error));
      }
    },
  }));

type RemediationStore = Instance<typeof ChannelRemediation>;

/** The page's one store, which is registered for the first that asks. */
export function getRemediation(): RemediationStore {
  if (!getStore('channelRemediationByBook')) {
    storeRegistry.register({
      name: 'channelRemediationByBook',
      spec: ChannelRemediation,
      initialState: {},
    });
  }
  return getStore('channelRemediationByBook')!;
}

function keyOf({ channelId, chapterName, subChapterName }: RemediationRequest): string {
  return [channelId, chapterName, subChapterName].join('\n');
}
