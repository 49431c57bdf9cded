import { useEffect, useRef, useState } from 'react';

import type { VideoPlayer } from '../player/FilmWatch.ts';
import type { PlaybackCallbacks } from '../player/usePlayerReports.ts';
import type { VantrelsVideoCardProps } from './VantrelsVideoCard.tsx';

/** In seconds. */
const PREVIEW_LENGTH = 9;
const PROMOTED_VOLUME = 0.5;

/** Where a card's film plays: nowhere, in the card, or in a window of its own. There is one player at a time. */
export function useCardPlayer(props: VantrelsVideoCardProps) {
  const { config = {}, videoCallbacks = {}, onPopoutStateChange, onCardHover } = props;
  const [isOpen, setOpen] = useState(false);
  const [isPoppedOut, setPoppedOut] = useState(false);
  const [isHovered, setHovered] = useState(false);
  const [isPromoted, setPromoted] = useState(false);
  const held = useRef<VideoPlayer>(undefined);
  const card = useRef<HTMLDivElement>(null);
  const popOutWindow = useRef<HTMLDivElement>(null);
  /** What had the keys is gone: they go to what has come in its place. */
  const heir = useRef<typeof card>(undefined);

  const isOut = isOpen && isPoppedOut;
  const isPreview = isHovered && !isOpen && !isPromoted;
  useEffect(() => {
    heir.current?.current?.focus();
    heir.current = undefined;
  }, [isOpen, isOut]);

  const callbacks: PlaybackCallbacks = {
    getVideoPlayerRef(player) {
      held.current = player;
      videoCallbacks.getVideoPlayerRef?.(player);
    },
    onPlayTick(second) {
      if (isPreview && second >= PREVIEW_LENGTH) held.current?.seekTo?.(0);
      videoCallbacks.onPlayTick?.(second);
    },
    onPlayStart() {
      if (isPreview) held.current?.volume?.(0);
      leadKeysOn(card.current, popOutWindow.current);
      videoCallbacks.onPlayStart?.();
    },
  };
  return {
    isOpen,
    isOut,
    isPreview,
    isShown: !isOut && (isOpen || isPreview || isPromoted),
    callbacks,
    card,
    popOutWindow,
    open: () => {
      heir.current = card;
      setOpen(true);
    },
    startPreview: () => {
      if (config.enableHoverPreview && !isOpen && !isPromoted) setHovered(true);
      onCardHover?.();
    },
    endPreview: () => setHovered(false),
    promotePreview: () => {
      setHovered(false);
      setPromoted(true);
      setOpen(true);
      const player = held.current;
      player?.volume?.(PROMOTED_VOLUME);
      player?.seekTo?.(0);
      player?.play?.();
    },
    popOut: () => {
      heir.current = popOutWindow;
      setPoppedOut(true);
      onPopoutStateChange?.(true);
    },
    close: () => {
      const dialog = popOutWindow.current?.closest('[role="dialog"]');
      if (dialog?.contains(document.activeElement)) heir.current = card;
      setOpen(false);
      setPoppedOut(false);
      onPopoutStateChange?.(false);
    },
  };
}

/** Keys that wait in the place of a film go to its player, where they stop it again. */
function leadKeysOn(...places: (Element | null)[]): void {
  const place = places.find((one) => one && one === document.activeElement);
  place?.querySelector<HTMLElement>('.video-player-wrapper-v3')?.focus({ preventScroll: true });
}
