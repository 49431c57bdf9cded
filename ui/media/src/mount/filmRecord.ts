import type { MediaItem } from '../core/links/mediaItem.ts';
import { content } from './galleryRecord.ts';
import { readers } from './mediaRecord.ts';

const { text, number, flag, address, list, record, either, markup, track, reportFields } = readers;

/** Another version of a film. */
const version = { src: address, label: text, srcType: text };
const versions = list(record(version, ['src', 'label']));

/** Reads `MediaItem`. */
export const film = record(
  {
    id: text,
    title: text,
    displayTitle: content,
    containerTitle: content,
    titleOverlay: flag,
    src: address,
    srcType: text,
    alt: text,
    thumbnail: record({ src: address, id: text, type: text }),
    caption: content,
    transcript: list(track),
    closedCaptions: list(track),
    // The classic player has another name for their qualities.
    audioDescriptions: list(
      record({ ...version, resolutionsList: versions, resolutions: versions }, ['src', 'label']),
    ),
    resolutions: versions,
    resolution: text,
    chapteringMarkup: text,
    frameRate: either(text, number),
    startTime: number,
    endTime: number,
    duration: number,
    anonymous: flag,
    crossorigin: text,
    contentURN: text,
    notations: list(record({ starttime: text, endtime: text, text: markup })),
    vr360Format: flag,
    hlsVideoSrc: address,
    isAudioTrackAvailable: flag,
    additionalGaData: reportFields,
  },
  ['src', 'title'],
);

/** Records of books tell seconds; the classic player wants the length in milliseconds. */
export function settleFilm(properties: Record<string, unknown>): Record<string, unknown> {
  const data = properties.data as Pick<MediaItem, 'duration'>;
  if (properties.videojs === true || !data.duration) return properties;
  return { ...properties, data: { ...data, duration: data.duration * 1000 } };
}
