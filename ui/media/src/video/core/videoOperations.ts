import type { CSSProperties, KeyboardEvent } from 'react';

import type { VideoMarker } from '../../controls/markup/sectionHandler.ts';
import type { GivenAnswer, QuizChoice, QuizData, QuizMode } from '../../controls/quiz/quizRecords.ts';
import type { AudioDescription, LanguageOption, Rendition } from '../../controls/settings/filmVersions.ts';
import type { ConceptCheck } from '../../core/markup/interactiveMarkup.ts';
import type { VideoNotice } from './videoPlayerState.ts';
import type { ControlId, PlaybackEvent, VolumeOperations } from './videoRecords.ts';

/** Takes an element of the view when it comes, and nothing when it goes. */
type TakeElement = (element: HTMLElement | null) => void;

/**
 * Called once for each press: views tell presses apart, operations don't. They need no event, and take one
 * where a handler of the view hands it on.
 */
type OnPress = (event?: unknown) => void;

/** A time of the film in seconds, or as the markup writes it ("00:01:30"). */
export type FilmTime = number | string;

/** `getCurrentTime` is the film's own; of a clip, the bar and its clock show it from `startTime` on. */
export interface TimeOperations {
  getCurrentTime: () => number;
  /** Length of what is played: of a clip its own. */
  getDuration: () => number;
  /** A quiet leap sets nothing off where it lands: so do those of a question, between its stretches. */
  jumpTo: (time: FilmTime, isQuiet?: boolean) => void;
  jumpToAndPlay: (time: FilmTime) => void;
  jumpToAndPause: (time: FilmTime) => void;
  /** Shows one frame, then calls `onDone` once. A move by itself (`auto`) gives way to one that was asked for. */
  jumpToFrame: (seconds: number, onDone?: () => void, auto?: boolean) => void;
  pauseAndJumpToFrameForFrameNavigation: (seconds: number, onDone?: () => void) => void;
  playForward: OnPress;
  playRewind: OnPress;
  /** What the seek bar tells the player while it is pulled, and at the end of the film. */
  handleTimeUpdate: () => void;
  handleEnd: () => void;
  handlePointedTimeChange: (seconds: number | false) => void;
  onClickingInProgressbar: OnPress;
  onMarkerClick: (marker: VideoMarker) => void;
}

export interface PlayOperations {
  /** Plays, pauses, or begins anew after the end. */
  handlePlayPauseClicked: OnPress;
  handleReplay: OnPress;
  pauseListener: OnPress;
  playVideo: () => void;
  pauseVideo: () => void;
  /** Pauses without the big play button over the picture, for steps from frame to frame. */
  pauseVideoAndNotShowOverlayPlayIcon: () => void;
  playListenerForControlBarPlayIcon: OnPress;
  pauseListenerForControlBarPauseIcon: OnPress;
  handleReplayForControlBarPlayIcon: OnPress;
  /** Loads a film anew that failed. */
  retry: OnPress;
  updatePlaybackRate: (rate: number) => void;
  handleAutoReplayChange: (isOn: boolean) => void;
  onChangeVolume: (level: number) => void;
}

export interface CaptionOperations {
  /** By the track's `idkey`, or "none". Without a key, the toggle turns captions on or off. */
  handleClosedCaption: (idkey?: string, isToggle?: boolean) => void;
  handleToggleClosedCaption: OnPress;
  onClosedCaptionOverlayToggle: OnPress;
  onCaptionSettingMenuOpen: OnPress;
  onCaptionSettingMenuClose: OnPress;
  /** A style in CSS, or false for the usual one. */
  handleClosedCaptionStyleOjectUpdate: (style: CSSProperties | false) => void;
  /** The choices from which the style was made, kept for the menu's next opening. */
  onSelectedCCStyleUpdate: (choices: Record<string, string>) => void;
  /** Shows a line inside the player; its key closes it again. */
  getEnqueueSnackbar: (text: string, kind: VideoNotice['kind']) => number;
  closeSnackbar: (key: number) => void;
}

/** Other versions of the film: its qualities, soundtracks and descriptions. */
export interface VersionOperations {
  handleAudioDescs: (src: string, description: AudioDescription) => void;
  toggleADIcon: (isOn: boolean) => void;
  isAudioDescSelected: () => boolean;
  onAudioLanguageSelect: (language: string) => void;
  /** First the address of a file, or `resolutionInPixel` of a stream. */
  handleResolutions: (id: string | undefined, rendition: Rendition) => void;
  /** Chooses a quality as `handleResolutions` does, but reports nothing. */
  chooseRendition: (rendition: Rendition) => void;
  handleMultiLangOptionsSelect: (code: string, option?: LanguageOption) => void;
  isHLS: () => boolean;
}

export interface MenuOperations {
  /** Open and close the settings, the speeds, and the list of chapters. */
  handleSettings: OnPress;
  handleSpeed: OnPress;
  handleSelections: OnPress;
  clickAwaySettings: OnPress;
  handleVideoSettingsClose: OnPress;
  handleNewSpeedMenuClose: OnPress;
  handleNewVolumeBar: (isOpen: boolean) => void;
  /** Whether there is anything to set. */
  isSettingIconApplicable: () => boolean;
  isControllerIconApplicable: (control: ControlId) => boolean;
  /** Shows the controls, and hides them after a while. */
  displayVideoControls: () => void;
}

export interface FullViewOperations {
  /** Into the full view and back. A function is called in place of what an open question would do. */
  onFullScreen: (reason?: unknown, skip?: boolean) => void;
  /** Keys on the player's box, while they are on their way down. */
  toggleFullScreenMode: (event: KeyboardEvent) => void;
  launchMiniPlayer: OnPress;
  exitMiniPlayer: (skipScroll?: unknown, seconds?: number) => void;
  exitMiniPlayerToLaunchQuiz: (skipScroll: boolean, seconds: number, quiz: QuizData) => void;
  closeMiniPlayer: OnPress;
  onClose: OnPress;
  checkIfFocusSetInThisPlayer: () => boolean;
}

export interface CastOperations {
  onChromeCast: OnPress;
  onAirPlayStart: OnPress;
  playOrPauseCastListener: OnPress;
  /** Takes a receiver along to another time. */
  seekReceiver: (seconds: number) => void;
  setReceiverVolume: (level: number) => void;
  updateReceiverCaptions: (idkey: string) => void;
}

export interface MarkupOperations {
  /** Adds a pause for this viewing, such as "00:01:30:000". */
  pauseTimeHandler: (time: string) => void;
  goToTimestampHandler: (time: FilmTime) => void;
  onChapterMenuMouseEnter: (index: number) => void;
  onChapterMenuMouseLeave: (index: number) => void;
  onBeforeMenuOpen: () => void;
  onAfterMenuCloseWithoutChapterSelection: () => void;
  onAfterChapterMenuOpen: () => void;
  onAfterChapterMenuClose: () => void;
  /** Told after a leap to another section, which closes the list of chapters. */
  handleChapterMenuList: (isHidden: boolean) => void;
  /** All marks of one kind, concept checks or sections; those of the other kind stay. */
  onUpdateMarkers: (markers: VideoMarker[]) => void;
  onCloseNotations: OnPress;
  setAnnotateOverlayCloseStatue: (id: string, isClosed: boolean) => void;
  setAnnotateOverlayShowStatue: (id: string, isShown: boolean) => void;
}

export interface QuizOperations {
  launchQuiz: (quiz: QuizData) => void;
  handleQuizMode: (mode: QuizMode, quiz?: QuizData | null) => void;
  /** Closes the question and plays the answer's stretch; without one the film goes on after the check. */
  handleQuizSubmit: (choice: QuizChoice) => void;
  handleQuizClose: OnPress;
  handleQuizCloseForEmbedded: OnPress;
  /** Gives up a question that has lost its room, unless it must be answered. */
  noticeLeftFullView: () => void;
  launchedInternalConceptCheck: (check: ConceptCheck) => void;
  /** The question on the picture is answered; without an answer it is given up. */
  onAnswer: (given?: GivenAnswer) => void;
  jumpToPlayAndResetConceptCheck: (time: FilmTime) => void;
  /** The player is too small for answers on the picture, which the full view has room for. */
  checkIfInternalConceptCheckShouldNotBeShownInNormal: () => boolean;
}

export interface ViewOperations {
  getVideoWrapperRef: TakeElement;
  getVideoContainerRef: TakeElement;
  /**
   * An empty place that the view draws and sizes, and never fills: the player makes the video element itself,
   * with its attributes and tracks (`createFilmElement`), and puts it there.
   */
  getVideoElementWrapperRef: TakeElement;
  /** A hidden place for the copy of the film that thumbnails are drawn from; the player fills it too. */
  getVideoBackupRef: TakeElement;
  getVideoHeaderRef: TakeElement;
  getPlayIconRef: TakeElement;
  getFocusOnButtonforToggleRef: TakeElement;
  getControlBarRef: TakeElement;
  getFocusOnPauseRef: TakeElement;
  getFocusOnPlayRef: TakeElement;
  /** The last of those three that is there: it takes the focus when the one that had it goes. */
  findPlayButton: () => HTMLElement | null;
  getSettingIconRef: TakeElement;
  getNewSpeedSettingsIconRef: TakeElement;
  getVolumeControlRef: (control: VolumeOperations | null) => void;
  detectKeyNavigation: (event: KeyboardEvent) => void;
  detectPointerNavigation: OnPress;
  /** The player's shortcuts. */
  handleKeyDown: (event: globalThis.KeyboardEvent) => void;
  /**
   * Keeps the page from scrolling when the key of a shortcut goes down. The player calls it for its own keys, of which
   * the window hears nothing in a book.
   */
  holdPage: (event: globalThis.KeyboardEvent) => void;
  handleFocusInPlayOrReplayButton: OnPress;
  handleFocusOutPlayOrReplayButton: OnPress;
  setPosterStyle: (isSafari: boolean) => CSSProperties;
  handlePosterLoadError: () => void;
  /** Reports what the user did. */
  dispatchEvent: (action: string, fields?: Record<string, unknown>) => void;
  /** Tells the host. */
  invokeEventCallback: (event: PlaybackEvent) => void;
}

/** All that views can ask of the player. */
export interface VideoOperations
  extends
    TimeOperations,
    PlayOperations,
    CaptionOperations,
    VersionOperations,
    MenuOperations,
    FullViewOperations,
    CastOperations,
    MarkupOperations,
    QuizOperations,
    ViewOperations {}
