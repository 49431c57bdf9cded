import type { FilmMoment } from './filmMoment.ts';
import type { VolumeOperations } from './videoRecords.ts';

/** One film that plays, as hosts drive it: they get it through `getRef`. */
export interface VideoPlayback extends VolumeOperations {
  play(): void;
  pause(): void;
  pauseForceFully(): void;
  pauseForceFullyForMiniPlayer(): void;
  /** Pauses, and goes back to the start. */
  stop(): void;
  /** In the film's time, whatever its clip is. */
  getCurrentTime(): number;
  /** Of a clip its own length; 0 until it is known. */
  getDuration(): number;
  seekTo(seconds: number): void;
  /** A film moves from one player to another by its moment. */
  readMoment(): FilmMoment;
  takeUp(moment: FilmMoment): void;
  /** Reports an action as the film's own. */
  dispatchEvent(action: string): void;
}
