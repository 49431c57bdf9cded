import { fitPicture } from '../../controls/markup/fitPicture.ts';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import { findNote, type Point } from './annotationNote.ts';
import { hasRoomFor } from './controlRoom.ts';
import type { Film } from './film.ts';
import type { MenuOperations } from './videoOperations.ts';

const HIDE_DELAY = 3500;
/** What tells of somebody at the player. Tab finds the controls again that had gone. */
const ACTIVITY = [
  'mousemove',
  'mouseleave',
  'touchstart',
  'touchmove',
  'touchend',
  'click',
  'focusin',
  'keydown',
];

/** Shows the controls while somebody is at the player, and hides them after a while. */
export function createControlDisplay(film: Film) {
  let timer: ReturnType<typeof setTimeout> | undefined;

  /** A film that nobody has played keeps its controls as they are. */
  const isManaged = () => {
    const { isPlaying, notYetPlayed, castInProgress } = film.state;
    return isPlaying || !notYetPlayed || film.props.enableControlsOnPause || castInProgress;
  };
  const isHeldOpen = () => {
    const { state } = film;
    const isMenuOpen = state.showSelections || state.showSettings || state.showSpeed;
    return isMenuOpen || state.isChapterListOpen || state.newVolumeBarState || state.isKeyNavigation;
  };
  const hide = (isLeft: boolean) => {
    const { isPlaying, notYetPlayed, controlOverlay } = film.state;
    const { hideOverlayOnMouseOutForPausedVideo = true } = film.props;
    const mayHide = isPlaying || (hideOverlayOnMouseOutForPausedVideo && !notYetPlayed && isLeft);
    if (isHeldOpen() || !mayHide) return;
    film.setState({
      isPlayIconHidden: true,
      ...(controlOverlay && { showControlPanel: false, isHeaderHidden: true, justMounted: false }),
    });
  };
  const show = () => {
    const { showControlPanel, isHeaderHidden, isPlayIconHidden } = film.state;
    if (showControlPanel && !isHeaderHidden && !isPlayIconHidden) return;
    film.setState({
      showControlPanel: true,
      isHeaderHidden: false,
      isPlayIconHidden: false,
      justMounted: false,
    });
  };

  /** `type` is that of the event that tells of somebody; without one they are shown for a while. */
  const noticeActivity = (type = 'mousemove') => {
    const isOnPicture = film.state.internalConceptCheck && film.props.fullScreenMode !== false;
    if (!isManaged() || isOnPicture) return;
    clearTimeout(timer);
    const isLeft = type === 'mouseleave';
    if (!isLeft) show();
    const isTouchDevice = DeviceDetection.IsIOS() || DeviceDetection.isAndroid();
    if (type === 'touchstart' || (isTouchDevice && (type === 'mousemove' || type === 'click'))) return;
    timer = setTimeout(() => hide(isLeft), isLeft ? 0 : HIDE_DELAY);
  };

  film.on('play', () => noticeActivity());
  film.on('ended', () => {
    clearTimeout(timer);
    film.setState({ isHeaderHidden: false, isPlayIconHidden: false });
  });
  return { noticeActivity };
}

type ControlDisplay = ReturnType<typeof createControlDisplay>;

/** Follows pointer, touch and focus on the player; returns what ends it. */
export function followActivity(film: Film, display: ControlDisplay, wrapper: HTMLElement): () => void {
  const listeners = new AbortController();
  const notice = ({ type, target }: Event) => {
    // The player keeps the focus of a control that has gone.
    if (type === 'focusin' && target === wrapper) return;
    if (/^(mouse|touch)/.test(type) && film.state.isKeyNavigation) {
      film.setState({ isKeyNavigation: false });
    }
    display.noticeActivity(type);
  };
  for (const type of ACTIVITY) {
    wrapper.addEventListener(type, notice, { signal: listeners.signal, passive: true });
  }
  /** The keys have gone elsewhere; those of a control that goes come back to the player at once. */
  const noticeLeaving = () => {
    if (listeners.signal.aborted || wrapper.contains(wrapper.ownerDocument.activeElement)) return;
    film.setState({ isKeyNavigation: false });
    display.noticeActivity();
  };
  wrapper.addEventListener('focusout', () => setTimeout(noticeLeaving), { signal: listeners.signal });
  followNotedAreas(film, wrapper, listeners.signal);
  return () => listeners.abort();
}

/** Shows the note of the area under the pointer while it is its time. */
function followNotedAreas(film: Film, wrapper: HTMLElement, signal: AbortSignal): void {
  let pointer: Point | undefined;
  const showNote = () => {
    const annotations = film.state.chapteringMarkup?.navigation.annotations ?? [];
    const note = findNote(annotations, pointer, film.getCurrentTime());
    if (note.showOverlay || film.state.showOverlay) film.setState(note);
  };
  const follow = ({ clientX, clientY }: MouseEvent) => {
    const box = film.elements.picture?.getBoundingClientRect();
    if (!box) return;
    const { widthOffset, heightOffset } = fitPicture(box, film.element?.video);
    pointer = {
      x: ((clientX - box.left - widthOffset) / (box.width - 2 * widthOffset)) * 100,
      y: ((clientY - box.top - heightOffset) / (box.height - 2 * heightOffset)) * 100,
    };
    showNote();
  };
  const leave = () => {
    pointer = undefined;
    showNote();
  };
  wrapper.addEventListener('mousemove', follow, { signal });
  wrapper.addEventListener('mouseleave', leave, { signal });
  wrapper.addEventListener('focusin', leave, { signal });
  // A note also ends below a pointer that rests. The film's own events don't rise to the player.
  wrapper.addEventListener('timeupdate', showNote, { signal, capture: true });
}

export function createMenuOperations(film: Film, display: ControlDisplay): MenuOperations {
  const closed = { showSettings: false, showSpeed: false, showSelections: false };
  const close = () => film.setState(closed);
  const toggle = (menu: keyof typeof closed) => () => film.setState({ ...closed, [menu]: !film.state[menu] });
  return {
    handleSettings: toggle('showSettings'),
    handleSpeed: toggle('showSpeed'),
    handleSelections: toggle('showSelections'),
    clickAwaySettings: close,
    handleVideoSettingsClose: close,
    handleNewSpeedMenuClose: () => film.setState({ showSpeed: false }),
    handleNewVolumeBar: (newVolumeBarState) => film.setState({ newVolumeBarState }),
    isSettingIconApplicable() {
      const { props, state } = film;
      const { closedCaptionsForNormal, closedCaptionsForAD, resolutionList, audioLanguages } = state;
      const versions = [resolutionList, props.audioDescriptions, audioLanguages, props.multiLangOptions];
      const hasChoice = [closedCaptionsForNormal, closedCaptionsForAD, ...versions].some(
        (list) => list && list.length > 0,
      );
      // Where they have no button of their own, speeds are always there to choose from.
      const hasSpeeds = !props.showPlaybackSpeed || props.skin === 'skin1';
      const hasMore = hasSpeeds ? props.enableTranscripts || !props.slideshow : props.enableAutoReplayFeature;
      return !props.miniPlayer && (hasChoice || Boolean(hasMore));
    },
    isControllerIconApplicable(control) {
      const { props, state } = film;
      return hasRoomFor(control, {
        skin: props.skin ?? 'skin0',
        controlBarType: props.controlBarType,
        fullScreenMode: props.fullScreenMode !== false,
        sizeClass: props.sizeClass ?? '',
        isMobile: DeviceDetection.isMobile(),
        width: film.elements.picture?.clientWidth,
        hasSections: Boolean(state.sections && props.enableSectionNavigation),
        hasFrames: Boolean(props.enableFrameNavigation && props.frameRate),
        hasDescriptions: Boolean(props.audioDescriptions?.length),
      });
    },
    displayVideoControls: () => display.noticeActivity(),
  };
}
