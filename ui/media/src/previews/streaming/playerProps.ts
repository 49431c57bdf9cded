import { Utilities } from '@velmora/framework/utilities';

import { type MediaItem, readList } from '../../core/links/mediaItem.ts';
import type { Notation } from '../../core/markup/interactiveMarkup.ts';
import type { VideoPlayerProps } from '../../video/core/videoPlayerProps.ts';

/** What a medium's record says, as the streaming player takes it. */
export function readMediaItem(data: MediaItem, enable360VideoSupport = false): VideoPlayerProps {
  const closedCaptions = readList(data.closedCaptions);
  return {
    url: data.src,
    srcType: data.srcType,
    title: data.title,
    displayTitle: data.displayTitle,
    subTitle: data.displayTitle,
    containerTitle: data.containerTitle,
    titleOverlay: data.titleOverlay,
    caption: data.caption ? Utilities.textFromContent(data.caption) : undefined,
    transcript: closedCaptions.length > 0 ? closedCaptions : readList(data.transcript),
    closedCaptions: [],
    posterUrl: data.thumbnail?.src ?? '',
    posterTitle: data.alt,
    startTime: data.startTime,
    endTime: data.endTime,
    duration: data.duration,
    anonymous: data.anonymous,
    crossorigin: data.crossorigin,
    contentURN: data.contentURN,
    audioDescriptions: readList(data.audioDescriptions),
    resolutions: readList(data.resolutions),
    preferredResolution: data.resolution,
    currentTime: data.currentTime || undefined,
    // Records of a service may tell a number.
    frameRate: data.frameRate ? String(data.frameRate) : undefined,
    enable360VideoSupport: enable360VideoSupport && Boolean(data.vr360Format),
    notationArray: readList(data.notations as Notation[]),
    hlsVideoSrc: data.hlsVideoSrc,
    isAudioTrackAvailable: data.isAudioTrackAvailable,
    additionalGaDataFromData: data.additionalGaData ?? false,
  };
}
