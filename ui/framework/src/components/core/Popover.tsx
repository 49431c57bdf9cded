import type { CSSProperties, MouseEvent, ReactElement } from 'react';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

/** From the anchor's corner at the start of the line to the panel's. */
const OFFSET = { top: -2, start: 148 };

export interface PopoverProps {
  /** Id of the anchor element. */
  id: string;
  children: ReactElement;
  hidePopup?: (event: MouseEvent | KeyboardEvent) => void;
}

export function Popover({ id, children, hidePopup }: PopoverProps) {
  const layer = useRef<HTMLDivElement>(null);
  const [place, setPlace] = useState<Place>();

  // After every rendering, for the anchor may have moved with it, or come with it. An unchanged place ends it.
  // oxlint-disable-next-line react/exhaustive-deps
  useLayoutEffect(() => {
    const found = findPlace(document.getElementById(id), layer.current);
    setPlace((before) => (before?.top === found?.top && before?.start === found?.start ? before : found));
  });

  const closeOnEscape = useEffectEvent((event: KeyboardEvent) => {
    if (event.key === 'Escape' && place) hidePopup?.(event);
  });
  useEffect(() => {
    const listeners = new AbortController();
    document.addEventListener('keydown', closeOnEscape, listeners);
    return () => listeners.abort();
  }, []);

  if (!place) return null;
  const style = { '--popover-top': `${place.top}px`, '--popover-start': `${place.start}px` } as CSSProperties;
  return (
    <div ref={layer} className="popup-overlay" role="presentation" onClick={hidePopup}>
      <div className="popover-container" style={style}>
        {children}
      </div>
    </div>
  );
}

interface Place {
  top: number;
  start: number;
}

/**
 * Measured from the layer, so that the panel scrolls along with its anchor. The layer comes with the first
 * place found, which the next rendering then corrects before anything is painted.
 */
function findPlace(anchor: HTMLElement | null, layer: HTMLElement | null): Place | undefined {
  if (!anchor) return undefined;
  const from = anchor.getBoundingClientRect();
  const within = layer?.getBoundingClientRect() ?? new DOMRect();
  const isRightToLeft = getComputedStyle(anchor).direction === 'rtl';
  return {
    top: from.top - within.top + OFFSET.top,
    start: (isRightToLeft ? within.right - from.right : from.left - within.left) + OFFSET.start,
  };
}
