import type { StudyAsset } from '../../assets/studyAsset.ts';
import { AssetTypes } from '../mapVideoData.ts';

const FILMS: readonly string[] = Object.values(AssetTypes);

const typeOf = ({ type }: StudyAsset) => (FILMS.includes(type) ? 'video' : type);

function placeOf({ locationData }: StudyAsset) {
  return {
    subject: locationData?.chapterTitle ?? null,
    topic: locationData?.topicTitle ?? null,
    topic_id: locationData?.topicId ?? null,
    concept: locationData?.conceptTitle ?? null,
  };
}

/** What reports on a study video say of it. */
export function getTrackingData(asset: StudyAsset, isBookmarked: boolean) {
  return {
    ...placeOf(asset),
    asset_id: asset.id || null,
    asset_title: asset.params?.title,
    asset_type: typeOf(asset) || null,
    asset_source: asset.type,
    bookmark_save: isBookmarked,
  };
}

export function getBookmarkTrackingData(asset: StudyAsset) {
  return {
    asset_id: asset.id,
    asset_title: asset.params?.title,
    asset_type: typeOf(asset),
    ...placeOf(asset),
  };
}
