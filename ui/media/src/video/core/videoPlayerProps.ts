import type { Content } from '@velmora/framework/content';
import type { ReactNode } from 'react';
import type videojs from 'video.js';

import type { VideoMarker } from '../../controls/markup/sectionHandler.ts';
import type { QuizData } from '../../controls/quiz/quizRecords.ts';
import type { AudioDescription, LanguageOption, Rendition } from '../../controls/settings/filmVersions.ts';
import type { InteractiveMarkup, Notation } from '../../core/markup/interactiveMarkup.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import type { VideoPlayback } from './videoPlayback.ts';
import type { PlaybackEvent, PreferenceStore, VideoSkin } from './videoRecords.ts';

/** What is played and how it is called. Times are in seconds. */
interface FilmProps {
  url: string;
  /** Such as "video/mp4" or "application/x-mpegURL". */
  srcType?: string;
  /** The type that a cast receiver is told. */
  sourceType?: string;
  /** Taken in place of `url` for its soundtracks, with `enableHLSAudioSrcForAudioTrack`. */
  hlsVideoSrc?: string;
  isAudioTrackAvailable?: boolean;
  title: string;
  displayTitle?: Content;
  subTitle?: Content;
  containerTitle?: Content;
  titleOverlay?: boolean;
  caption?: ReactNode;
  posterUrl?: string;
  posterTitle?: string;
  transcript?: CaptionTrack[];
  closedCaptions?: CaptionTrack[];
  audioDescriptions?: AudioDescription[];
  resolutions?: Rendition[];
  /** Label of the quality to begin with. */
  preferredResolution?: string;
  chapteringMarkup?: InteractiveMarkup;
  notationArray?: Notation[];
  /** The markup's clip to play. */
  clipID?: boolean | string | number;
  startTime?: number;
  endTime?: number;
  duration?: number;
  currentTime?: number;
  /** The speed, and the key of the captions, that a film begins with: as it was left. */
  playbackRate?: number;
  closedCaption?: string;
  frameRate?: string;
  contentURN?: string;
  anonymous?: boolean;
  useCredentials?: boolean;
  crossorigin?: string;
  domVideoContent?: unknown;
}

/** Where the player stands, and what the host gives it. */
interface PlacementProps {
  skin?: VideoSkin;
  /** "wide", "medium" or "narrow". */
  controlBarType?: string;
  /** Names of the host's size, such as "size-width-less-than-350". */
  sizeClass?: string;
  /** The player is in its full view: on, unless the host says no. */
  fullScreenMode?: boolean;
  embeddedMode?: boolean;
  standAloneMode?: boolean;
  slideshow?: boolean;
  /** This player is the small copy of another. */
  miniPlayer?: boolean;
  isMiniPlayerOpen?: boolean;
  enableMiniPlayer?: boolean;
  showOnlyEssential?: boolean;
  showOnlyPlayPause?: boolean;
  showVideoContent?: boolean;
  showVideoTitle?: boolean;
  fitToParent?: boolean;
  videoElementWrapperHeight?: string | boolean;
  /** Pixels. */
  setVideoHeight?: boolean | number;
  preload?: 'auto' | 'metadata' | 'none' | boolean;
  autoPlay?: boolean;
  isPlayed?: boolean;
  /** Turning it on pauses the film. */
  forcePause?: boolean;
  suppressRegistry?: boolean;
  enableNativeFullScreen?: boolean;
  debugModeApplicable?: boolean;
  newLoadingIndication?: boolean;
  /** The host's outer element, which carries its size classes and takes the tooltips. */
  tooltipContainer?: HTMLElement | null;
  defaultLocale?: string;
  selectedLangCode?: string;
  multiLangOptions?: LanguageOption[];
  numberOfTranscriptSearchCharaters?: number;
  volumeScope?: string;
  preferenceStore?: PreferenceStore;
  /** The host reports by itself when the player is opened and closed. */
  isOpeningReported?: boolean;
  /** These three join every analytics event, the later ones winning. */
  additionalGaDataFromData?: Record<string, unknown> | false;
  additionalGaData?: Record<string, unknown>;
  analyticsEventData?: Record<string, unknown>;
  /** Key of the transcript to open at the start. */
  launchTranscriptsByDefault?: boolean | string;
  setCookieFromQueryString?: string | false;
  setCookie?: { name: string; value: string; domain?: string } | false;
  /** Title of the track that the captions button turns on. */
  defaultClosedCaption?: string;
  preferredAudioLanguage?: string | false;
  disableSeeking?: boolean;
  disableSeekingByShortcut?: boolean;
  /** What the host draws inside the player. */
  childrenElement?: ReactNode;
}

/** Switches of what a player offers. All are off unless said otherwise. */
interface FeatureProps {
  enableTranscripts?: boolean;
  enableAutoReplayFeature?: boolean;
  enableCCStyleSettingsFeature?: boolean;
  enableClosedCaptionBelowVideoFeature?: boolean;
  enableThumbnailInProgressBar?: boolean;
  /** Spelt so by hosts. */
  enableThumnailInProgressBarForMobile?: boolean;
  generateProgressBarThumbnailOnPlay?: boolean;
  enableFrameNavigation?: boolean;
  /** On. */
  enableTranscriptSegregation?: boolean;
  enable360VideoSupport?: boolean;
  enableControlsOnPause?: boolean;
  showPlaybackSpeed?: boolean;
  enable25stepSpeedOption?: boolean;
  enableNewCCUI?: boolean;
  enableClosedCaptionToggle?: boolean;
  enableNativeTextTracks?: boolean;
  enableChromeCast?: boolean;
  enableAirPlay?: boolean;
  enableChapteringMenu?: boolean;
  enableChapteringScreenButtons?: boolean;
  /** The markup's buttons over the picture, besides the switch above. */
  enableOnscreenButtons?: boolean;
  enableConceptCheckScreenButtons?: boolean;
  enableSectionNavigation?: boolean;
  enableChapteringPauseTime?: boolean;
  /** On. */
  enableChapteringNotation?: boolean;
  enableChapteringAnnotation?: boolean;
  enableChapteringAnnotationMessageOverlay?: boolean;
  enableSectionMarkerOnProgressbar?: boolean;
  enableTranscriptSearchField?: boolean;
  enableTranscriptDownload?: boolean;
  playTolskURLMimeTypeMP4AsM3u?: boolean;
  /** On. */
  playTolskURLMimeTypeM3U?: boolean;
  /** On. */
  hideOverlayOnMouseOutForPausedVideo?: boolean;
  /** On. */
  persistResolutionSelectedByUser?: boolean;
  persistSelectedPlaybackRate?: boolean;
  enableHLSAudioSrcForAudioTrack?: boolean;
}

/** What the host is told and asked. */
export interface VideoHostCallbacks {
  playCbk?: (
    event: PlaybackEvent,
    video: HTMLVideoElement,
    times: { currentTime: number; totalTime: number },
  ) => void;
  /** Asks the host for the full view or back. */
  onFullScreen?: (markers: VideoMarker[], reason?: unknown, skip?: boolean) => void;
  onClose?: (event?: unknown) => void;
  onResolutionSelection?: (rendition: Rendition) => void;
  onAudioDescSelection?: (description: AudioDescription) => void;
  onShowTranscript?: (isShown: boolean) => void;
  onVideoLoaded?: (facts: { durationInSeconds: number }) => void;
  handleTimeUpdate?: (currentTime: number, duration: number) => void;
  /** Takes the analytics events in place of the page's event manager. */
  onAnalyticsDispatchCall?: (action: string, payload: Record<string, unknown>) => void;
  launchMiniPlayer?: (event?: unknown) => void;
  exitMiniPlayer?: (skipScroll?: boolean, seconds?: number) => void;
  exitMiniPlayerToLaunchQuiz?: (skipScroll: boolean, seconds: number, quiz: QuizData) => void;
  closeMiniPlayer?: () => void;
  beforePlay?: () => void;
  /** The playback, once it is ready; nothing when it goes. */
  getRef?: (playback?: VideoPlayback) => void;
  getVideoRef?: (video: HTMLVideoElement) => void;
  checkIfFocusSetInThisPlayer?: () => boolean;
  onWidgetRegistryRegistered?: (isRegistered: boolean) => void;
  onMultiLangOptionsSelect?: (code: string, option?: LanguageOption) => void;
  onChangeVolume?: (level: number) => void;
}

/** All that a host can say to the streaming player. */
export interface VideoPlayerProps extends FilmProps, PlacementProps, FeatureProps, VideoHostCallbacks {
  /** The streaming framework itself, where the host brings it. */
  videojs?: typeof videojs | boolean;
}
