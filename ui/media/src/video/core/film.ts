import type { AnalyticsEvent } from '@velmora/framework/analytics';

import type { SectionHandler } from '../../controls/markup/sectionHandler.ts';
import { TimestampHandler } from '../../controls/markup/timestampHandler.ts';
import { createPlayback } from '../../controls/playback/createPlayback.ts';
import type { Playback, PlaybackMedium } from '../../controls/playback/playback.ts';
import { Watchable } from '../../controls/playback/watchable.ts';
import { settleVolume } from '../../controls/volume/volumeRules.ts';
import { VolumeStore } from '../../controls/volume/volumeStore.ts';
import type { MediaBuild } from '../../core/build.ts';
import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';
import { setCookie, takeCookie } from '../../core/setCookie.ts';
import { createVideoState } from './createVideoState.ts';
import { createFilmElement, emptyElement, type FilmElement, nameFilm, suits } from './filmElement.ts';
import { type EngineOptions, FilmEngine, loadFramework } from './filmEngine.ts';
import { chooseSource, type FilmSource, isStream } from './filmSource.ts';
import { loadRoundView, showRound } from './roundView.ts';
import { SecondReporter } from './secondReporter.ts';
import type { VideoOperations } from './videoOperations.ts';
import type { VideoPlayerProps } from './videoPlayerProps.ts';
import type { VideoPlayerState } from './videoPlayerState.ts';
import type { PlaybackEvent, VolumeOperations } from './videoRecords.ts';

/** What a film needs of its surroundings. */
export interface FilmPlace {
  page: Document;
  text: (id: MediaMessageId, values?: Record<string, string | number>) => string;
  build: MediaBuild;
  dispatch: (event: AnalyticsEvent) => void;
}

/** Elements of the view that the player fills, measures or gives the focus. */
export interface FilmElements {
  wrapper: HTMLElement | null;
  container: HTMLElement | null;
  picture: HTMLElement | null;
  backup: HTMLElement | null;
  /** The big play or replay button, or the bar's. */
  playButton: HTMLElement | null;
  volumeControl: VolumeOperations | null;
}

/** Loads what is needed to play a film in its element: the streaming framework, or nothing. */
export type LoadEngine = (
  props: VideoPlayerProps,
) => Promise<(element: FilmElement, options: EngineOptions) => PlaybackMedium>;

interface FilmEvents {
  /** Length and tracks are known; also told for another source. */
  loaded: [];
  play: [];
  ended: [];
}

type FilmEvent = keyof FilmEvents;

/** Seconds by which a film may miss the moment that it was sent to. */
const TOLERANCE = 0.01;

const loadStreaming: LoadEngine = async ({ videojs, enable360VideoSupport }) => {
  const framework = typeof videojs === 'function' ? videojs : loadFramework();
  const [createPlayer] = await Promise.all([framework, enable360VideoSupport && loadRoundView()]);
  return (element, options) => new FilmEngine(element, createPlayer, options);
};

/**
 * One film and everything that is known of it. It plays while its page is shown: then it has an element of its own
 * in the view. What else a film can do lies in the modules that act through this one.
 */
export class Film extends Watchable<VideoPlayerState> {
  props: VideoPlayerProps;
  place: FilmPlace;
  source: FilmSource;
  timestampHandler = new TimestampHandler();
  sectionHandler: SectionHandler | false = false;
  engine: PlaybackMedium | null = null;
  element: FilmElement | null = null;
  readonly elements: FilmElements = {
    wrapper: null,
    container: null,
    picture: null,
    backup: null,
    playButton: null,
    volumeControl: null,
  };
  readonly seconds = new SecondReporter((second) => this.timestampHandler.executeTimestampListener(second));
  /** Tells the time of a receiver that plays in place of this film. */
  readElsewhere: (() => number) | null = null;
  /** What views and shortcuts do with the film; made with it. */
  operations!: VideoOperations;
  #tellPlaced!: () => void;
  /** The view, which may load late, has a place for the picture. */
  readonly #placed = new Promise<void>((resolve) => (this.#tellPlaced = resolve));
  #playback: Playback | null = null;
  /** Where the film goes on when its page comes back, or when it has another source. */
  #position: number | undefined;
  #isPlayWanted = false;
  #letGo: () => void = () => undefined;
  readonly #listeners = new Map<FilmEvent, Set<() => void>>();
  readonly #loadEngine: LoadEngine;

  constructor(props: VideoPlayerProps, place: FilmPlace, loadEngine = loadStreaming) {
    super(createVideoState(props));
    this.props = props;
    this.place = place;
    this.source = chooseSource(props);
    this.#loadEngine = loadEngine;
    this.#takeCookies();
  }

  /** The streaming framework, where it plays the film. */
  get streaming(): FilmEngine | null {
    return this.engine instanceof FilmEngine ? this.engine : null;
  }

  /** Makes the framework's player. Returns what takes it out of the page again. */
  connect(): () => void {
    this.#letGo = this.#begin();
    return () => this.#letGo();
  }

  /** The media server may want them. */
  #takeCookies(): void {
    const { setCookie: cookie, setCookieFromQueryString } = this.props;
    setCookie(this.place.page, cookie);
    takeCookie(this.place.page, setCookieFromQueryString);
  }

  /** With an element of its own, which the framework can't be given later. */
  #beginAnew(): void {
    this.#letGo();
    this.#letGo = this.#begin();
  }

  #begin(): () => void {
    const life = new AbortController();
    const element = createFilmElement(this.place.page, this.props);
    this.element = element;
    nameFilm(element, this.props);
    this.elements.picture?.append(element.frame);
    this.setState({ hasFailed: false });
    const options = {
      source: this.source,
      hasNativeTracks: Boolean(this.props.enableNativeTextTracks) && !isStream(this.source),
      isRound: Boolean(this.props.enable360VideoSupport),
      readType: () => this.source.type,
    };
    Promise.all([this.#loadEngine(this.props), this.#placed])
      .then(([createEngine]) => {
        if (!life.signal.aborted) this.#start(createEngine(element, options), life.signal);
      })
      .catch((error: unknown) => {
        console.error('The player for films can’t be loaded:', error);
        if (!life.signal.aborted) this.setState({ hasFailed: true, showProgress: false });
      });
    return () => {
      // Whoever comes back to its page is asked an open question again, by playing the film on to it.
      const lead = this.state.internalConceptCheck ? 1 : 0;
      this.#position = Math.max(this.getCurrentTime() - lead, 0);
      life.abort();
      if (this.streaming) this.streaming.dispose();
      else emptyElement(element);
      element.frame.remove();
      this.engine = null;
      this.element = null;
      this.#playback = null;
      this.#isPlayWanted = false;
      this.setState({ isPlaying: false, showProgress: false, isVideoLoaded: false });
    };
  }

  /** The view gives the picture another place, or takes its place away. */
  placePicture(place: HTMLElement | null): void {
    this.elements.picture = place;
    if (place) this.#tellPlaced();
    if (place && this.element && this.element.frame.parentNode !== place) place.append(this.element.frame);
  }

  on(event: FilmEvent, listener: () => void): void {
    const listeners = this.#listeners.get(event) ?? new Set();
    this.#listeners.set(event, listeners.add(listener));
  }

  /** In the film's time, whatever its clip is. */
  getCurrentTime = (): number =>
    this.readElsewhere?.() ?? this.#playback?.medium.currentTime ?? this.#position ?? this.#findStart();

  /** Of a clip its own length. */
  getDuration = (): number => this.state.duration;

  isPaused(): boolean {
    return this.#playback?.medium.paused ?? true;
  }

  play = (): void => {
    this.props.beforePlay?.();
    this.setState({ showProgress: this.isPaused(), hasFailed: false });
    if (this.#playback) this.#playback.play();
    else this.#isPlayWanted = true;
  };

  pause = (): void => {
    this.#isPlayWanted = false;
    this.setState({ showProgress: false });
    this.#playback?.pause();
  };

  seek(time: number, isQuiet?: boolean): void {
    if (!Number.isFinite(time)) return;
    this.seconds.leapTo(time, isQuiet);
    if (this.#playback) this.#playback.seek(time);
    else this.#position = time;
    this.setState({ isCompleted: false, currentTimeForControlBar: Math.floor(this.getCurrentTime()) });
  }

  setRate(rate: number): void {
    this.#playback?.setRate(rate);
    this.setState({ currentPlaybackRate: rate });
  }

  end = (): void => this.#playback?.end();

  /** Plays another version of the film on from the same moment. */
  changeSource(source: FilmSource): void {
    const time = this.getCurrentTime();
    const isPlaying = !this.isPaused();
    this.source = source;
    if (!this.#playback?.load(source.src)) return;
    this.setState({ isVideoLoaded: false });
    this.#playback.medium.currentTime = time;
    this.seconds.leapTo(time, true);
    if (isPlaying) this.play();
  }

  /** Another film takes the place of this one. */
  changeFilm(source: FilmSource): void {
    this.source = source;
    this.#takeCookies();
    if (this.element && !suits(this.element, this.props)) this.#beginAnew();
    else if (this.element) nameFilm(this.element, this.props);
    this.#position = undefined;
    this.#playback?.load(source.src);
    this.seek(this.#findStart());
  }

  /** Tries again what has failed: the film, or the framework that never came. */
  retry(): void {
    if (!this.#playback) this.#beginAnew();
    this.play();
  }

  /** Learns how long that is which is played; a stretch beyond the film's end is none. */
  measure(): void {
    const length = this.engine?.duration ?? Number.NaN;
    if ((this.state.startTime ?? 0) >= length) {
      this.setState({ startTime: undefined, endTime: undefined });
      this.seek(0);
    }
    const { startTime = 0, endTime } = this.state;
    const duration = Math.min(endTime || length, length) - startTime;
    if (Number.isFinite(duration)) this.setState({ duration });
  }

  /** Tells the host what playback does. */
  invokeEventCallback = (event: PlaybackEvent): void => {
    if (!this.element) return;
    const times = { currentTime: this.getCurrentTime(), totalTime: this.getDuration() };
    this.props.playCbk?.(event, this.element.video, times);
  };

  #tell(event: FilmEvent): void {
    for (const listener of this.#listeners.get(event) ?? []) listener();
  }

  /** Where the film begins: at its clip, or where the viewer left it. */
  #findStart(): number {
    const { startTime = 0, endTime } = this.state;
    const { currentTime = 0 } = this.props;
    return currentTime > startTime && currentTime < (endTime || Infinity) ? currentTime : startTime;
  }

  #start(engine: PlaybackMedium, signal: AbortSignal): void {
    this.engine = engine;
    const playback = createPlayback(engine, {
      readClip: () => this.state,
      readVolume: () => {
        const volume = VolumeStore.getVolume(this.props.volumeScope);
        return volume !== false && settleVolume(volume);
      },
      playsAlong: () => Boolean(this.props.suppressRegistry),
      report: (...action) => this.operations.dispatchEvent(...action),
      onPlay: this.#onPlay,
      onPause: () => {
        // Also one that still loads: the browser pauses what leaves the page, and another film pauses this one.
        this.setState({ isPlaying: false, showProgress: false });
        this.#tellRegistered(false);
        this.invokeEventCallback('pause');
      },
      onLoaded: this.#onLoaded,
      onTimeUpdate: this.#onTimeUpdate,
      onEnd: this.#onEnd,
      onFail: () => this.setState({ hasFailed: true, showProgress: false, isPlaying: false }),
    });
    this.#playback = playback;
    const letGo = playback.connect();
    signal.addEventListener('abort', letGo);
    engine.addEventListener('playing', () => this.setState({ showProgress: false }));
    engine.addEventListener('waiting', () => {
      if (!engine.paused) this.setState({ showProgress: true });
    });
    engine.addEventListener('seeking', () => this.seconds.noticeLeap(this.getCurrentTime()));
    engine.addEventListener('seeked', () => {
      const now = this.getCurrentTime();
      this.setState({
        currentTimeForControlBar: Math.floor(now),
        hasMoved: this.state.hasMoved || Math.abs(now - this.#findStart()) > TOLERANCE,
      });
    });
    if (this.props.enable360VideoSupport && this.streaming) {
      showRound(this.streaming, this.element!.frame, signal);
    }
    const time = this.#position ?? this.#findStart();
    playback.load(this.source.src);
    engine.currentTime = time;
    this.seconds.leapTo(time);
    if (this.state.currentPlaybackRate !== 1) playback.setRate(this.state.currentPlaybackRate);
    if (this.#isPlayWanted || (this.props.autoPlay && this.state.notTriggeredPlayYet)) playback.play();
    // The views get the framework's player now.
    this.setState({});
    this.props.getVideoRef?.(this.element!.video);
    if (!this.props.miniPlayer) this.invokeEventCallback('canplay');
  }

  /** As long as it plays, it is the page's one active medium. */
  #tellRegistered(isRegistered: boolean): void {
    const { suppressRegistry, onWidgetRegistryRegistered } = this.props;
    if (!suppressRegistry) onWidgetRegistryRegistered?.(isRegistered);
  }

  #onPlay = (): void => {
    this.setState({
      isPlaying: true,
      isCompleted: false,
      notYetPlayed: false,
      notTriggeredPlayYet: false,
      frameNavigationInProgress: false,
    });
    this.#tellRegistered(true);
    this.invokeEventCallback('play');
    this.#tell('play');
  };

  #onLoaded = (): void => {
    this.measure();
    const { startTime = 0, duration } = this.state;
    const end = startTime + duration;
    // A film that was left at its end would be over at once.
    if ((this.props.currentTime ?? 0) >= end && this.getCurrentTime() >= end) this.seek(startTime);
    this.setState({ isVideoLoaded: true });
    this.props.onVideoLoaded?.({ durationInSeconds: this.getDuration() });
    this.#tell('loaded');
  };

  #onTimeUpdate = (): void => {
    const { video } = this.element!;
    if (video.seeking) return;
    const time = this.getCurrentTime();
    if (!video.paused) this.seconds.playTo(time);
    const second = Math.floor(time);
    if (second !== this.state.currentTimeForControlBar) this.setState({ currentTimeForControlBar: second });
    this.props.handleTimeUpdate?.(time, this.getDuration());
  };

  #onEnd = (): void => {
    this.invokeEventCallback('ended');
    this.#tell('ended');
    if (this.state.autoReplay) this.play();
    else this.setState({ isPlaying: false, isCompleted: true });
  };
}
