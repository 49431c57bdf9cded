import type { CSSProperties } from 'react';

import type { SectionHandler } from '../../controls/markup/sectionHandler.ts';
import type { TimestampHandler } from '../../controls/markup/timestampHandler.ts';
import type { TranscriptCue } from '../../controls/transcript/cue.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import type { FilmLook } from '../views/filmLook.ts';
import type { VideoOperations } from './videoOperations.ts';
import type { VideoHostCallbacks, VideoPlayerProps } from './videoPlayerProps.ts';
import type { VideoPlayerState } from './videoPlayerState.ts';
import type { FilmPlayer, VideoSkin } from './videoRecords.ts';

/** What follows from the host's properties and the state, and the objects behind them. */
interface VideoViewValues {
  skin: VideoSkin;
  /** Of a player that only shares these views. */
  look?: FilmLook;
  fullScreenMode: boolean;
  /** The framework's player; there is none until it has loaded. */
  player: FilmPlayer | null;
  video: HTMLVideoElement | null;
  videoElementWrapper: HTMLElement | null;
  timestampHandler: TimestampHandler;
  /** False without markup. */
  sectionHandler: SectionHandler | false;
  /** The whole state, for views that look flags up by name. */
  state: VideoPlayerState;
  /** The address that plays, after the choice of quality and audio description. */
  videoUrl: string;
  /** The version of the media library, written as "data-componentversion". */
  version: string;

  isMobile: boolean;
  isSafari: boolean;
  isFireFox: boolean;
  IsIOS: boolean;

  /** Whether the poster is drawn as a picture of its own. */
  poster: boolean;
  playerHeight: boolean;
  videoElementStyle: CSSProperties;
  videoElementFullscreenStyle: CSSProperties;
  chapterListHeight?: string | number;
  /** Classes of the wrapper: "cc-not-overlay" and "control-not-overlay". */
  closedCaptionOverlayCls: string;
  isClosedCaptionShown: boolean;
  showClosedCaption: boolean;
  /** The caption track before the present one. */
  lastActiveCaptionTrack: string | null;
  /** A leap of the forward or rewind button is under way. */
  rwdFwdInProgress: boolean;
  transcriptProps: TranscriptProps;
}

export interface TranscriptProps {
  enableTranscripts: boolean;
  selectedTranscript: string;
  selectedTranscriptForAD: string;
  /** Nothing until the track has come. Another transcript wants another panel: give it the track as its key. */
  currentTranscription: TranscriptCue[] | null;
  currentTranscriptionOriginal: string | null;
  /** Transcripts of the film or of its audio description, whichever plays. */
  transcripts: CaptionTrack[];
  onTranscript: (idkey: string) => void;
  handleTranscriptClose: () => void;
  numberOfTranscriptSearchCharaters?: number;
  enableTranscriptSearchField?: boolean;
  enableTranscriptDownload?: boolean;
}

type Known = VideoPlayerState & VideoViewValues & VideoOperations;

/**
 * What the streaming player hands to the view of its skin, and all that views know. The state stands before
 * the host's properties of the same name, and no view calls the host but through the operations.
 */
export type VideoViewProps = Known & Omit<VideoPlayerProps, keyof Known | keyof VideoHostCallbacks>;
