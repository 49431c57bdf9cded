import type { VolumeOperations } from './videoRecords.ts';

/** One film that plays, as hosts drive it: they get it through `getRef`. */
export interface VideoPlayback extends VolumeOperations {
  play(): void;
  pause(): void;
  pauseForceFully(): void;
  pauseForceFullyForMiniPlayer(): void;
  /** Back at the start. */
  stop(): void;
  /** In the film's time, whatever its clip is. */
  getCurrentTime(): number;
}
