import { buildAddress } from '@velmora/framework/addresses';
import { unEscapeHtml } from '@velmora/framework/content';

import { AssetTypes } from '../assets/studyAsset.ts';
import type { RecommendationItem } from '../services/courses.ts';
import { getVideoThumb } from '../utilities/assetData.ts';

export type RecommendationMode = 'startWithTopics' | 'jumpBackIn' | 'recommendedNext';

const EXAM_PREP = 'EXAM_PREP';

export function checkIsVideo(isStartWith: boolean, item: RecommendationItem): boolean {
  if (!isStartWith) return Boolean(item.thumbUrl);
  const isExplained = item.assetContentType === 'concept' || item.assetContentType === 'example';
  return isExplained || Boolean(item.thumbUrl || item.assetUrl);
}

export function checkIsPractice(isStartWith: boolean, item: RecommendationItem, isVideo: boolean): boolean {
  const isExam = item.type === EXAM_PREP;
  if (!isStartWith) return isExam;
  return (!item.assetContentType && isExam) || item.assetContentType === 'practice' || !isVideo;
}

export function getThumbnail(isStartWith: boolean, item: RecommendationItem): string | undefined {
  const type = (isStartWith && item.assetType) || AssetTypes.VIDEO_STREAM;
  return getVideoThumb(type, { thumbUrl: item.thumbUrl, url: item.assetUrl });
}

/** The page of an asset on the study-video site. The asset's id stands in the fragment as it is. */
export function getLinkToAsset(
  base: string,
  type: string,
  courseName: string,
  assetId: string | undefined,
  tutor?: string,
  chapter?: string,
  topic?: string,
  query?: Parameters<typeof buildAddress>[2],
): string {
  const lesson = [tutor, tutor && chapter, tutor && chapter && topic];
  const path = type === EXAM_PREP ? ['exam-prep', 'asset', assetId] : ['learn', ...lesson];
  return `${buildAddress(base, [courseName, ...path], query)}#assetId=${assetId}`;
}

/** "12:40" takes 12 minutes. */
export function convertTimeToMinutes(duration: string): number {
  return Number.parseInt(duration, 10) || 0;
}

/** A question's words, without markup. */
export function toQuestionText(markup = ''): string {
  return unEscapeHtml(markup.replaceAll(/<(?=[a-z/!?])[^>]*(?:>|$)/gi, ''));
}
