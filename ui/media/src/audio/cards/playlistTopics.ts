import type { ContentItem } from '@velmora/framework/content';

/** Asks the playlist player to play or pause an item. */
export interface PlaylistItemPayload {
  id: string | number | null;
  title?: string | null;
  displayTitle?: ContentItem[] | null;
  src?: string | string[];
  /** The item's files, when one of several is asked for. */
  originalAudioSrc?: string[];
  currentSrcIndex?: number | null;
  /** Milliseconds. */
  duration?: number | null;
  parentId?: string | null;
  chapterId?: string | null;
  audioIndex?: number | string;
  isPlaying: boolean;
  /** Seconds. */
  startTime?: number;
  /** The page's own audio asks, which needs no card. */
  isPage?: boolean;
}

/** What the playlist player does now. */
export interface PlaylistStatusPayload extends Omit<PlaylistItemPayload, 'originalAudioSrc' | 'isPage'> {
  currentTime: number;
}

declare global {
  interface BusTopics {
    'PLAYLIST-PLAYPAUSE': [item: PlaylistItemPayload];
    'PLAYLIST-PLAYPAUSE-UPDATE': [status: PlaylistStatusPayload];
    'PLAYLIST-PLAYPEND': [item: { id: PlaylistItemPayload['id'] }];
    'PLAYLIST-PLAYERCLOSE': [item: { id: PlaylistItemPayload['id']; isPlaying: boolean }];
    'PLAYLIST-PLAYEROPEN': [status: PlaylistStatusPayload];
    'PLAYLIST-UPDATETIME': [seconds: number, id: PlaylistItemPayload['id']];
  }
}
