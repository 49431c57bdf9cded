import { buildAddress } from '@velmora/framework/addresses';

import type { StudyAsset } from '../assets/studyAsset.ts';
import { getVantrelsApiBaseUrl } from './addresses.ts';
import { callService, requestRecord } from './request.ts';

/** What the user has done with an asset. */
export interface AssetMarks {
  completed?: boolean;
  answerId?: string;
  userRank?: number;
}

export interface BookmarkRecord {
  asset: Pick<StudyAsset, 'id'>;
  createdAt?: number;
}

export interface Outcome {
  success: boolean;
}

const ofCourse = (env: string | undefined, channelId: string, ...path: string[]) =>
  buildAddress(getVantrelsApiBaseUrl(env), ['v1', 'user', 'courses', channelId, ...path]);

export function fetchUserCourse(
  env: string,
  token: string,
  channelId: string,
): Promise<{ assets?: Record<string, AssetMarks> }> {
  return requestRecord(ofCourse(env, channelId), { token });
}

export function fetchBookmarks(
  env: string,
  channelId: string,
  token: string,
): Promise<{ bookmarks: BookmarkRecord[] }> {
  return requestRecord(ofCourse(env, channelId, 'bookmarks'), { token });
}

export function createBookmark(
  env: string,
  channelId: string,
  assetId: string,
  token: string,
): Promise<Outcome> {
  return requestRecord(ofCourse(env, channelId, 'bookmarks', assetId), { method: 'POST', token });
}

export function deleteBookmark(
  env: string,
  channelId: string,
  assetId: string,
  token: string,
): Promise<Outcome> {
  return requestRecord(ofCourse(env, channelId, 'bookmarks', assetId), { method: 'DELETE', token });
}

export function setAssetAnswer(
  env: string,
  token: string,
  channelId: string,
  assetId: string,
  answerId: string,
): Promise<Outcome> {
  const address = ofCourse(env, channelId, 'assets', assetId, 'answer');
  return requestRecord(address, { method: 'PUT', token, body: { answerId } });
}

export function setAssetProgressCompleted(
  env: string,
  token: string,
  channelId: string,
  assetId: string,
  completed: boolean,
): Promise<Outcome> {
  const address = ofCourse(env, channelId, 'assets', assetId, 'completed');
  return requestRecord(address, { method: 'PUT', token, body: { completed } });
}

export interface RankAnswer {
  userRank: number;
  /** Votes of all users for the asset, less those against it. */
  rank?: number;
}

/** The new vote, or null when it wasn't taken. */
export async function rankAsset(
  env: string,
  token: string,
  channelId: string,
  assetId: string,
  vote: 1 | -1 | 0,
): Promise<RankAnswer | null> {
  try {
    const address = ofCourse(env, channelId, 'assets', assetId, 'rank');
    return await requestRecord(address, { method: 'PUT', token, body: { vote } });
  } catch (error) {
    console.error('error:', error instanceof Error ? error.message : error);
    return null;
  }
}

/** The user's profile on the study-video site. */
export function getUser(userId: string, token: string, env?: string): Promise<Record<string, unknown>> {
  return requestRecord(buildAddress(getVantrelsApiBaseUrl(env), ['v1', 'users', userId]), { token });
}

/** Markup of the chapters and questions of a film. */
export async function getVelmoraVideoXML(videoId: string): Promise<string> {
  const response = await callService(
    buildAddress(getVantrelsApiBaseUrl(), ['v1', 'videos', videoId, 'markup']),
  );
  if (!response.ok) throw new Error(`${response.status} ${response.statusText}`);
  return response.text();
}

/** What a student may study, as the job site knows it. */
export interface Major {
  id: string;
  title: string;
}

export function fetchSkeldMajors(env?: string): Promise<Major[]> {
  return requestRecord(buildAddress(getVantrelsApiBaseUrl(env), ['v1', 'jobmatch', 'majors']));
}

export function fetchSkeldUserMajor(
  token: string,
  userId: string,
  env?: string,
): Promise<{ major?: string }[]> {
  const address = buildAddress(getVantrelsApiBaseUrl(env), ['v1', 'jobmatch', 'users', userId]);
  return requestRecord(address, { token });
}
