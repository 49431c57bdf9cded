import { WidgetRegistry } from '@velmora/framework/media';
import { Utilities } from '@velmora/framework/utilities';
import { useEffect, useEffectEvent, useState } from 'react';

import type { BarMarker } from '../../controls/seekBar/ProgressBarController.tsx';
import type { FilmPair } from '../miniPlayer/filmPair.ts';
import type { CardPlayer } from './cardPlayer.ts';
import type { FilmCardProps } from './cardProps.ts';

/** How far the film of a closed card was watched, in seconds. */
export interface WatchedPart {
  currentTime: number;
  duration: number;
  markers: readonly BarMarker[];
}

/** The full view of a card: in the page the player grows into it, else it is there for nothing but this. */
export function useFullView(card: FilmCardProps, player: CardPlayer, films: FilmPair) {
  const { embeddedMode, standAloneMode = false, node } = card;
  const isModal = !embeddedMode;
  const [isOpen, setIsOpen] = useState(standAloneMode);
  const [watched, setWatched] = useState<WatchedPart>();

  const change = (willOpen: boolean, markers?: readonly BarMarker[]) => {
    if (isModal) {
      // Whatever plays: also this film, which nobody sees any more.
      WidgetRegistry.registerWidget();
      if (!willOpen) films.main?.pause();
    }
    const { main } = films;
    const { seconds = main?.getCurrentTime() || 0, startTime = 0 } = main?.readMoment?.() ?? {};
    const duration = main?.getDuration() ?? 0;
    setWatched(
      (known) =>
        main && {
          // All else counts from the start of the clip.
          currentTime: Math.max(0, seconds - startTime),
          duration,
          markers: markers ? cutToClip(markers, startTime, duration) : (known?.markers ?? []),
        },
    );
    setIsOpen(willOpen);
  };
  const tellClosed = () => {
    if (isModal || standAloneMode) card.onClose?.();
  };
  const toggle = (markers?: unknown, done?: unknown, skipClose = false) => {
    change(!isOpen, Array.isArray(markers) ? markers : []);
    if (isOpen && !skipClose) tellClosed();
    // Once all has its new place.
    if (typeof done === 'function') setTimeout(done, 1);
  };

  const answerNode = useEffectEvent(() => toggle());
  useEffect(() => Utilities.attachHandler(node, () => answerNode()), [node]);

  return {
    isOpen,
    watched,
    handleFullScreen: toggle,
    /** The browser has left full screen by itself, or the page is turned. */
    leave: () => {
      change(false);
      if (player.tellsOfLeaving) tellClosed();
    },
  };
}

function cutToClip(markers: readonly BarMarker[], start: number, duration: number): BarMarker[] {
  return markers
    .map((marker) => ({ ...marker, time: marker.time - start }))
    .filter(({ time }) => time >= 0 && time < duration);
}
