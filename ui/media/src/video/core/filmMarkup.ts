/*
 * Turns the chapter markup of the version that plays into state and timed listeners of a film.
 * `prepare` finds markup and clip, gives the film new handlers and writes the state; only then
 * does it register notes and link boxes, since both read the markup from that state. Boxes are
 * switched in two ways: by listeners at their start and end, and by a check of the whole list
 * after a leap. Both ways end in the operations made at the bottom, which hold back a box that was
 * closed.
 */
import { SectionHandler } from '../../controls/markup/sectionHandler.ts';
import { TimestampHandler } from '../../controls/markup/timestampHandler.ts';
import { placeControls } from './createVideoState.ts';
import type { Film } from './film.ts';
import { followLeaps, followNotes } from './filmNotes.ts';
import {
  cutChapters,
  cutSections,
  findClip,
  findMarkup,
  listPauses,
  mergeMarkers,
  nameOverlays,
  readRange,
} from './markupRules.ts';
import { readTime } from './timeOperations.ts';
import type { MarkupOperations } from './videoOperations.ts';
import type { AnnotateOverlay } from './videoRecords.ts';

/** A pause further away than this was leapt over. */
const PAUSE_SPAN = 5;

/** What the interactive markup adds to a film: sections, a clip, pauses, notes and links at their time. */
export class FilmMarkup {
  readonly #film: Film;
  readonly #prepareNotes: () => void;

  /**
   * Both subscriptions are made once, here: made in `prepare`, they would pile up with each change
   * of version. `#prepareNotes` must be set before the first `prepare`, which calls it.
   */
  constructor(film: Film) {
    this.#film = film;
    this.#prepareNotes = followNotes(film);
    followLeaps(film, (now) => this.#showOverlaysOf(now));
    this.prepare();
  }

  /**
   * Reads the markup of the version that plays. What others registered begins anew with it. Who changed the version
   * keeps the controls.
   */
  prepare(isOtherVersion = false): void {
    const film = this.#film;
    const { props, place } = film;
    const description = film.state.selectedAudioDescObj;
    const markup = findMarkup(props.chapteringMarkup, description);
    const clip = findClip(props.clipID, props.chapteringMarkup, description);
    // A clip goes before the range in the props, and only a clip writes its duration to the state.
    const range = clip ?? readRange(props);

    film.timestampHandler = new TimestampHandler();
    // The chapters are cut first, so that sections, markers and menu come from those within the
    // range. Without markup this is false, and the defaults below stand in.
    film.sectionHandler = markup ? new SectionHandler(cutChapters(markup, range), place.text) : false;
    const { sections = false, markers = [], menuItems = false } = film.sectionHandler || {};
    const buttons = markup?.navigation.clipnav?.buttons?.length;
    const hasButtons =
      !props.miniPlayer && buttons && props.enableChapteringScreenButtons && props.enableOnscreenButtons;
    // Read before the state is overwritten. If the last version had buttons, the first value is
    // false here and the captions come back; if captions were merely switched off, it is true and
    // they stay off.
    const { closedCaptionOverlayApplicable, closedCaptionOverlay, showControlPanel } = film.state;
    const controls = placeControls(props);
    film.setState({
      chapteringMarkup: markup,
      startTime: range.startTime,
      endTime: range.endTime,
      ...(clip && { duration: clip.duration }),
      sections: clip ? cutSections(sections, clip) : sections,
      markers: props.enableSectionMarkerOnProgressbar ? markers : [],
      chapteringMenu: props.enableChapteringMenu ? menuItems : false,
      annotateOverlayDataList: [],
      closedCaptionOverlayApplicable: !hasButtons,
      ...(hasButtons
        ? { closedCaptionOverlay: false, controlOverlay: false, showControlPanel: true }
        : {
            ...controls,
            showControlPanel: controls.showControlPanel || (isOtherVersion && showControlPanel),
            // Only buttons took the captions' place.
            closedCaptionOverlay: closedCaptionOverlay || !closedCaptionOverlayApplicable,
          }),
    });
    this.#prepareNotes();
    if (props.enableChapteringPauseTime) this.#registerPauses(listPauses(markup));
    if (!props.miniPlayer && props.enableChapteringAnnotation) this.#registerOverlays();
  }

  /**
   * Takes seconds of the whole film: with a clip from 60, the viewer's 10 arrives here as 70.
   */
  addPause(second: number): void {
    this.#film.timestampHandler.addListener(second, 'pause', { activity: 'pauseTime' });
  }

  #registerPauses(seconds: readonly number[]): void {
    const film = this.#film;
    // Going from 58 to 60 pauses and puts the film at 60; from 20 to 60 is a leap and returns
    // false, as does a distance of exactly 5.
    film.timestampHandler.addActivityHandler('pauseTime', (_action, _data, isBackwards, from = 0, to = 0) => {
      if (isBackwards || Math.abs(to - from) >= PAUSE_SPAN) return false;
      film.pause();
      if (to > 0) film.seek(to, true);
      return true;
    });
    for (const second of seconds) this.addPause(second);
  }

  /** Link boxes come and go with their time; one that was closed stays closed. */
  #registerOverlays(): void {
    const film = this.#film;
    const overlays = nameOverlays(film.state.chapteringMarkup);
    film.setState({
      annotateOverlayDataList: overlays,
      ...Object.fromEntries(overlays.map(({ id }) => [`show${id}`, false])),
    });
    // The operations are looked up at each call, because they are built from a finished FilmMarkup
    // and cannot exist while its constructor runs.
    const show = (id: string, isShown: boolean) => film.operations.setAnnotateOverlayShowStatue(id, isShown);
    film.timestampHandler.addActivityHandler('annotate', (action, { id }: { id: string }, isBackwards) => {
      // Forwards, the start shows a box and the end hides it; backwards, passing the end shows it
      // and passing the start hides it.
      show(id, (action === 'annotateOverlayStartTime') !== Boolean(isBackwards));
    });
    for (const overlay of overlays) {
      const listener = { activity: 'annotate', data: { id: overlay.id } };
      const { start, end } = readStretch(overlay);
      film.timestampHandler.addListener(start, 'annotateOverlayStartTime', listener);
      if (end < Infinity) film.timestampHandler.addListener(end, 'annotateOverlayEndTime', listener);
    }
  }

  #showOverlaysOf(now: number): void {
    // The end is exclusive: a box from 5 to 9 shows at 5 and is gone at 9.
    for (const overlay of this.#film.state.annotateOverlayDataList) {
      const { start, end } = readStretch(overlay);
      this.#film.operations.setAnnotateOverlayShowStatue(overlay.id, start <= now && now < end);
    }
  }
}

/** Without an end it lasts to that of the film. */
function readStretch({ starttime, endtime }: AnnotateOverlay): { start: number; end: number } {
  return { start: readTime(starttime || 0), end: endtime ? readTime(endtime) : Infinity };
}

export function createMarkupOperations(film: Film, markup: FilmMarkup): MarkupOperations {
  // Not emptied by `prepare`, so an id stays closed in another version too. Closing only takes
  // effect with the next call that shows or hides the box.
  const closed = new Set<string>();
  const jumpTo = (time: number | string) => film.operations.jumpTo(time);
  // Opening and closing both undo an earlier `handleChapterMenuList(true)`.
  const openMenu = (isChapterListOpen: boolean) =>
    film.setState({ isChapterListOpen, hideChapterMenuList: false });
  return {
    // The viewer counts from the start of the clip.
    pauseTimeHandler: (time) => markup.addPause(Math.floor(film.state.startTime ?? 0) + readTime(time)),
    goToTimestampHandler: jumpTo,
    onChapterMenuMouseEnter(index) {
      // The index counts the sections in the state, which a clip may have shortened; the highlight
      // needs the section's own `sectionIndex`.
      const pointed = (film.state.sections || [])[index];
      film.setState({ highlightSectionMarker: pointed?.sectionIndex ?? null });
    },
    onChapterMenuMouseLeave: () => film.setState({ highlightSectionMarker: null }),
    onBeforeMenuOpen: () => film.pause(),
    onAfterMenuCloseWithoutChapterSelection: () => openMenu(false),
    onAfterChapterMenuOpen: () => openMenu(true),
    onAfterChapterMenuClose: () => openMenu(false),
    handleChapterMenuList: (hideChapterMenuList) => film.setState({ hideChapterMenuList }),
    onUpdateMarkers: (changed) => film.setState({ markers: mergeMarkers(film.state.markers, changed) }),
    onCloseNotations: () => film.setState({ notations: {} }),
    setAnnotateOverlayCloseStatue(id, isClosed) {
      if (isClosed) closed.add(id);
      else closed.delete(id);
    },
    setAnnotateOverlayShowStatue(id, isShown) {
      film.setState({ [`show${id}`]: isShown && !closed.has(id) });
    },
  };
}
