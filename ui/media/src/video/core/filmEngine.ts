import type videojs from 'video.js';

import type { PlaybackMedium } from '../../controls/playback/playback.ts';
import type { AudioLanguage, Rendition } from '../../controls/settings/filmVersions.ts';
import type { FilmElement } from './filmElement.ts';
import type { FilmSource } from './filmSource.ts';

type FrameworkPlayer = ReturnType<typeof videojs>;

/** Lets a stream choose among its qualities by itself. */
export const AUTO = 'AUTO';

interface QualityLevel {
  width?: number;
  height?: number;
  enabled: boolean;
}

interface QualityLevels extends ArrayLike<QualityLevel> {
  /** Position of the level that plays; -1 while none does. */
  selectedIndex: number;
  one: (type: 'change', listener: () => void) => void;
  off: (type: 'change', listener: () => void) => void;
}

export interface EngineOptions {
  source: FilmSource;
  hasNativeTracks: boolean;
  /** The film shows 360 degrees. */
  isRound?: boolean;
  /** The type of the source that is set next. */
  readType: () => string;
}

/** The streaming framework, which loads with the first film. */
export async function loadFramework(): Promise<typeof videojs> {
  return (await import('video.js')).default;
}

/** The framework's player on an element of a film, or of a copy of it. */
export async function createFilmEngine(element: FilmElement, options: EngineOptions): Promise<FilmEngine> {
  return new FilmEngine(element, await loadFramework(), options);
}

/** While no piece of a stream can be had, it is asked for anew after so many milliseconds, and so often. */
const RETRY_DELAY = 3000;
const RETRIES = 10;

/** The framework's player behind the names of a media element. */
export class FilmEngine implements PlaybackMedium {
  readonly player: FrameworkPlayer;
  readonly #video: HTMLVideoElement;
  readonly #readType: () => string;
  /** The framework answers for the last source until it has begun with the next one. */
  #source: 'asked' | 'loading' | 'known' = 'asked';
  /** A time that was asked for before the film could go there. */
  #waitingTime?: number;
  /** Stands for the last call of `play`, until the film is paused. */
  #wish?: object;
  /** The framework forgets the error of a stream at once. */
  #error: unknown = null;
  /** Comes after the change to a chosen quality. */
  #settle = (): void => undefined;
  /** A quality of a stream has failed. */
  #isRefused = false;
  #watching?: number;

  constructor({ video }: FilmElement, createPlayer: typeof videojs, options: EngineOptions) {
    this.#video = video;
    this.#readType = options.readType;
    video.classList.add('video-js');
    this.player = createPlayer(video, {
      // The views draw all that is seen; this leaves the bare video. Looking around asks for a bar, which is hidden.
      children: options.isRound ? ['mediaLoader', 'controlBar'] : ['mediaLoader'],
      controls: false,
      fluid: false,
      html5: {
        nativeTextTracks: options.hasNativeTracks,
        // The browser plays streams too, but tells neither their qualities nor their soundtracks.
        nativeAudioTracks: false,
        nativeVideoTracks: false,
        vhs: { overrideNative: true, withCredentials: video.crossOrigin === 'use-credentials' },
      },
    });
    this.player.on('error', () => {
      this.#error = this.player.error();
    });
    this.player.on('loadstart', () => {
      this.#source = 'loading';
    });
    this.player.tech(true).on(['excludeplaylist', 'retryplaylist'], () => this.#watchStream());
    this.player.on('loadedmetadata', () => {
      this.#source = 'known';
      if (this.#waitingTime === undefined) return;
      this.player.currentTime(this.#waitingTime);
      this.#waitingTime = undefined;
    });
  }

  get src(): string {
    return this.player.currentSrc();
  }
  set src(src: string) {
    this.#begin({ src, type: settleType(this.#readType()) });
  }

  get currentTime(): number {
    return this.#waitingTime ?? (this.#isKnown() ? (this.player.currentTime() ?? 0) : 0);
  }
  set currentTime(seconds: number) {
    if (this.#isKnown()) this.player.currentTime(seconds);
    else this.#waitingTime = seconds;
  }

  get duration(): number {
    return (this.#isKnown() && this.player.duration()) || Number.NaN;
  }
  get paused(): boolean {
    return this.#source === 'asked' ? !this.#wish : this.#video.paused;
  }
  get ended(): boolean {
    return this.#isKnown() && this.#video.ended;
  }
  get error(): unknown {
    return this.#error;
  }

  get volume(): number {
    return this.#video.volume;
  }
  set volume(level: number) {
    this.player.volume(level);
  }
  get playbackRate(): number {
    return this.#video.playbackRate;
  }
  set playbackRate(rate: number) {
    this.player.playbackRate(rate);
  }
  get defaultPlaybackRate(): number {
    return this.#video.defaultPlaybackRate;
  }
  set defaultPlaybackRate(rate: number) {
    this.player.defaultPlaybackRate(rate);
  }

  async play(): Promise<void> {
    const wish = {};
    this.#wish = wish;
    // The framework would play what is still to come also when it was paused meanwhile.
    if (this.#source === 'asked') await new Promise((resolve) => this.player.one('loadstart', resolve));
    if (this.#wish === wish) await this.player.play();
  }
  pause(): void {
    this.#wish = undefined;
    this.player.pause();
  }
  load(): void {
    const time = this.currentTime;
    this.player.error(null);
    this.#begin(this.player.currentSource() as unknown as FilmSource);
    this.#waitingTime = time;
  }

  addEventListener(type: string, listener: (event: Event) => void, options?: AddEventListenerOptions): void {
    this.player.on(type, listener);
    // By then the player may have gone, and its listeners with it.
    options?.signal?.addEventListener('abort', () => {
      if (!this.player.isDisposed()) this.player.off(type, listener);
    });
  }

  /** The qualities of a stream, the best first, after the one that leaves the choice to it. */
  listRenditions(): Rendition[] {
    const sizes = this.#levels()
      .filter(({ height }) => height)
      .toSorted((a, b) => b.height! - a.height!)
      .map(({ width, height }) => ({ label: `${height}p`, resolutionInPixel: `${width}x${height}` }));
    const renditions = [...new Map(sizes.map((size) => [size.resolutionInPixel, size])).values()];
    return renditions.length > 1 ? [{ label: AUTO, resolutionInPixel: AUTO }, ...renditions] : [];
  }

  chooseRendition(resolutionInPixel: string): void {
    const list = this.#qualities();
    const levels = this.#levels();
    const isAuto = resolutionInPixel === AUTO;
    const chosen = levels.filter(({ width, height }) => isAuto || `${width}x${height}` === resolutionInPixel);
    const present = levels[list?.selectedIndex ?? -1];
    const next = chosen.find((level) => level === present) ?? chosen[0];
    if (!list || !next) return;

    const allow = (allowed: readonly (QualityLevel | undefined)[]) => {
      for (const level of levels) level.enabled = allowed.includes(level);
    };
    list.off('change', this.#settle);
    // The framework goes to the quality that was switched on last, a little later, and must not go by itself before.
    allow(next === present ? chosen : [present]);
    next.enabled = false;
    next.enabled = true;
    if (next === present) return;
    next.enabled = false;
    this.#settle = () => {
      allow(chosen);
      this.#loadAnew();
    };
    list.one('change', this.#settle);
  }

  /** Else the viewer would go on with what is loaded of the last quality, which may be a minute. */
  #loadAnew(): void {
    const { vhs } = this.player.tech(true) as unknown as { vhs: { playlists: { load: () => void } } };
    this.player.setTimeout(() => vhs.playlists.load(), 0);
    this.player.off('waiting', this.#goOn);
    this.player.one('waiting', this.#goOn);
  }

  /** A film that has run dry stands still for seconds, unless it is sent to where it is. */
  #goOn = (): void => {
    this.player.currentTime(this.currentTime);
  };

  listLanguages(): AudioLanguage[] {
    const tracks = [...this.#soundtracks()];
    if (tracks.length < 2) return [];
    return tracks.map(({ language, label }) => ({
      language: language || label,
      languageLabel: label || language,
    }));
  }

  readLanguage(): string | null {
    const track = [...this.#soundtracks()].find(({ enabled }) => enabled);
    return track ? track.language || track.label : null;
  }

  chooseLanguage(wanted: string): void {
    for (const track of this.#soundtracks()) {
      if ((track.language || track.label) === wanted) track.enabled = true;
    }
  }

  /** Takes element and wrapper out of the page. */
  dispose(): void {
    this.player.dispose();
  }

  /** Once every quality has failed, the framework asks for none before the film is moved. */
  #watchStream(): void {
    this.#isRefused = true;
    let tries = 0;
    this.#watching ??= this.player.setInterval(() => {
      const isWaiting = !this.#video.ended && this.#video.readyState < HTMLMediaElement.HAVE_FUTURE_DATA;
      if (!isWaiting) {
        tries = 0;
        // Else what was loaded before is played first.
        if (!this.#isRefused) this.#stopWatching();
      } else if (this.#isRefused) {
        this.#isRefused = false;
        tries += 1;
        if (tries <= RETRIES) {
          this.player.currentTime(this.currentTime);
          return;
        }
        this.#stopWatching();
        this.player.error(MediaError.MEDIA_ERR_NETWORK);
      }
    }, RETRY_DELAY);
  }

  #stopWatching(): void {
    if (this.#watching) this.player.clearInterval(this.#watching);
    this.#watching = undefined;
  }

  #begin(source: FilmSource): void {
    this.#stopWatching();
    this.#source = 'asked';
    this.#wish = undefined;
    this.#waitingTime = undefined;
    this.#error = null;
    this.player.src(source);
  }

  #isKnown(): boolean {
    return this.#source === 'known' && this.#video.readyState > 0;
  }

  #qualities(): QualityLevels | undefined {
    const player = this.player as unknown as { qualityLevels?: () => QualityLevels };
    return player.qualityLevels?.();
  }

  #levels(): QualityLevel[] {
    return Array.from(this.#qualities() ?? []);
  }

  #soundtracks(): { language: string; label: string; enabled: boolean }[] {
    return Array.from(this.player.audioTracks() as unknown as ArrayLike<never>);
  }
}

/** The browser knows files by what is in them; the framework refuses those whose type it has never heard of. */
function settleType(type: string): string {
  return /mpegurl|dash/i.test(type) ? type : 'video/mp4';
}
