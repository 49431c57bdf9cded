import { CONSTANTS } from '../../platform/constants/constants.ts';
import { isEmpty, localStringCompare } from '../../platform/values/texts.ts';
import { getPageMessage } from '../../texts/pageMessage.ts';
import { type AssetParams, getAssetParamsData } from './cardData.ts';

declare global {
  interface Window {
    /** Where the page's images are, when not in its own folder. */
    imagePath?: string;
  }
}

/** A video, concept or practice problem as the study-video service describes it. */
export interface StudyAsset {
  content_type?: string | null;
  type?: string | null;
  vantrelsUrl?: string;
  locationData?: { chapterTitle?: string | null; topicTitle?: string | null } | null;
  params?: AssetParams | string | null;
  completed?: boolean;
}

export interface RecommendedCard {
  /** Chapter and topic. */
  subTitle: string;
  /** The kind of problem or the length of a video; concepts have neither. */
  description?: string;
  thumbnailUrl: string;
  section: string;
  sectionColor: string;
  backgroundColor: string;
  icon: string | null;
  title: string;
  /** Absent on practice problems. */
  isVideo?: boolean;
}

export type AssetData = ReturnType<typeof constructAssetData>;

const { ASSET_TYPE, CARD_COLOR } = CONSTANTS;

export function constructAssetData(asset: StudyAsset = {}) {
  const params = getAssetParamsData(asset.params) ?? {};
  const title = isEmpty(params.question) ? params.title : getQuestionText(params);
  return {
    assetContentType: asset.content_type ?? null,
    assetDuration: params.duration ?? null,
    assetTitle: title ?? null,
    assetType: asset.type ?? null,
    chapterTitle: asset.locationData?.chapterTitle ?? null,
    thumbUrl: params.thumbUrl ?? null,
    topicTitle: asset.locationData?.topicTitle ?? null,
    url: asset.vantrelsUrl,
    completed: asset.completed ?? false,
  };
}

/** The card of a recommended asset; an empty record without one. */
export function getRecommendedAssetsData(asset?: AssetData | null): Partial<RecommendedCard> {
  if (!asset) return {};
  const subTitle = [asset.chapterTitle, asset.topicTitle].filter(Boolean).join(' • ');
  const practice = getPracticeDescription(asset.assetType);
  if (practice) {
    return {
      subTitle,
      description: practice,
      thumbnailUrl: getImage(CONSTANTS.PRACTICE_THUMBNAIL),
      section: getPageMessage('hero.practiceProblem'),
      sectionColor: CARD_COLOR.GREEN,
      backgroundColor: CARD_COLOR.BG_PRACTICE,
      icon: null,
      title: asset.topicTitle ?? '',
    };
  }
  const isConcept = localStringCompare(asset.assetType, ASSET_TYPE.CONCEPT);
  const isExample = localStringCompare(asset.assetContentType, ASSET_TYPE.EXAMPLE);
  const ownColor = isExample ? CARD_COLOR.PINK : CARD_COLOR.BLUE;
  return {
    subTitle,
    description: isConcept ? undefined : describeDuration(asset.assetDuration),
    thumbnailUrl: asset.thumbUrl || (isConcept ? getImage(CONSTANTS.CONCEPT_THUMBNAIL) : ''),
    section: asset.assetContentType ?? '',
    sectionColor: isConcept && !asset.thumbUrl ? CARD_COLOR.YELLOW : ownColor,
    backgroundColor: isExample ? CARD_COLOR.BG_EXAMPLE : CARD_COLOR.BG_CONCEPT,
    icon: CONSTANTS.SOL1D_CARD.MAPPEDCHANNELASSET.ICONS.PLAYICON,
    title: asset.assetTitle ?? '',
    isVideo: localStringCompare(asset.assetType, ASSET_TYPE.VIDEO_STREAM),
  };
}

export function constructPracticeAssets(assets?: readonly StudyAsset[] | null) {
  return (assets ?? []).map((asset) => ({
    type: getPageMessage('hero.practice.title'),
    question: getQuestionText(getAssetParamsData(asset.params)),
    cardProps: { url: asset.vantrelsUrl },
  }));
}

function getQuestionText(params: AssetParams | null): string | undefined {
  return getAssetParamsData(params?.question?.params)?.rtext;
}

/** Nothing for what is no practice problem. */
function getPracticeDescription(type: string | null): string | undefined {
  const descriptions: Readonly<Record<string, string>> = CONSTANTS.PRACTICE_DESCRIPTIONS;
  return descriptions[type?.toLowerCase() ?? ''];
}

/** "1:02:03 h" or "5:30 min" */
function describeDuration(duration: string | null): string | undefined {
  if (!duration) return undefined;
  const hasHours = duration.split(':').length > 2;
  const suffix = hasHours ? CONSTANTS.HOURS_DURATION_SUFFIX : CONSTANTS.MINUTES_DURATION_SUFFIX;
  return duration.replace(/^0/, '') + suffix;
}

function getImage(name: string): string {
  return (window.imagePath ?? '/images/').replaceAll('\\', '/') + name;
}
