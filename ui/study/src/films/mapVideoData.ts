import { buildAddress } from '@velmora/framework/addresses';
import { env as settings } from '@velmora/framework/environment';

import type { StudyAsset } from '../assets/studyAsset.ts';
import { getStaticBaseUrl } from '../services/addresses.ts';

/** Kinds of films that differ in where their files are. */
export const AssetTypes = {
  VELMORA_VIDEOS: 'velmora-videos',
  YOUTUBE: 'youtube',
  VIDEO_STREAM: 'video-stream',
} as const;

interface FilmTrack {
  id: string;
  type: 'transcript';
  src: string;
  lang: 'en';
  trackKind: 'subtitles';
  title: 'English';
}

/** A study video as the media library takes it. */
export interface StudyFilm {
  id: string;
  type: 'video';
  description: 'presentation';
  title: string;
  alt: string;
  src: string;
  transcript?: FilmTrack[];
  thumbnail: { id?: string; type: string; src: string };
  anonymous?: boolean;
  clipId?: string;
  videoId?: string;
  chapteringMarkup?: string;
}

/** Fails for a film of the outside video site without a whole address. */
export function mapVideoData(asset: StudyAsset, env: string, channelId: string): StudyFilm {
  const { title = '', url = '', thumbUrl = '' } = asset.params ?? {};
  const film = {
    id: asset.id,
    type: 'video',
    description: 'presentation',
    title,
    alt: title,
    src: url,
    thumbnail: { type: '', src: '' },
  } satisfies StudyFilm;
  const showPicture = (src: string) => ({ id: `${title}-image`, type: 'image', src });
  const showText = (src: string): FilmTrack[] => [
    {
      id: `${title}-transcript`,
      type: 'transcript',
      src,
      lang: 'en',
      trackKind: 'subtitles',
      title: 'English',
    },
  ];
  switch (asset.type) {
    case AssetTypes.YOUTUBE: {
      const { pathname, searchParams } = new URL(url);
      const videoId = pathname.slice(pathname.lastIndexOf('/') + 1);
      const fileOf = (query: Record<string, string>) =>
        buildAddress(settings.STUDY.FILM_FILES + videoId, [], query);
      return {
        ...film,
        src: fileOf({ mimeType: 'mpeg4', rendition: '720' }),
        transcript: showText(fileOf({ mimeType: 'vtt', lang: 'en' })),
        thumbnail: showPicture(fileOf({ mimeType: 'jpg' })),
        anonymous: true,
        clipId: searchParams.get('clip') ?? undefined,
        videoId,
      };
    }
    case AssetTypes.VIDEO_STREAM:
      return {
        ...film,
        transcript: showText(getTranscriptUrl(asset, channelId, env)),
        thumbnail: showPicture(thumbUrl),
        anonymous: true,
      };
    default:
      return film;
  }
}

export function getTranscriptUrl({ id }: Pick<StudyAsset, 'id'>, channelId: string, env?: string): string {
  return buildAddress(getStaticBaseUrl(env), ['courses', channelId, 'transcripts', `${id}.vtt`]);
}
