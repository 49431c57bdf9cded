import { PreloadThumbnail } from '../../controls/thumbnails/preloadThumbnail.ts';
import type { Film } from './film.ts';
import { createFilmElement, type FilmElement } from './filmElement.ts';
import { createFilmEngine, type FilmEngine } from './filmEngine.ts';
import { type FilmSource, findSmallest, isStream, readSource } from './filmSource.ts';

/** A picture takes its time: with more players than these in a page, it waits until its film is wanted. */
const PLAYERS_AT_ONCE = 5;
let players = 0;

/** Small pictures for the seek bar, drawn from a hidden copy of the film in its smallest quality. */
export function createThumbnails(film: Film) {
  players += 1;
  const isLate = players > PLAYERS_AT_ONCE;
  /** The version of the film whose pictures are there, or are being taken. */
  let version: string | undefined;
  let generator: PreloadThumbnail | undefined;
  let release: (() => void) | undefined;

  const stop = () => {
    release?.();
    release = undefined;
    generator = undefined;
    version = undefined;
  };

  const findVersion = () => `${film.props.url} ${film.state.selectedAudioDesc}`;
  const begin = () => {
    const { enableThumbnailInProgressBar, isVideoLoaded } = film.state;
    const place = film.elements.backup;
    if (!enableThumbnailInProgressBar || film.props.miniPlayer || !isVideoLoaded || !place) return;
    if (version === findVersion()) return;
    stop();
    version = findVersion();
    generator = new PreloadThumbnail(film.props.debugModeApplicable);
    release = drawThumbnails(film, place, generator);
  };

  film.on('play', begin);
  film.on('loaded', () => {
    if (version !== findVersion()) stop();
    const isInBook = film.place.page !== document;
    const waits = isLate || isInBook || film.props.generateProgressBarThumbnailOnPlay;
    if (!waits || film.state.isPlaying) begin();
  });
  return {
    /** The pictures where the viewer points come first. */
    lookAt: (second: number) => {
      if (!film.state.progressBarThumbnailList) return;
      if (!(`thumb_${Math.floor(second)}` in film.state.progressBarThumbnailList)) generator?.jumpTo(second);
    },
    stop,
  };
}

/** Returns what ends it and releases the pictures, also those that are still to come. */
function drawThumbnails(film: Film, place: HTMLElement, generator: PreloadThumbnail): () => void {
  // The list grows by itself: a player that is drawn anew for each picture would stutter.
  const list: Record<string, string> = {};
  const urls = new Set<string>();
  const ended = new AbortController();
  film.setState({ progressBarThumbnailList: list });

  const copy = createFilmElement(place.ownerDocument, { ...film.props, preload: 'auto' });
  const { video } = copy;
  video.muted = true;
  place.replaceChildren(copy.frame);

  let engine: FilmEngine | undefined;
  openCopy(copy, findCopy(film)).then(
    (opened) => {
      engine = opened;
      if (ended.signal.aborted) engine?.dispose();
    },
    (error: unknown) => console.warn('The seek bar gets no pictures:', error),
  );
  generator.generate(video, (second, url, step) => {
    if (ended.signal.aborted) {
      URL.revokeObjectURL(url);
      return;
    }
    urls.add(url);
    // A picture serves every second of its step.
    for (let later = second; later < second + step; later += 1) list[`thumb_${later}`] = url;
  });

  return () => {
    ended.abort();
    generator.stopToGenerate();
    engine?.dispose();
    video.removeAttribute('src');
    video.load();
    place.replaceChildren();
    for (const url of urls) URL.revokeObjectURL(url);
    film.setState({ progressBarThumbnailList: false });
  };
}

function findCopy(film: Film): FilmSource {
  const smallest = findSmallest(film.state.resolutionList);
  return smallest?.src ? readSource(smallest.src, smallest.srcType ?? film.source.type) : film.source;
}

/** Streams need the framework, which makes a player of its own for the copy. */
async function openCopy(copy: FilmElement, source: FilmSource): Promise<FilmEngine | undefined> {
  if (!isStream(source)) {
    copy.video.src = source.src;
    return undefined;
  }
  const engine = await createFilmEngine(copy, {
    source,
    hasNativeTracks: false,
    readType: () => source.type,
  });
  engine.src = source.src;
  engine.addEventListener('loadedmetadata', () => {
    const smallest = engine.listRenditions().at(-1);
    if (smallest?.resolutionInPixel) engine.chooseRendition(smallest.resolutionInPixel);
  });
  return engine;
}
