import type { TranscriptCue } from '../../controls/transcript/cue.ts';
import type { InteractiveMarkup } from '../../core/markup/interactiveMarkup.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import type { PlaylistData } from './playlist.ts';

/** All that the views of a player draw from. Times are in seconds where nothing else is said. */
export interface PlaybackState {
  isPlaying: boolean;
  /** Whether it has played since its clip was set. */
  hasPlayed: boolean;
  playedByUser: boolean;
  currentPlaybackRate: number;
  url: string | undefined;
  /** Milliseconds; 0 until the length is known. */
  duration: number;
  currentTime: number;
  startTime: number | false;
  endTime: number | false;
  repeatAudio: boolean;
  titleToBeShown: string | undefined;
  chapteringMarkupParsed: InteractiveMarkup | undefined;

  playlistData: PlaylistData;
  playlistTitle: string | null;
  playlistCurrentItemId: string | null;
  isFirstAudioPlaying: boolean;
  isLastAudioPlaying: boolean;
  /** Whether the source is a list of files, and which of them is current. */
  hasMultipleAudios: boolean;
  currentAudioSrcIndex: number;

  captionOptions: CaptionTrack[] | undefined;
  /** Title of the chosen track. */
  captionLanguage: string | null;
  currentCaption: TranscriptCue | null;
  transcriptOptions: CaptionTrack[] | undefined;
  selectedTranscript?: string;
  showTranscript?: boolean;
  /** The contextual player's transcript. */
  expanded: boolean;
  transcriptFade: boolean;

  isMinimized: boolean | undefined;
  isMiniPlayer: boolean;
  isFullMiniPlayer: boolean;

  /** Whether the audio has neither played nor been sought yet. */
  justInitated: boolean;
  /** Whether the element can't take a position yet; seeks wait meanwhile. */
  showProgress: boolean;
  pendingCurrentTimeUpdate: boolean;
  currentTimeToBeUpdated: number;
  pendingCurrentTimePercentageUpdate: boolean;
  /** Per cent of the length. */
  currentTimePercentageToBeUpdated: number;
  playAfterCurrentTimeUpdate: boolean;
  /** Whether a seek was applied that still owes the volume. */
  afterPendingCurrentTimeUpdate: boolean;
}

/** No seek waits. */
export const NO_PENDING_SEEK = {
  pendingCurrentTimeUpdate: false,
  pendingCurrentTimePercentageUpdate: false,
  currentTimePercentageToBeUpdated: 0,
  currentTimeToBeUpdated: 0,
  playAfterCurrentTimeUpdate: false,
} satisfies Partial<PlaybackState>;
