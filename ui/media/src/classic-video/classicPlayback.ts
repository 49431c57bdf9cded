import type { AudioDescription, Rendition } from '../controls/settings/filmVersions.ts';
import { toClipTime, toMediaTime } from '../controls/timeline/clip.ts';
import type { FilmParts } from '../video/core/createFilm.ts';
import { createHandle } from '../video/core/videoHandle.ts';
import type { VideoPlayback } from '../video/core/videoPlayback.ts';
import type { PlaybackEvent } from '../video/core/videoRecords.ts';

/**
 * The classic player, as hosts drive it. Those that show a film in two players carry speed, quality and description
 * from one to the other.
 */
export interface ClassicPlayback extends VideoPlayback {
  replay(): void;
  isPlaying(): boolean;
  /** Counted from the clip's start, as for `seekTo`. */
  getCurrentTime(): number;
  seekTo(seconds: number): void;
  /** In the film's own time, as for `jumpTo`. */
  getRawCurrentTime(): number;
  jumpTo(seconds: number): void;
  getPlayBackRate(): number;
  setPlayBackRate(rate: number): void;
  /** The key of the plain film's captions, or "none"; another player begins with it as its `closedCaption`. */
  getClosedCaption(): string;
  getResolutionSettings(): Rendition | null;
  setResolutionSettings(rendition: Rendition | null): void;
  /** Whether a description is heard, which the other player has to load too. */
  isAudioDescUpdateNeeded(): boolean;
  getAudioDescSelectedVideoUrl(): string;
  getAudioDescSelectedAudioDesc(): AudioDescription | null;
  updateAudioDescVideoUrl(
    url: string,
    seconds: number,
    description: AudioDescription | null,
    onDone?: () => void,
  ): void;
  handleQuizClose(): void;
  dispatchEvent(action: string, fields?: Record<string, unknown>): void;
  invokeEventCallback(event: PlaybackEvent): void;
}

export function createClassicPlayback(parts: FilmParts): ClassicPlayback {
  const { film } = parts;
  const { operations } = film;
  return {
    ...createHandle(parts),
    replay: () => operations.handleReplay(),
    isPlaying: () => film.state.isPlaying,
    getCurrentTime: () => toClipTime(film.getCurrentTime(), film.state),
    seekTo: (seconds) => film.seek(toMediaTime(seconds, film.state)),
    getRawCurrentTime: film.getCurrentTime,
    jumpTo: (seconds) => film.seek(seconds),
    getPlayBackRate: () => film.state.currentPlaybackRate,
    setPlayBackRate: (rate) => film.setRate(rate),
    getClosedCaption: () => film.state.showCaption,
    getResolutionSettings: () => film.state.currentResolutionSelected,
    setResolutionSettings(rendition) {
      const isNew = rendition && rendition.label !== film.state.currentResolutionSelected?.label;
      if (isNew) operations.chooseRendition(rendition);
    },
    isAudioDescUpdateNeeded: () => operations.isAudioDescSelected(),
    getAudioDescSelectedVideoUrl: () => film.source.src,
    getAudioDescSelectedAudioDesc: () => film.state.selectedAudioDescObj,
    updateAudioDescVideoUrl(url, seconds, description, onDone) {
      if (description) operations.handleAudioDescs(url, description);
      film.seek(seconds);
      const { video } = film.element ?? {};
      if (!video || video.readyState > 0) onDone?.();
      else video.addEventListener('loadedmetadata', () => onDone?.(), { once: true });
    },
    handleQuizClose: () => operations.handleQuizClose(),
    dispatchEvent: (...report) => operations.dispatchEvent(...report),
    invokeEventCallback: film.invokeEventCallback,
  };
}
