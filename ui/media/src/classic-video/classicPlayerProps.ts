import type { AudioDescription, Rendition } from '../controls/settings/filmVersions.ts';
import { type Clip, toClipTime, toMediaTime } from '../controls/timeline/clip.ts';
import type { VideoHostCallbacks, VideoPlayerProps } from '../video/core/videoPlayerProps.ts';
import type { ClassicPlayback } from './classicPlayback.ts';

/** A film with a voice that describes the picture, and its qualities. */
interface ClassicDescription extends AudioDescription {
  resolutions?: Rendition[];
}

/** What only the streaming player offers, whatever a host of both says. */
const STREAMING_ONLY = {
  videojs: undefined,
  skin: undefined,
  srcType: undefined,
  hlsVideoSrc: undefined,
  frameRate: undefined,
  childrenElement: undefined,
  enable360VideoSupport: false,
  enableCCStyleSettingsFeature: false,
  enableChapteringAnnotation: false,
  enableChapteringAnnotationMessageOverlay: false,
  enableChapteringMenu: false,
  enableChapteringNotation: false,
  enableChapteringPauseTime: false,
  enableChapteringScreenButtons: false,
  enableClosedCaptionBelowVideoFeature: false,
  enableClosedCaptionToggle: false,
  enableConceptCheckScreenButtons: false,
  enableFrameNavigation: false,
  enableNativeTextTracks: false,
  enableNewCCUI: false,
  enableOnscreenButtons: false,
  enableSectionNavigation: false,
  enableTranscriptDownload: false,
  enableTranscriptSearchField: false,
} satisfies Partial<VideoPlayerProps>;

/** All that a host can say to the classic player. Times count from the clip's start. */
export interface ClassicPlayerProps extends Omit<
  VideoPlayerProps,
  keyof typeof STREAMING_ONLY | 'getRef' | 'duration' | 'audioDescriptions'
> {
  /** Milliseconds, unlike all other times. */
  duration?: number;
  audioDescriptions?: ClassicDescription[];
  progressInterval?: number;
  /** The host draws this player into a page of a book, and its tooltips around it. */
  isInsideIframe?: boolean;
  /** The player itself while it is there, else nothing. */
  getRef?: (player?: ClassicPlayback) => void;
}

/** The classic player's properties in the words of the film's core, whose times are the film's own. */
export function readClassicProps(props: Omit<ClassicPlayerProps, 'getRef'>): VideoPlayerProps {
  const { duration, audioDescriptions, currentTime, playCbk, handleTimeUpdate, ...rest } = props;
  const { embeddedMode, fullScreenMode, onClose, onFullScreen } = props;
  const clip: Clip = props;
  return {
    ...rest,
    ...STREAMING_ONLY,
    useCredentials: props.useCredentials ?? true,
    // A paused film keeps its controls as they are.
    hideOverlayOnMouseOutForPausedVideo: false,
    enableSectionMarkerOnProgressbar: true,
    enableMiniPlayer: props.enableMiniPlayer && embeddedMode && fullScreenMode === false,
    // A player in the page is neither opened nor closed.
    isOpeningReported: Boolean(embeddedMode || props.slideshow),
    onFullScreen: onFullScreen ?? (embeddedMode || !onClose ? undefined : () => onClose()),
    duration: duration && duration / 1000,
    currentTime: currentTime && toMediaTime(currentTime, clip),
    audioDescriptions: audioDescriptions?.map(({ resolutions, ...description }) => ({
      resolutionsList: resolutions,
      ...description,
    })),
    playCbk: tellClipTime(playCbk, clip),
    handleTimeUpdate:
      handleTimeUpdate && ((time, length) => handleTimeUpdate(toClipTime(time, clip), length)),
  };
}

function tellClipTime(playCbk: VideoHostCallbacks['playCbk'], clip: Clip): VideoHostCallbacks['playCbk'] {
  return (
    playCbk &&
    ((event, video, times) => {
      // That is told by `onChangeVolume`.
      if (event === 'volumechanged') return;
      try {
        playCbk(event, video, { ...times, currentTime: toClipTime(times.currentTime, clip) });
      } catch (error) {
        console.error('The host of a film failed:', error);
      }
    })
  );
}
