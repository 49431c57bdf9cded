import type { CSSProperties } from 'react';

import type { ChapterMenuItem, SectionMarker, VideoMarker } from '../../controls/markup/sectionHandler.ts';
import type { GivenAnswer, QuizData, QuizMode } from '../../controls/quiz/quizRecords.ts';
import type { AudioDescription, AudioLanguage, Rendition } from '../../controls/settings/filmVersions.ts';
import type { TranscriptCue } from '../../controls/transcript/cue.ts';
import type { InteractiveMarkup } from '../../core/markup/interactiveMarkup.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import type { AnnotateOverlay, NotationEntry } from './videoRecords.ts';

interface PlaybackState {
  isPlaying: boolean;
  isCompleted: boolean;
  notYetPlayed: boolean;
  /** No play was asked for since the film was set. */
  notTriggeredPlayYet: boolean;
  isVideoLoaded: boolean;
  /** Playback was asked for and waits for the film. */
  showProgress: boolean;
  /** The film can't be loaded; `retry` tries again. */
  hasFailed: boolean;
  currentPlaybackRate: number;
  autoReplay: boolean;
  /** Changes once a second, in the film's time. */
  currentTimeForControlBar: number;
  /** The part that is played, in the film's time; without a clip there may be none. */
  startTime?: number;
  endTime?: number;
  /** Length of what is played, in seconds: of a clip its own. */
  duration: number;
  /** For screen readers: what the last leap did. */
  rewindForwordState: string;
}

interface CaptionState {
  closedCaptionsForNormal: CaptionTrack[];
  closedCaptionsForAD: CaptionTrack[];
  transcriptsForNormal: CaptionTrack[];
  transcriptsForAD: CaptionTrack[];
  /** Keys of the chosen tracks, or "none"; "AD" is the film with audio description. */
  showCaption: string;
  showCaptionForAD: string;
  selectedTranscript: string;
  selectedTranscriptForAD: string;
  /** Whether captions are on. */
  ccStatus: boolean;
  currentCloseCaption: TranscriptCue[] | null;
  currentTranscription: TranscriptCue[] | null;
  currentTranscriptionOriginal: string | null;
  showTranscript: boolean;
  /** An open question hides the transcript. */
  suppressTranscript: boolean;
  /** The tracks come from the media item and not from the stream. */
  closedCaptionAndTranscriptFromDataForHLS: boolean;
  /** Captions lie over the picture; else below it. */
  closedCaptionOverlay: boolean;
  /** Whether there is a choice: on-screen buttons may need the room. */
  closedCaptionOverlayApplicable: boolean;
  closedCaptionStyleObject: CSSProperties;
  /** Choices of the caption style, by the keys of its menu. */
  ccStylesSelected: Record<string, string>;
  openCaptionSettingMenu: boolean;
  toggleCloseCaption: boolean;
  selectedCloseCaptionLabel: string;
}

interface VersionState {
  resolutionList: Rendition[] | null;
  currentResolutionSelected: Rendition | null;
  /** Label of the chosen entry of `audioDescriptions`. */
  selectedAudioDesc: string;
  selectedAudioDescObj: AudioDescription | null;
  /** The description that its button returns to. */
  selectedAudioDescForToggle: string;
  toggleADIconState: boolean;
  audioDescUpdateCount: number;
  audioLanguages: AudioLanguage[] | null;
  selectedAudioLanguage: string | null;
  /** Addresses by "thumb_" and the film's whole second; false until there are some. */
  progressBarThumbnailList: Record<string, string> | false;
  enableThumbnailInProgressBar: boolean;
}

interface ControlState {
  showControlPanel: boolean;
  /** The bar lies over the picture and may hide; else it stands below it. */
  controlOverlay: boolean;
  /** Hide the header, and the big pause button, while nobody points at the film. */
  isHeaderHidden: boolean;
  isPlayIconHidden: boolean;
  showSettings: boolean;
  showSpeed: boolean;
  /** The list of sections above the bar is open. */
  showSelections: boolean;
  /** The list of chapters at the top of the picture is open. */
  isChapterListOpen: boolean;
  /** It closes when this turns on. */
  hideChapterMenuList: boolean;
  newVolumeBarState: boolean;
  showProgressDuration: boolean;
  justMounted: boolean;
  smallScreenMode: boolean;
  isPortrait: boolean;
  isPosterErrored: boolean;
  /** The viewer has gone to another moment, whose picture shows in place of the poster. */
  hasMoved: boolean;
  /** The player is moved by keys. */
  isKeyNavigation: boolean;
  miniPlayerApplicable: boolean;
  frameNavigationInProgress: boolean;
  /** The index of the section whose mark the bar points out. */
  highlightSectionMarker: number | null;
  /** A line inside the player that goes by itself. */
  notice: VideoNotice | null;
}

export interface VideoNotice {
  key: number;
  /** Of a missing track its name alone. */
  text: string;
  kind: 'caption' | 'audiodescription' | 'missing';
}

interface MarkupState {
  /** The markup in use: that of the audio description while one is chosen. */
  chapteringMarkup: InteractiveMarkup | null;
  chapteringMenu: ChapterMenuItem[] | false;
  /** Whether the pieces of the markup stand over the picture at all. */
  showChapterMenu: boolean;
  markers: VideoMarker[];
  sections: SectionMarker[] | false;
  notations: Record<string, NotationEntry>;
  quizMode: QuizMode;
  quizData: QuizData | null;
  /** Until its stretch is over, or the viewer goes elsewhere. */
  givenAnswer: GivenAnswer | null;
  mandatoryToAnswer: boolean;
  isExternalConceptQuizOpen: boolean;
  /** A question is answered on the picture. */
  internalConceptCheck: boolean;
  /** Classes of the player's box beside a question; "animated" follows "scaled" after a second. */
  isAnimated: boolean;
  annotateOverlayDataList: AnnotateOverlay[];
  /** The note of an annotation under the pointer, and its place in per cent. */
  showOverlay: boolean;
  overlayLeft: number | string;
  overlayTop: number | string;
  overlayWidth: number | string;
  overlayHeight: number | string;
  displayMessage: string;
  /** Whether the link box of that id shows. */
  [annotate: `show_annotate_${number}`]: boolean;
}

interface CastState {
  chromecastAvailable: boolean;
  airPlayAvailable: boolean;
  airPlayInProgress: boolean;
  castInProgress: boolean;
  castConnected: boolean;
  /** Whether the receiver plays. */
  castPlayStatus: boolean;
  /** Such as "SESSION_STARTED". */
  castStatus: string;
  castDeviceLabel: string;
}

/** All that is known of one film and its player. */
export interface VideoPlayerState
  extends PlaybackState, CaptionState, VersionState, ControlState, MarkupState, CastState {}
