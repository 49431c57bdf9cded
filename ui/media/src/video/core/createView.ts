/*
 * Flattens a film's props, state and operations, with the styles worked out from them, into the
 * single record that views draw from. Nothing is kept here between calls, so whatever changes in
 * the film needs another call to be gathered. The film's operations and its captions must exist
 * before the first call, because both are used at once.
 */
import { MEDIA_VERSION } from '../../core/build.ts';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import type { FilmParts } from './createFilm.ts';
import { getVideoElementStyles, isSmallPlayer } from './pictureHeights.ts';
import { listVersions } from './versionOperations.ts';
import type { VideoViewProps } from './videoViewProps.ts';

/** The record that views draw from. */
export function createView({ film, captions }: FilmParts): VideoViewProps {
  const { props, state, operations } = film;
  const { skin = 'skin0', fullScreenMode = true, sizeClass = '' } = props;
  const isDescribed = operations.isAudioDescSelected();
  // The described version has its own choice: with showCaption 'en' and showCaptionForAD 'none',
  // this turns false as soon as audio description is selected.
  const hasCaption = (isDescribed ? state.showCaptionForAD : state.showCaption) !== 'none';
  const styles = getVideoElementStyles({
    ...state,
    skin,
    miniPlayer: Boolean(props.miniPlayer),
    fitToParent: Boolean(props.fitToParent),
    videoElementWrapperHeight: props.videoElementWrapperHeight,
    showOnlyEssential: Boolean(props.showOnlyEssential),
    showOnlyPlayPause: Boolean(props.showOnlyPlayPause),
    isSmall: isSmallPlayer(fullScreenMode, sizeClass),
    hasCaption,
    hasCues: state.currentCloseCaption !== null,
    hasSectionNavigation: Boolean(state.sections && props.enableSectionNavigation),
  });
  // An overlay flag that is set leaves false here, which the filter below drops; with both set the
  // class string is empty.
  const classes = [
    !state.closedCaptionOverlay && 'cc-not-overlay',
    !state.controlOverlay && 'control-not-overlay',
  ];

  // Later entries win, so the order matters: state covers props of the same name, and the named
  // fields must stay below the spreads. Moved above them, skin would lose its default to an
  // undefined prop, and hideChapterMenuList would no longer be forced true during play.
  return {
    ...props,
    ...state,
    ...operations,
    ...styles,
    state,
    skin,
    fullScreenMode,
    sizeClass,
    audioDescriptions: listVersions(film),
    player: film.streaming?.player ?? null,
    video: film.element?.video ?? null,
    videoElementWrapper: film.elements.picture,
    timestampHandler: film.timestampHandler,
    sectionHandler: film.sectionHandler,
    videoUrl: film.source.src,
    version: MEDIA_VERSION,
    isMobile: DeviceDetection.isMobile(),
    isSafari: DeviceDetection.isSafari(),
    isFireFox: DeviceDetection.isFireFox(),
    IsIOS: DeviceDetection.IsIOS(),
    poster: state.notYetPlayed && !state.isPosterErrored && !state.hasMoved,
    playerHeight: false,
    closedCaptionOverlayCls: classes.filter(Boolean).join(' '),
    isClosedCaptionShown: hasCaption,
    showClosedCaption: hasCaption,
    lastActiveCaptionTrack: captions.lastActive,
    rwdFwdInProgress: false,
    hideChapterMenuList: state.hideChapterMenuList || state.isPlaying,
    transcriptProps: {
      enableTranscripts: Boolean(props.enableTranscripts),
      selectedTranscript: state.selectedTranscript,
      selectedTranscriptForAD: state.selectedTranscriptForAD,
      currentTranscription: state.currentTranscription,
      currentTranscriptionOriginal: state.currentTranscriptionOriginal,
      transcripts: captions.listTranscripts(),
      onTranscript: captions.updateTranscript,
      // The wrapper drops whatever a close handler passes, such as an event, which would otherwise
      // be taken for a track's key.
      handleTranscriptClose: () => captions.updateTranscript('none'),
      numberOfTranscriptSearchCharaters: props.numberOfTranscriptSearchCharaters,
      enableTranscriptSearchField: props.enableTranscriptSearchField,
      enableTranscriptDownload: props.enableTranscriptDownload,
    },
  };
}
