import { followActivity, type createControlDisplay } from './controlOperations.ts';
import type { Film } from './film.ts';
import { followWidth } from './followScreen.ts';
import { dispatchEvent } from './reportOperations.ts';
import { createShortcutActions } from './shortcutActions.ts';
import { findShortcut, isTaken, readFacts } from './shortcuts.ts';
import type { ViewOperations } from './videoOperations.ts';

export function createViewOperations(
  film: Film,
  display: ReturnType<typeof createControlDisplay>,
): ViewOperations {
  const { elements } = film;
  const nothing = () => undefined;
  film.on('play', () => (lastPlayed = film));
  let stopFollowing: (() => void) | undefined;
  let stopMeasuring: (() => void) | undefined;
  const takePlayButton = (element: HTMLElement | null) => {
    if (element || !elements.playButton?.isConnected) elements.playButton = element;
  };

  return {
    getVideoWrapperRef(wrapper) {
      elements.wrapper = wrapper;
      stopFollowing?.();
      stopFollowing = wrapper ? followActivity(film, display, wrapper) : undefined;
    },
    getVideoContainerRef: (container) => void (elements.container = container),
    getVideoElementWrapperRef(picture) {
      film.placePicture(picture);
      stopMeasuring?.();
      stopMeasuring = picture ? followWidth(film, picture) : undefined;
    },
    getVideoBackupRef: (backup) => void (elements.backup = backup),
    getVideoHeaderRef: nothing,
    getPlayIconRef: nothing,
    getControlBarRef: nothing,
    getSettingIconRef: nothing,
    getNewSpeedSettingsIconRef: nothing,
    getFocusOnButtonforToggleRef: takePlayButton,
    getFocusOnPauseRef: takePlayButton,
    getFocusOnPlayRef: takePlayButton,
    findPlayButton: () => elements.playButton,
    getVolumeControlRef: (control) => void (elements.volumeControl = control),
    detectKeyNavigation({ key }) {
      const isByKeys = key === 'Tab' || key.startsWith('Arrow');
      if (isByKeys && !film.state.isKeyNavigation) film.setState({ isKeyNavigation: true });
    },
    detectPointerNavigation(event) {
      // Keys click, too, without a pointer.
      const isByKeys = (event as { detail?: number } | undefined)?.detail === 0;
      if (!isByKeys && film.state.isKeyNavigation) film.setState({ isKeyNavigation: false });
    },
    handleKeyDown: createKeyHandler(film),
    holdPage: createPageHold(film),
    handleFocusInPlayOrReplayButton: () => display.noticeActivity('focusin'),
    handleFocusOutPlayOrReplayButton: nothing,
    setPosterStyle: () => ({ objectFit: 'contain' }),
    handlePosterLoadError: () => film.setState({ isPosterErrored: true }),
    dispatchEvent: (action, fields) => dispatchEvent(film, action, fields),
    invokeEventCallback: film.invokeEventCallback,
  };
}

/** Whether the player takes the keys that are pressed somewhere in its page. */
function listens(film: Film): boolean {
  const { page } = film.place;
  const { wrapper } = film.elements;
  if (!wrapper || film.props.miniPlayer) return false;
  const { activeElement, fullscreenElement } = page;
  if (wrapper.contains(activeElement) || fullscreenElement?.contains(wrapper)) return true;
  // A film beside a text leaves the keys to whoever reads it.
  if (wrapper.closest('[data-shares-keys]')) return false;
  // A book's page, which is a document of its own, turns by arrows.
  const isElsewhere = page !== document || activeElement?.closest('.video-player-wrapper-v3');
  return !isElsewhere && (lastPlayed === film || listening.size === 1);
}

/** The films that are there; of several, the one that was played last takes the keys. */
const listening = new Set<Film>();
let lastPlayed: Film | undefined;

/** The key that went down last, which a menu may have used: it is released on what that has led to. */
let pressed: KeyboardEvent | undefined;
/** Whether only a player keeps the page from scrolling by that key. */
let isHeld = false;

/** Acts when a key is released. */
function createKeyHandler(film: Film): (event: KeyboardEvent) => void {
  let actions: ReturnType<typeof createShortcutActions> | undefined;
  return (event) => {
    const shortcut = findShortcut(event, readFacts(film));
    const isUsed = pressed?.key === event.key && pressed.defaultPrevented && !isHeld;
    if (!shortcut || isUsed || isTaken(event.target, event.key) || !listens(film)) return;
    event.preventDefault();
    event.stopPropagation();
    actions ??= createShortcutActions(film);
    actions[shortcut]();
  };
}

/** The page would scroll before the key is released. */
function createPageHold(film: Film): (event: KeyboardEvent) => void {
  return (event) => {
    if (event.defaultPrevented || !/^(Arrow|Page)/.test(event.key) || isTaken(event.target, event.key))
      return;
    if (!findShortcut(event, readFacts(film)) || !listens(film)) return;
    event.preventDefault();
    isHeld = true;
  };
}

/** Listens to the player's keys; returns what ends it. */
export function followKeys(film: Film): () => void {
  const view = film.place.page.defaultView ?? window;
  const listeners = new AbortController();
  const { signal } = listeners;
  listening.add(film);
  view.addEventListener('keyup', film.operations.handleKeyDown, { capture: true, signal });
  const notePress = (event: KeyboardEvent) => {
    pressed = event;
    isHeld = false;
  };
  view.addEventListener('keydown', notePress, { capture: true, signal });
  view.addEventListener('keydown', film.operations.holdPage, { signal });
  return () => {
    listeners.abort();
    // A transcript gives the keys back after a search, without that signal.
    view.removeEventListener('keyup', film.operations.handleKeyDown, { capture: true });
    listening.delete(film);
    if (lastPlayed === film) lastPlayed = undefined;
  };
}
