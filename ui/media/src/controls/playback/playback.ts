import type { ReportAction } from '../analytics.ts';
import type { Clip } from '../timeline/clip.ts';

/**
 * What is played: a media element, or a player framework's player behind the same names. Its events may come
 * from the element inside that player.
 */
export interface PlaybackMedium extends Pick<
  HTMLMediaElement,
  'paused' | 'ended' | 'duration' | 'currentTime' | 'defaultPlaybackRate' | 'playbackRate' | 'volume'
> {
  /** Set for each new source. */
  src: string;
  readonly error: unknown;
  play(): Promise<void>;
  pause(): void;
  /** Tries the source again. */
  load(): void;
  addEventListener(type: string, listener: (event: Event) => void, options?: AddEventListenerOptions): void;
}

/** What one kind of player says and does in its own way. It is asked anew each time. */
export interface PlaybackOwner {
  /** The stretch that is played; without it all of the medium. */
  readClip?(): Clip;
  /** The volume that the listener has chosen by now; false while there is none. */
  readVolume?(): number | false;
  /** Whether other media play on beside it. */
  playsAlong?(): boolean;
  /** Gets "Play", "Pause" and "End"; the player's controls report through the same function. */
  report: ReportAction;

  onPlay?(): void;
  /** Also called when the medium stops at its end, and before another source takes its place. */
  onPause?(): void;
  /** The length is known, and the medium stands at its clip's start. */
  onLoaded?(): void;
  onTimeUpdate?(): void;
  /** Goes on with what follows, such as the next file; then nothing has ended. */
  goOn?(): boolean;
  /** The medium or its clip was played to the end; it may be played again from here. */
  onEnd?(): void;
  /** In place of the notice that a medium can't be played; also for one that nobody has started. */
  onFail?(): void;
}

/** What every player does with its medium, whatever it looks like. Times are the medium's, in seconds. */
export interface Playback {
  readonly medium: PlaybackMedium;
  /** From here on it follows its medium. Returns what lets go of it: it is silent, and others may play. */
  connect(): () => void;
  /** Makes an address the source, unless it is that already, and plays it if wanted. Says whether it is new. */
  load(address: string, isPlayed?: boolean): boolean;
  /** Plays on; from the clip's start where the medium stands outside of its clip. */
  play(): void;
  pause(): void;
  /** Goes to a time, or to the nearest one in the clip. */
  seek(time: number): void;
  /** The rate also holds for the sources that follow. */
  setRate(rate: number): void;
  /** Ends it where it stands, as a clip's end does. */
  end(): void;
}
