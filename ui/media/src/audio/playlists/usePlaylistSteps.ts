import { type RefObject, useEffect, useEffectEvent } from 'react';

import { useTimer } from '../../controls/useTimer.ts';
import type { PlayerViewProps } from '../container/AudioContainer.tsx';
import type { PlaylistNode } from '../container/playlist.ts';

type Player = Pick<
  PlayerViewProps,
  'media' | 'playNextAudio' | 'playPreviousAudio' | 'getNextPlaylistItemNode' | 'getPrevPlaylistItemNode'
>;

/** Walks a playlist by buttons and by itself, and keeps the current row in sight. */
export function usePlaylistSteps(
  player: Player,
  items: RefObject<HTMLElement | null>,
  getRowId: (node: PlaylistNode) => string | undefined,
) {
  const { media } = player;
  const later = useTimer();
  const reveal = (node?: PlaylistNode) => {
    // The list marks its new item first.
    if (node) later.start(0, () => revealRow(items.current, getRowId(node)));
  };
  const playNext = (isAsked: boolean) => {
    const next = player.getNextPlaylistItemNode();
    player.playNextAudio(isAsked);
    reveal(next);
  };
  const playPrevious = () => {
    const previous = player.getPrevPlaylistItemNode();
    player.playPreviousAudio();
    reveal(previous);
  };

  const goOn = useEffectEvent(() => playNext(false));
  useEffect(() => {
    const next = () => goOn();
    media.addEventListener('ended', next);
    return () => media.removeEventListener('ended', next);
  }, [media]);
  return { playNext, playPrevious };
}

/** How far a list must scroll until a row stands at its top. */
export function measureRow(list: Element, id: string | undefined): number {
  const row = findRow(list, id);
  return row ? row.getBoundingClientRect().top - list.getBoundingClientRect().top : 0;
}

/** Scrolls the list alone, never the page around it. */
function revealRow(list: Element | null, id: string | undefined): void {
  const row = list && findRow(list, id)?.getBoundingClientRect();
  if (!row) return;
  const view = list.getBoundingClientRect();
  list.scrollBy(0, Math.min(row.top - view.top, 0) + Math.max(row.bottom - view.bottom, 0));
}

function findRow(list: Element, id: string | undefined): Element | null {
  return id ? list.querySelector(`[data-id="${CSS.escape(id)}"]`) : null;
}
