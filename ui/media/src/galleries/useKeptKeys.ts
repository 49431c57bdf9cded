import { type FocusEvent, useLayoutEffect, useRef } from 'react';

import { focusPlayer } from '../previews/card/focusPlayer.ts';

/**
 * Keeps the keys at the film that is shown. What they stood on goes when a film starts, and with each film that gives
 * way to the next; a dialog would lead them to its way out.
 */
export function useKeptKeys(index: number, isPlaying: boolean) {
  const stage = useRef<HTMLDivElement>(null);
  const focused = useRef<Element | null>(null);
  useLayoutEffect(() => {
    const { current: held } = focused;
    if (!held || !stage.current || (held.isConnected && !held.closest('.fade-exit'))) return;
    focused.current = null;
    const { ownerDocument: page } = stage.current;
    const { activeElement, body } = page;
    if (!page.hasFocus() || (activeElement && ![body, held].includes(activeElement))) return;
    const start = stage.current.querySelector<HTMLElement>('.play-replay-icon-overlay button');
    if (start) start.focus({ preventScroll: true });
    else focusPlayer(stage.current.querySelector('.video-gallery-wrapper:not(.fade-exit)'));
  }, [index, isPlaying]);
  return {
    ref: stage,
    onFocus: ({ target }: FocusEvent) => {
      focused.current = target;
    },
    onBlur: ({ target, relatedTarget }: FocusEvent) => {
      // An element that goes is blurred, too.
      if (relatedTarget && focused.current === target) focused.current = null;
    },
  };
}
