import { type KeyboardEvent, type ReactNode, useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';

/** What moves through a book when it is pressed elsewhere. */
const PAGE_KEYS = new Set([
  'ArrowLeft',
  'ArrowRight',
  'ArrowUp',
  'ArrowDown',
  'PageUp',
  'PageDown',
  'Home',
  'End',
  ' ',
]);

interface BookMediumProps {
  place: HTMLElement;
  kind?: 'audio' | 'video';
  children: ReactNode;
}

/** Stands in place of an element's own content, which comes back when the player goes. */
export function BookMedium({ place, kind, children }: BookMediumProps) {
  const [box] = useState(() => place.ownerDocument.createElement('div'));
  // Players ask for the attribute, and books may write from right to left by their styles alone.
  const [direction] = useState(() => getComputedStyle(place).direction);
  useLayoutEffect(() => {
    const content = [...place.childNodes];
    place.replaceChildren(box);
    return () => place.replaceChildren(...content);
  }, [place, box]);

  return createPortal(
    <div
      role="presentation"
      dir={direction}
      className={['velmora-component', kind].filter(Boolean).join(' ')}
      onKeyDown={keepPageKeys}
    >
      {children}
    </div>,
    box,
  );
}

function keepPageKeys(event: KeyboardEvent): void {
  // What a medium opens over the window is heard here too, and minds its own keys.
  const isInPage = event.currentTarget.contains(event.target as Node);
  if (isInPage && PAGE_KEYS.has(event.key)) event.stopPropagation();
}
