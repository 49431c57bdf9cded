import type { CSSProperties } from 'react';

import type { MediaItem } from '../../core/links/mediaItem.ts';
import type { FilmMoment } from '../../video/core/filmMoment.ts';
import type { VideoPlayerProps } from '../../video/core/videoPlayerProps.ts';
import type { PlaybackEvent } from '../../video/core/videoRecords.ts';
import type { PreferenceStore } from './preferenceStore.ts';

type PlayerProps = Omit<
  VideoPlayerProps,
  'url' | 'title' | 'skin' | 'getRef' | 'onClose' | 'playCbk' | 'videojs' | 'preferenceStore' | 'onFullScreen'
>;

/** What hosts say to the card of a film. All else of the player's own goes to it unchanged. */
export interface FilmCardProps extends PlayerProps {
  /** Nothing to show yet while it is false or has no address. */
  data?: MediaItem | false;
  locale?: string;
  /** "Drisk" is the look of study films; all else is that of films in books. */
  skin?: string;
  /** In the page where the card stands, unless it is false: then behind a picture that opens the full view. */
  embeddedMode?: boolean;
  /** The full view is open from the start; the host takes the card away when it closes. */
  standAloneMode?: boolean;
  /** An element of the host's that opens and closes the full view. */
  node?: HTMLElement | null;
  /** Fills the element around it, whatever its height is. */
  fitToParent?: boolean;
  /** Stacking order of a film in the page. */
  zIndexReset?: number | string | false;
  preferredStyles?: CSSProperties | boolean | null;
  inheritFontFamilyFromParent?: boolean;
  h5p?: boolean;
  enableNonRoundedCorners?: boolean;
  classNames?: { embeddedContainer?: string };
  /** Replay, the style of captions and their place below the film, all at once. */
  enableTolskFeatures?: boolean;
  /** The mini player is a card of its own, which lives on when this one goes. */
  decoupleMiniPlayer?: boolean;
  /** This is that card. */
  miniPlayerOnly?: boolean;
  /** By which the film finds the way back to its card. */
  recordAddress?: string;
  /** Pixels that the mini player keeps free below it. */
  bottomOffsetMiniPlayer?: number | false;
  updateLocale?: (code: string) => void;
  preferenceStore?: PreferenceStore;
  getRef?: (card?: FilmCard) => void;
  playCbk?: (event: PlaybackEvent | 'ready', player: unknown, times: FilmTimes) => void;
  onClose?: () => void;
}

export interface FilmTimes {
  currentTime?: number;
  totalTime?: number;
}

/** What hosts can do with a card. Nothing happens while its player isn't there. */
export interface FilmCard {
  play(): void;
  pause(): void;
  stop(): void;
  seekTo(seconds: number): void;
  /** False without a player. */
  getCurrentTime(): number | false;
  /** Sets the volume where a number from 0 to 1 is given; answers what it is. */
  volume(level?: unknown): number | null | undefined;
  mute(): void;
  unmute(): void;
  isFullScreenOpen(): boolean;
  handleFullScreen(markers?: unknown, done?: unknown, skipClose?: boolean): void;
  scrollToViewPort(): void;
}

/** What a card asks of its player, be it ours or that of the video site. */
export interface CardPlayback {
  play(): void;
  pause(): void;
  stop(): void;
  seekTo(seconds: number): void;
  getCurrentTime(): number | false;
  getDuration(): number;
  getVolume(): number | null;
  setVolume(level: number | string): void;
  mute(): void;
  unmute(): void;
  dispatchEvent(action: string): void;
  /** Only players that can move have moments. */
  readMoment?(): FilmMoment;
  takeUp?(moment: FilmMoment): void;
}
