import type { ComponentType, ReactNode } from 'react';

import type { MediaItem } from '../../core/links/mediaItem.ts';
import type { VideoHostCallbacks } from '../../video/core/videoPlayerProps.ts';
import type { CardPlayback, FilmCardProps } from './cardProps.ts';

/** What a card hands to its player: all that its host said, and what the card itself knows. */
export interface CardPlayerProps
  extends
    Omit<FilmCardProps, 'data' | 'getRef' | 'skin' | 'onClose'>,
    Pick<VideoHostCallbacks, 'onFullScreen' | 'onClose'> {
  data: MediaItem;
  /** Drawn in the player's header, such as the tabs of a gallery. */
  children?: ReactNode;
  getRef: (playback?: CardPlayback) => void;
}

/** The player of a card, and what follows from it. */
export interface CardPlayer {
  /** Draws the player of a record. */
  Player: ComponentType<CardPlayerProps>;
  /** The streaming player's look. */
  skin?: 'skin0' | 'skin1';
  /** The small copy has no room for more than the most needed controls. */
  hasEssentialMiniPlayer?: boolean;
  /** Whether the full view is the browser's own unless the host says otherwise. */
  enableNativeFullScreen: boolean;
  /** Whether hosts hear `onClose` also when the browser leaves full screen by itself. */
  tellsOfLeaving: boolean;
  /** Nothing is drawn before there is a film; else its place waits for it. */
  isNothingWithoutFilm?: boolean;
}

/** The host's properties, with defaults for those that it leaves out or sets to null. */
export function fillGaps<Props extends object>(props: Props, defaults: Partial<Props>): Props {
  const gaps = Object.entries(defaults).filter(([name]) => (props[name as keyof Props] ?? null) === null);
  return { ...props, ...Object.fromEntries(gaps) };
}
