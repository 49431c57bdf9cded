import { AssetTypes, type StudyAsset } from '../assets/studyAsset.ts';
import { getStaticBaseUrl } from '../services/addresses.ts';

/** What reports say of an asset. */
export function getAssetTrackingData(asset?: Partial<StudyAsset> | null) {
  return {
    asset_id: asset?.id ?? null,
    asset_source: asset?.type ?? null,
    asset_title: asset?.params?.title ?? null,
    asset_type: 'video',
  };
}

interface ThumbSource {
  thumbUrl?: string;
  url?: string;
}

const VIDEO_ID = /(?:youtu\.be\/|\/v\/|\/u\/\w\/|embed\/|watch\??v=)([^#&?]*)/;
const VIDEO_ID_LENGTH = 11;

/** The picture of a film; nothing for other assets. */
export function getVideoThumb(type: string, asset: ThumbSource): string | undefined {
  const own = asset.thumbUrl && toSmall(asset.thumbUrl);
  const placeholder = `${getStaticBaseUrl()}courses/placeholder.png`;
  switch (type) {
    case AssetTypes.YOUTUBE: {
      if (asset.thumbUrl?.startsWith(getStaticBaseUrl())) return own;
      const id = VIDEO_ID.exec(asset.url ?? '')?.[1];
      return id?.length === VIDEO_ID_LENGTH ? `https://img.youtube.com/vi/${id}/mqdefault.jpg` : placeholder;
    }
    case AssetTypes.VELMORA_VIDEOS:
    case AssetTypes.BOCLIPS:
    case AssetTypes.VIDEO_STREAM:
      return own || placeholder;
    default:
      return undefined;
  }
}

/** Our own pictures come in a small size, too. */
function toSmall(address: string): string {
  return address.startsWith(getStaticBaseUrl()) ? `${address}_small` : address;
}
