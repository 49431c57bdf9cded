import { env } from '@velmora/framework/environment';
import { isRecord } from '@velmora/framework/values';

import { type AnswerCallback, encodeId, fetchJson } from './fetchJson.ts';
import type { MediaItem } from './mediaItem.ts';
import { isValidUrl, type MediaLinkInfo, parseMediaLink } from './mediaLink.ts';

export interface SmartLinkResult {
  data: Partial<MediaItem>;
  clipID?: string;
  enableFrameNavigation?: true;
}

/** What the server knows better than the item's owner, and what it only fills in. */
const REPLACED = [
  'src',
  'resolutions',
  'audioDescriptions',
  'thumbnail',
  'chapteringMarkup',
  'frameRate',
] as const;
const COMPLETED = ['transcript', 'resolution'] as const;

/** Finds a medium on the media server, by a link or by its reference id. */
export const MediaLinkParser = {
  isValidUrl,
  parse: parseMediaLink,
  fetch: fetchJson,
  fetchData,
  fetchDataByReferenceId,
  fetchAndAdaptDataByReferenceId,
  adaptData,
  adaptResponseDataWithProvidedData,
};

/** Answers whether a request was sent: a link that is no media link is refused. */
function fetchData(
  link: unknown,
  callback?: AnswerCallback<[link: MediaLinkInfo]>,
  refusePmdLinks?: boolean,
): boolean {
  const info = parseMediaLink(link, refusePmdLinks);
  if (!info) return false;
  const { refernceId, domain } = info;
  return fetchDataByReferenceId(refernceId, (error, answer) => callback?.(error, answer, info), domain);
}

function fetchDataByReferenceId(
  id: string,
  callback?: AnswerCallback,
  host = env.MEDIA.VALID_DOMAIN[0],
): boolean {
  if (!host || !env.MEDIA.VALID_DOMAIN.includes(host)) return false;
  const address = `https://${host}/assets/_pmd.true/${encodeId(id)}?player=qor`;
  fetchJson(address, (error, answer) => callback?.(error, answer));
  return true;
}

/** After a failure the item comes back as it was given. */
function fetchAndAdaptDataByReferenceId(
  id: string | undefined,
  callback?: (error: boolean, result: SmartLinkResult) => void,
  item: Partial<MediaItem> = {},
  host?: string,
): void {
  if (!id || !callback) return;
  fetchDataByReferenceId(
    id,
    (error, answer) => callback(error, adaptResponseDataWithProvidedData(item, answer)),
    host,
  );
}

/** Completes an item whose `src` is a media link. */
function adaptData(
  item: Partial<MediaItem> | undefined,
  callback?: (result: SmartLinkResult) => void,
  refusePmdLinks?: boolean,
): void {
  if (!item?.src || !callback) return;
  fetchData(
    item.src,
    (_error, answer, link) => callback(adaptResponseDataWithProvidedData(item, answer, link)),
    refusePmdLinks,
  );
}

/** Changes the item itself: its owner holds on to it. */
function adaptResponseDataWithProvidedData(
  item: Partial<MediaItem>,
  answer: unknown,
  link?: MediaLinkInfo,
): SmartLinkResult {
  if (isRecord(answer)) {
    const taken = [...REPLACED, ...COMPLETED.filter((name) => !item[name])].filter((name) => answer[name]);
    Object.assign(item, Object.fromEntries(taken.map((name) => [name, answer[name]])));
  }
  return { data: item, ...describeLink(link) };
}

/** What a link asks of the player. */
export function describeLink(link: MediaLinkInfo | undefined): Omit<SmartLinkResult, 'data'> {
  return {
    ...(link?.clipID && { clipID: link.clipID }),
    ...(link?.framenav && { enableFrameNavigation: true }),
  };
}
