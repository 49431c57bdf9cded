import {
  type RefObject,
  useCallback,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';

import { isMac } from './accelerator.ts';
import type { MenuPlace } from './menuKeys.ts';

/** Keeps the focus on the place in the menus, and gives it back to where it was when they are left. */
export function useMenuFocus(bar: RefObject<HTMLElement | null>) {
  const [place, setPlace] = useState<MenuPlace>();
  const before = useRef<Element>(null);

  const go = (next: MenuPlace) => {
    if (!place) before.current = document.activeElement;
    setPlace(next);
  };

  const leave = useCallback(() => {
    setPlace(undefined);
    if (!bar.current?.contains(document.activeElement)) return;
    const target = before.current;
    if (target instanceof HTMLElement && target !== document.body) target.focus({ preventScroll: true });
    else (document.activeElement as HTMLElement).blur();
  }, [bar]);

  useLayoutEffect(() => {
    if (!place) return;
    const menu = bar.current?.children[place.menu];
    const selector = place.item === undefined ? 'button' : `[data-position="${place.item}"]`;
    menu?.querySelector<HTMLElement>(selector)?.focus({ preventScroll: true });
  }, [bar, place]);

  const toggle = useEffectEvent(() => {
    // Under an open dialog the menus are out of reach.
    if (bar.current?.closest('[aria-hidden="true"]')) return;
    if (place) leave();
    else go({ menu: 0, isOpen: false });
  });
  const leaveFromOutside = useEffectEvent((event: Event) => {
    if (place && !bar.current?.contains(event.target as Node)) leave();
  });

  useEffect(() => {
    const listeners = new AbortController();
    const options = { capture: true, signal: listeners.signal };
    const listen = (target: Window) => {
      let isAltAlone = false;
      const handleKeyDown = (event: KeyboardEvent) => {
        isAltAlone = event.key === 'Alt' && !event.ctrlKey && !event.shiftKey && !isMac;
        if (event.key !== 'F10' || event.shiftKey || event.ctrlKey || event.altKey) return;
        event.preventDefault();
        toggle();
      };
      const handleKeyUp = (event: KeyboardEvent) => {
        if (event.key !== 'Alt' || !isAltAlone) return;
        event.preventDefault();
        toggle();
      };
      const handlePointer = (event: PointerEvent) => {
        isAltAlone = false;
        leaveFromOutside(event);
      };
      target.addEventListener('keydown', handleKeyDown, options);
      target.addEventListener('keyup', handleKeyUp, options);
      target.addEventListener('pointerdown', handlePointer, options);
    };
    listen(window);
    // What happens in a book's page stays in its frame.
    const listenInFrame = ({ target }: Event) => {
      const isOurs = target instanceof HTMLIFrameElement && target.contentDocument;
      if (isOurs && target.contentWindow) listen(target.contentWindow);
    };
    document.addEventListener('load', listenInFrame, options);
    // Another window has taken the focus.
    window.addEventListener('blur', (event) => event.target === window && setPlace(undefined), options);
    return () => listeners.abort();
  }, []);

  return { place, go, leave };
}
