import type { CardPlayback } from '../card/cardProps.ts';
import type { SiteFilm } from './siteFilm.ts';
import type { SiteState } from './sitePlayer.ts';

/** A film of the video site, as hosts drive it. */
export interface SitePlayback extends CardPlayback {
  getPlayerState(): SiteState;
  checkIsPlaying(): boolean;
  checkIsWaiting(): boolean;
  checkIsReadyToPlay(): boolean;
}

interface SiteOperations {
  play: () => void;
  report: (action: string) => void;
}

export function createSitePlayback(film: SiteFilm, { play, report }: SiteOperations): SitePlayback {
  const readState = () => film.site?.state ?? '';
  return {
    play,
    pause: film.pause,
    stop() {
      film.pause();
      film.seekTo(0);
    },
    seekTo: film.seekTo,
    getCurrentTime: () => film.site?.facts.currentTime ?? false,
    getDuration: () => film.site?.facts.duration ?? 0,
    getVolume() {
      const volume = film.site?.facts.volume;
      return volume === undefined ? null : Math.max(0, volume) / 100;
    },
    setVolume(level) {
      const volume = Number.parseFloat(String(level));
      if (volume >= 0 && volume <= 1) film.site?.setVolume(100 * volume);
    },
    mute() {
      if (!film.site?.facts.muted) film.site?.mute();
    },
    unmute() {
      if (film.site?.facts.muted) film.site.unMute();
    },
    dispatchEvent: report,
    getPlayerState: readState,
    checkIsPlaying: () => readState() === 'playing',
    checkIsWaiting: () => readState() === 'buffering',
    checkIsReadyToPlay: () => readState() === 'video cued',
  };
}
