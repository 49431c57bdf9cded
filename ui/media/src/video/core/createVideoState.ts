import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import type { VideoPlayerProps } from './videoPlayerProps.ts';
import type { VideoPlayerState } from './videoPlayerState.ts';

/** The state before anything is known of the film itself. */
export function createVideoState(props: VideoPlayerProps): VideoPlayerState {
  return {
    isPlaying: false,
    isCompleted: props.isPlayed ?? false,
    notYetPlayed: !props.isPlayed,
    notTriggeredPlayYet: true,
    isVideoLoaded: false,
    showProgress: false,
    hasFailed: false,
    currentPlaybackRate: props.playbackRate || 1,
    autoReplay: false,
    currentTimeForControlBar: 0,
    startTime: props.startTime,
    endTime: props.endTime,
    duration: props.duration ?? 0,
    rewindForwordState: '',

    closedCaptionsForNormal: [],
    closedCaptionsForAD: [],
    transcriptsForNormal: [],
    transcriptsForAD: [],
    showCaption: 'none',
    showCaptionForAD: 'none',
    selectedTranscript: 'none',
    selectedTranscriptForAD: 'none',
    ccStatus: false,
    currentCloseCaption: null,
    currentTranscription: null,
    currentTranscriptionOriginal: null,
    showTranscript: false,
    suppressTranscript: false,
    closedCaptionAndTranscriptFromDataForHLS: false,
    closedCaptionOverlay: true,
    closedCaptionOverlayApplicable: true,
    closedCaptionStyleObject: {},
    ccStylesSelected: {},
    openCaptionSettingMenu: false,
    toggleCloseCaption: false,
    selectedCloseCaptionLabel: '',

    resolutionList: null,
    currentResolutionSelected: null,
    selectedAudioDesc: MediaConstants.DEFAULT_LANGUAGE.AUDIO_DESC,
    selectedAudioDescObj: null,
    selectedAudioDescForToggle: '',
    toggleADIconState: false,
    audioDescUpdateCount: 0,
    audioLanguages: null,
    selectedAudioLanguage: null,
    progressBarThumbnailList: false,
    enableThumbnailInProgressBar: hasThumbnails(props),

    ...placeControls(props),
    isHeaderHidden: false,
    isPlayIconHidden: false,
    showSettings: false,
    showSpeed: false,
    showSelections: false,
    isChapterListOpen: false,
    hideChapterMenuList: false,
    newVolumeBarState: false,
    showProgressDuration: false,
    justMounted: true,
    smallScreenMode: false,
    isPortrait: false,
    isPosterErrored: false,
    hasMoved: false,
    isKeyNavigation: false,
    miniPlayerApplicable: Boolean(props.enableMiniPlayer) && !props.miniPlayer && !props.slideshow,
    frameNavigationInProgress: false,
    highlightSectionMarker: null,
    notice: null,

    chapteringMarkup: null,
    chapteringMenu: false,
    showChapterMenu: true,
    markers: [],
    sections: false,
    notations: {},
    quizMode: 'OFF',
    quizData: null,
    givenAnswer: null,
    mandatoryToAnswer: false,
    isExternalConceptQuizOpen: false,
    internalConceptCheck: false,
    isAnimated: false,
    annotateOverlayDataList: [],
    showOverlay: false,
    overlayLeft: '',
    overlayTop: '',
    overlayWidth: '',
    overlayHeight: '',
    displayMessage: '',

    chromecastAvailable: false,
    airPlayAvailable: false,
    airPlayInProgress: false,
    castInProgress: false,
    castConnected: false,
    castPlayStatus: false,
    castStatus: '',
    castDeviceLabel: '',
  };
}

/** The bar floats over the picture, but for steps from frame to frame: these need both. */
export function placeControls({ enableFrameNavigation, frameRate }: VideoPlayerProps) {
  const hasFrames = Boolean(enableFrameNavigation && frameRate);
  return { controlOverlay: !hasFrames, showControlPanel: hasFrames };
}

export function hasThumbnails(props: VideoPlayerProps): boolean {
  const isPhone = DeviceDetection.IsIOS() || DeviceDetection.isAndroid();
  const isOffered = !isPhone || props.enableThumnailInProgressBarForMobile;
  return !props.enable360VideoSupport && Boolean(props.enableThumbnailInProgressBar && isOffered);
}
