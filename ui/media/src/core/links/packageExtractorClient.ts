import { env } from '@velmora/framework/environment';

import { type AnswerCallback, encodeId, fetchJson } from './fetchJson.ts';
import { type MediaLinkInfo, parseMediaLink } from './mediaLink.ts';

/** Asks the video package service for the medium that a media link names. */
export const PackageExtractorClient = { fetch: fetchJson, fetchDataByParsingTolskURL };

/** Answers whether a request was sent: a link that is no media link is refused. */
function fetchDataByParsingTolskURL(
  link: unknown,
  callback?: AnswerCallback<[link: MediaLinkInfo]>,
): boolean {
  const info = parseMediaLink(link);
  if (!info) return false;
  const { PACKAGE_SERVICE_HOST, PACKAGE_SERVICE_STAGING_HOST } = env.MEDIA;
  const host = info.stage ? PACKAGE_SERVICE_STAGING_HOST : PACKAGE_SERVICE_HOST;
  const query = `format=json&Package=${encodeId(info.refernceId)}`;
  fetchJson(`https://${host}/API/PackageExtractor/v1.0/ExtractVideo?${query}`, (error, answer) =>
    callback?.(error, answer, info),
  );
  return true;
}
