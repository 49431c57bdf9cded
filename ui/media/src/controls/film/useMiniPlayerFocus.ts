import { type RefObject, useEffect } from 'react';

const FOCUS_DELAY = 100;

/**
 * Keeps the keys in the mini player when its button changes with the play state, and lets Tab lead from its seek bar
 * to that button and back. `exit` is a button of the same player.
 */
export function useMiniPlayerFocus(exit: RefObject<HTMLElement | null>, playing?: boolean): void {
  useEffect(() => {
    const player = exit.current?.closest<HTMLElement>('.video-player-wrapper-v3');
    if (!player) return undefined;
    const findAction = () =>
      player.querySelector<HTMLElement>(
        '.mini-player-play-replay-icon-overlay button, .video-player-pause-btn',
      );
    const findBar = () => player.querySelector<HTMLElement>('.custom-progress-bar.mini-player');

    const timer = setTimeout(() => {
      const { activeElement, body } = player.ownerDocument;
      // Who reads or writes elsewhere goes on there.
      if (activeElement === body || player.contains(activeElement)) findAction()?.focus();
    }, FOCUS_DELAY);
    const lead = (event: KeyboardEvent) => {
      if (event.key !== 'Tab') return;
      const [from, to] = event.shiftKey ? [findAction(), findBar()] : [findBar(), findAction()];
      if (!from || !to || event.target !== from) return;
      event.preventDefault();
      event.stopPropagation();
      to.focus();
    };
    player.addEventListener('keydown', lead);
    return () => {
      clearTimeout(timer);
      player.removeEventListener('keydown', lead);
    };
  }, [exit, playing]);
}
