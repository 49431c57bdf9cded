import { withoutSecrets } from '@velmora/framework/logging';

import type { VantrelsEvents } from '../../analytics/VantrelsEvents.ts';
import { useUserAssetContext } from '../../provider/UserAssetProvider.tsx';
import { useUserBookmarkContext } from '../../provider/UserBookmarkProvider.tsx';
import { useVantrelsContext } from '../../provider/VantrelsProvider.tsx';
import { setAssetProgressCompleted } from '../../services/userAssets.ts';
import type { AssetActionsProps } from './AssetActions.tsx';
import { getBookmarkTrackingData, getTrackingData } from './trackingData.ts';

type Toggles = Pick<AssetActionsProps, 'asset' | 'onBookmarkClick' | 'onCompleteClick'> & {
  events: VantrelsEvents;
  onSaved: (isSaved: boolean) => void;
};

/** Whether the user has marked an asset. A mark changes once the service has it. */
export function useAssetToggles({ asset, onBookmarkClick, onCompleteClick, events, onSaved }: Toggles) {
  const { env, channelId, userConfig, userData } = useVantrelsContext();
  const { userAssetMetadata, updateAssetMetadata } = useUserAssetContext();
  const { userBookmarks, saveBookmark, removeBookmark, initBookmarks } = useUserBookmarkContext();
  const isBookmarked = Boolean(userBookmarks?.[asset.id]);
  const isCompleted = userAssetMetadata?.[asset.id]?.completed ?? false;

  const changeBookmark = async () => {
    const outcome = await (isBookmarked ? removeBookmark(asset) : saveBookmark(asset));
    onSaved(Boolean(outcome?.success));
    if (!outcome?.success) return;
    onBookmarkClick?.(isBookmarked ? 'unbookmarked' : 'bookmarked');
    const label = isBookmarked ? 'Remove Bookmark' : 'Bookmark';
    events.sentClickAssetBookmarkEvent(label, getBookmarkTrackingData(asset));
  };

  const changeCompleted = async () => {
    const completed = !isCompleted;
    const { token = '' } = userConfig ?? {};
    const { success } = await setAssetProgressCompleted(env, token, channelId, asset.id, completed);
    onSaved(success);
    if (success) {
      updateAssetMetadata(asset.id, { completed });
      events.sendEventAssetComplete(completed ? 'Completed' : 'Mark as Completed', {
        ...getTrackingData(asset, isBookmarked),
        practice_flow: 'Main Flow',
      });
    }
    onCompleteClick?.(completed ? 'completed' : 'uncompleted');
  };

  const whenKnown = (change: () => Promise<void>) => () => {
    if (!userData) return;
    change().catch((error: unknown) => {
      console.warn('A mark wasn’t saved:', withoutSecrets(error));
      onSaved(false);
    });
  };
  return {
    isBookmarked,
    isCompleted,
    initBookmarks,
    toggleBookmark: whenKnown(changeBookmark),
    toggleCompleted: whenKnown(changeCompleted),
  };
}
