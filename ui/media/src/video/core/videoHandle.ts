import type { FilmParts } from './createFilm.ts';
import type { VideoPlayback } from './videoPlayback.ts';

/** What hosts get of a film. */
export function createHandle({ film, cast }: FilmParts): VideoPlayback {
  const control = () => film.elements.volumeControl;
  return {
    play() {
      if (!film.state.showProgress) film.play();
    },
    pause: film.pause,
    pauseForceFully: film.pause,
    pauseForceFullyForMiniPlayer: film.pause,
    stop() {
      film.pause();
      film.seek(0);
    },
    getCurrentTime: film.getCurrentTime,
    getVolume: () => control()?.getVolume() ?? null,
    setVolume(level) {
      if (!Number.isNaN(Number.parseFloat(String(level)))) control()?.setVolume(level);
    },
    mute() {
      control()?.mute();
      cast.getReceiver()?.mute();
    },
    unmute() {
      control()?.unmute();
      cast.getReceiver()?.unMute();
    },
  };
}
