import type { FilmParts } from './createFilm.ts';
import { readMoment, takeUpMoment } from './filmMoment.ts';
import type { VideoPlayback } from './videoPlayback.ts';

/** What hosts get of a film. */
export function createHandle(parts: FilmParts): VideoPlayback {
  const { film, cast } = parts;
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
    getDuration: film.getDuration,
    seekTo: (seconds) => film.seek(seconds),
    readMoment: () => readMoment(parts),
    takeUp: (moment) => takeUpMoment(parts, moment),
    dispatchEvent: (action) => film.operations.dispatchEvent(action),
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
