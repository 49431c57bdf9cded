import { buildAddress } from '@velmora/framework/addresses';
import type { PopularChannel } from '@velmora/framework/channels';

import { readAssets } from '../assets/readAssets.ts';
import type { StudyAsset } from '../assets/studyAsset.ts';
import { getVantrelsApiBaseUrl } from './addresses.ts';
import { requestRecord, toRecords } from './request.ts';

/** What the home screen shows of a study-video channel. */
export interface ChannelRecord {
  channelId: string;
  title: string;
  thumbnailUrl?: string;
  url?: string | null;
  learnUrl?: string | null;
  exploreUrl?: string | null;
  aiTutorUrl?: string | null;
  showExams?: boolean;
  /** The one that comes closest to a book without a channel of its own. */
  isMostRelated?: boolean;
}

export interface ChannelTopic {
  id: string;
  title: string;
  /** Path on the study-video site. */
  url?: string;
}

export interface ChannelChapter {
  id: string;
  title: string;
  topics?: readonly ChannelTopic[];
}

export interface ChannelChapters {
  userRecentTopicId?: string | null;
  chapters: readonly ChannelChapter[];
}

export interface ChapterRequest {
  channelId: string;
  chapterName: string;
  subChapterName: string;
  maxAssets: number;
}

const below = (env: string | undefined, path: readonly string[], query?: Record<string, string | number>) =>
  buildAddress(getVantrelsApiBaseUrl(env), ['v1', ...path], query);

export async function getChannel(env: string, token: string, channelId: string): Promise<ChannelRecord> {
  const channel = await requestRecord<ChannelRecord>(below(env, ['channels', channelId]), { token });
  return { ...channel, channelId };
}

export async function getChannelChapters(
  env: string,
  token: string,
  channelId: string,
): Promise<ChannelChapters> {
  const address = below(env, ['channels', channelId, 'chapters']);
  const { userRecentTopicId, chapters } = await requestRecord<ChannelChapters>(address, { token });
  return {
    userRecentTopicId,
    chapters: toRecords<ChannelChapter>(chapters).map((chapter) => ({
      ...chapter,
      topics: toRecords<ChannelTopic>(chapter.topics ?? []),
    })),
  };
}

/** Films and practice of a channel that go with a chapter of a book. */
export async function getChapterAssets(
  env: string,
  token: string,
  { channelId, ...chapter }: ChapterRequest,
): Promise<{ assets: StudyAsset[] }> {
  const address = below(env, ['channels', channelId, 'recommendations'], chapter);
  const { assets } = await requestRecord<{ assets: StudyAsset[] }>(address, { token });
  return { assets: readAssets(toRecords(assets)) };
}

export async function getPopularChannels(env: string, token: string): Promise<PopularChannel[]> {
  const channels = await requestRecord(below(env, ['channels', 'popular']), { token });
  return toRecords<PopularChannel>(channels).filter(({ details }) => details?.title);
}

/** The channels that the user has taken without a book. */
export async function getOwnChannels(env: string, token: string): Promise<ChannelRecord[]> {
  const channels = await requestRecord(below(env, ['channels', 'own']), { token });
  return toRecords<ChannelRecord>(channels).filter(({ channelId }) => channelId);
}

export function removeOwnChannel(env: string, token: string, channelId: string): Promise<unknown> {
  return requestRecord(below(env, ['channels', 'own', channelId]), { method: 'DELETE', token });
}

/** Whether the user may use the study videos that go with a book of a course. */
export function getChannelAccess(
  env: string,
  token: string,
  book: { productId: string; courseId: string },
): Promise<{ hasAccess: boolean }> {
  return requestRecord(below(env, ['access'], book), { token });
}

export interface StudyPreferences {
  /** Absent where nobody has decided. */
  isAIStudyEnabled?: boolean;
}

/** What the user has chosen for a course's book. */
export function getBookPreference(env: string, token: string, courseId: string): Promise<StudyPreferences> {
  return requestRecord(below(env, ['courses', courseId, 'preference']), { token });
}

/** What the instructor of a course allows its students. */
export function getCourseSettings(env: string, token: string, courseId: string): Promise<StudyPreferences> {
  return requestRecord(below(env, ['courses', courseId, 'settings']), { token });
}
