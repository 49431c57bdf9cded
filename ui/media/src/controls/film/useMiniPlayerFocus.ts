import { type RefObject, useEffect, useRef } from 'react';

const FOCUS_DELAY = 100;
const PLAYER = '.video-player-wrapper-v3';

/**
 * Keeps the keys in the mini player when its button changes with the play state, and lets Tab lead from its seek bar
 * to that button and back. `exit` is a button of the same player.
 */
export function useMiniPlayerFocus(exit: RefObject<HTMLElement | null>, playing?: boolean): void {
  const hadKeysLast = useRef(true);
  useEffect(() => {
    const player = exit.current?.closest(PLAYER);
    const listeners = new AbortController();
    const follow = ({ target }: FocusEvent) => {
      hadKeysLast.current = player?.contains(target as Node) ?? false;
    };
    player?.ownerDocument.addEventListener('focusin', follow, listeners);
    return () => listeners.abort();
  }, [exit]);
  useEffect(() => {
    const player = exit.current?.closest<HTMLElement>(PLAYER);
    if (!player) return undefined;
    const findAction = () =>
      player.querySelector<HTMLElement>(
        '.mini-player-play-replay-icon-overlay button, .video-player-pause-btn',
      );
    const findBar = () => player.querySelector<HTMLElement>('.custom-progress-bar.mini-player');

    const before = player.ownerDocument.activeElement;
    const timer = setTimeout(() => {
      const { activeElement, body } = player.ownerDocument;
      // Who reads, writes or listens elsewhere, or has chosen another button meanwhile, goes on there.
      const isLost = activeElement === body && hadKeysLast.current;
      if (isLost || (activeElement === before && player.contains(before))) findAction()?.focus();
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
