import { settleClip } from '../../controls/timeline/clip.ts';
import type { InteractiveMarkup } from '../../core/markup/interactiveMarkup.ts';
import { InteractiveMarkupParser } from '../../core/markup/interactiveMarkupParser.ts';
import type { AudioPlayerProps } from './audioPlayerProps.ts';
import { nameTracks } from './nameTracks.ts';
import { NO_PENDING_SEEK, type PlaybackState } from './playbackState.ts';
import { constructPlaylistData, listSources } from './playlist.ts';

export function createState(props: AudioPlayerProps): PlaybackState {
  const playlistData = constructPlaylistData(props.data, props.getAudioDataHandler, props.childrenField);
  return {
    isPlaying: false,
    hasPlayed: false,
    playedByUser: false,
    currentPlaybackRate: 1,
    url: props.url,
    duration: 0,
    currentTime: 0,
    ...settleClip(props),
    repeatAudio: false,
    titleToBeShown: props.title,
    chapteringMarkupParsed: parseChapteringMarkup(props.chapteringMarkup),
    playlistData,
    playlistTitle: null,
    playlistCurrentItemId: null,
    isFirstAudioPlaying: false,
    isLastAudioPlaying: false,
    hasMultipleAudios: listSources(playlistData.audio).length > 1,
    currentAudioSrcIndex: 0,
    captionOptions: nameTracks(props.closedCaptions ?? props.captions, 'caption'),
    captionLanguage: null,
    currentCaption: null,
    transcriptOptions: nameTracks(props.transcript, 'transcript'),
    expanded: false,
    transcriptFade: true,
    isMinimized: props.isMinimized,
    isMiniPlayer: props.defaultIsMiniPlayer ?? false,
    isFullMiniPlayer: false,
    justInitated: true,
    showProgress: true,
    afterPendingCurrentTimeUpdate: false,
    ...NO_PENDING_SEEK,
  };
}

/** Hosts give it parsed or as it is written. */
export function parseChapteringMarkup(markup: unknown): InteractiveMarkup | undefined {
  return typeof markup === 'string'
    ? InteractiveMarkupParser.parse(markup)
    : ((markup as InteractiveMarkup | undefined) ?? undefined);
}
