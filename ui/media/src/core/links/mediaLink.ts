import { env } from '@velmora/framework/environment';

export interface MediaLinkInfo {
  /** One of the media servers. */
  domain: string;
  /** The medium's id. Hosts know the field by this spelling. */
  refernceId: string;
  clipID?: string;
  /** For a link that asks for navigation from frame to frame. */
  framenav?: true;
  /** Whether the link is one of the certification server. */
  stage: boolean;
}

const CERTIFICATION = 3;

const LABEL = '[a-z\\d](?:[a-z\\d-]*[a-z\\d])?';
const ADDRESS = new RegExp(
  [
    '^(?:(?:https?:)?//|://)?',
    `(?:(?:${LABEL}\\.)+[a-z]{2,}|(?:\\d{1,3}\\.){3}\\d{1,3})`,
    '(?::\\d+)?',
    '(?:/[-a-z\\d%_.~+]*)*',
    '(?:\\?[;&a-z\\d%_.~+=-]*)?',
    '(?:#[-a-z\\d_]*)?$',
  ].join(''),
  'i',
);

export function isValidUrl(text: string): boolean {
  return ADDRESS.test(text);
}

/** Takes apart a link such as "https://HOST/assets/_pmd.true/ID?clip=2"; false for any other address. */
export function parseMediaLink(link: unknown, refusePmdLinks = false): MediaLinkInfo | false {
  if (typeof link !== 'string' || !isValidUrl(link)) return false;
  const [beforeSlashes = '', afterSlashes] = link.split('//');
  const segments = (afterSlashes ?? beforeSlashes).split('/');
  const [domain = '', folder] = segments;
  const [refernceId, query = ''] = segments.at(-1)!.split('?');
  const marker = segments.length === 4 ? segments[2] : undefined;

  const { VALID_DOMAIN } = env.MEDIA;
  if (!VALID_DOMAIN.includes(domain) || folder !== 'assets' || !refernceId) return false;
  const hasKnownShape =
    segments.length === 3 || marker === '_frames.true' || (marker === '_pmd.true' && !refusePmdLinks);
  if (!hasKnownShape) return false;

  const clipID = findClip(query);
  return {
    domain,
    refernceId,
    ...(clipID && { clipID }),
    ...(marker === '_frames.true' && { framenav: true }),
    stage: domain === VALID_DOMAIN[CERTIFICATION],
  };
}

/** The last parameter that speaks of a clip decides. */
function findClip(query: string): string | undefined {
  return query
    .split('&')
    .findLast((pair) => pair.includes('clip'))
    ?.split('=')[1];
}
