import { useCallback } from 'react';

import { getItemWidth } from '../../foundation/utilities/hosts.ts';

/** The width of one card; the document has that of the carousel that was measured last. */
const CARD_WIDTH = '--assetsContainer-width';

/** Keeps the cards in an element as wide as its room for them says. */
export function useCardWidth(): (element: HTMLElement | null) => (() => void) | undefined {
  return useCallback((element) => {
    if (!element) return undefined;
    const write = (width: number) => {
      const wanted = getItemWidth(width);
      for (const { style } of [document.documentElement, element]) {
        if (style.getPropertyValue(CARD_WIDTH) !== wanted) style.setProperty(CARD_WIDTH, wanted);
      }
    };
    let frame = 0;
    const observer = new ResizeObserver(([entry]) => {
      cancelAnimationFrame(frame);
      frame = requestAnimationFrame(() => write(entry!.contentRect.width));
    });
    write(element.getBoundingClientRect().width);
    observer.observe(element);
    return () => {
      cancelAnimationFrame(frame);
      observer.disconnect();
    };
  }, []);
}
