import type { AudioDescription, Rendition } from '../../controls/settings/filmVersions.ts';
import type { VideoPlayerProps } from './videoPlayerProps.ts';

export interface FilmSource {
  src: string;
  type: string;
}

/** The one name under which the framework plays streams; hosts have several. */
const STREAM = 'application/x-mpegURL';
const STREAM_TYPES = /^(application\/(x-|vnd\.apple\.)mpegurl|video\/m3u8?)$/i;

export function isStream({ type }: FilmSource): boolean {
  return type === STREAM;
}

type SourceChoice = Pick<
  VideoPlayerProps,
  | 'url'
  | 'srcType'
  | 'hlsVideoSrc'
  | 'isAudioTrackAvailable'
  | 'enableHLSAudioSrcForAudioTrack'
  | 'playTolskURLMimeTypeMP4AsM3u'
  | 'playTolskURLMimeTypeM3U'
>;

/** What plays at first: the stream of an item that has several soundtracks, else the item's own address. */
export function chooseSource(choice: SourceChoice): FilmSource {
  const { hlsVideoSrc, isAudioTrackAvailable, enableHLSAudioSrcForAudioTrack } = choice;
  const hasSoundtracks = hlsVideoSrc && isAudioTrackAvailable && enableHLSAudioSrcForAudioTrack;
  return hasSoundtracks ? { src: hlsVideoSrc, type: STREAM } : readSource(choice.url, choice.srcType, choice);
}

/** The media server's addresses ask for a type of their own, which counts before that of the record. */
export function readSource(
  src: string,
  srcType: string | undefined,
  { playTolskURLMimeTypeMP4AsM3u, playTolskURLMimeTypeM3U = true }: Partial<SourceChoice> = {},
): FilmSource {
  const address = URL.parse(src, 'https://media.invalid');
  const asked = address?.searchParams.get('mimeType') ?? '';
  if (playTolskURLMimeTypeMP4AsM3u && /^mp(eg)?4$/i.test(asked)) {
    return { src: src.replace(/(?<=[?&]mimeType=)[^&#]*/, 'm3u'), type: STREAM };
  }
  const isAskedStream = playTolskURLMimeTypeM3U && /^m3u8?$/i.test(asked);
  const isNamedStream = srcType ? STREAM_TYPES.test(srcType) : /\.m3u8$/i.test(address?.pathname ?? '');
  return { src, type: isAskedStream || isNamedStream ? STREAM : srcType || 'video/mp4' };
}

/** The last one is the smallest where labels tell no heights. */
export function findSmallest(renditions: readonly Rendition[] | null): Rendition | undefined {
  const files = (renditions ?? []).filter(({ src }) => src);
  return files.reduce<Rendition | undefined>(
    (smallest, one) => (smallest && readHeight(one) > readHeight(smallest) ? smallest : one),
    undefined,
  );
}

export function findByLabel(renditions: readonly Rendition[] | null, label?: string): Rendition | undefined {
  return renditions?.find((one) => one.src && one.label === label);
}

function readHeight({ label }: Rendition): number {
  return Number.parseInt(label, 10) || 0;
}

/** The plain film stands first, and labels tell the entries apart. */
export function listDescriptions(
  descriptions: readonly AudioDescription[] | undefined,
  plain: AudioDescription,
  describe: (label: string) => string,
): AudioDescription[] {
  if (!descriptions?.length) return [];
  const others = descriptions.filter((one) => one.src && !one.default);
  const first = descriptions.find((one) => one.default) ?? plain;
  return [
    first,
    ...others.map((one) => ({ ...one, label: one.label === first.label ? describe(one.label) : one.label })),
  ];
}
