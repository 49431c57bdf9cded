import { type ReactNode, useEffectEvent, useLayoutEffect, useState } from 'react';

import { WindowRoot } from '../theme/WindowRoot.tsx';
import { createHolder, type WindowBox } from './floatingLayer.ts';
import { type FloatingItem, floatingPlaces } from './floatingPlaces.ts';

export interface FloatingProps {
  /** Closed, it goes on unseen: a player is still heard. */
  isOpen?: boolean;
  /** Called by Escape, when this was opened or used last. */
  onClose?: (event: KeyboardEvent) => void;
  /** Tells where the words are in the window that it is about: it leaves them free. */
  findWords?: () => WindowBox | undefined;
  /** Stands in the lower corner, out of the way. */
  isLow?: boolean;
  width?: string;
  /** The height that it needs in any case, in pixels; what is higher should be able to scroll. */
  least?: number;
  children: ReactNode;
}

/** Stands over the screen beside all else that does, until it is closed. */
export function Floating({ children, ...place }: FloatingProps) {
  const [holder] = useState(createHolder);
  return (
    <WindowRoot container={holder}>
      <div style={{ display: 'flex', flexDirection: 'column', minHeight: 0, pointerEvents: 'auto' }}>
        {children}
      </div>
      {/* Behind the children: as they go, they can still give the keys back that they have. */}
      <Place holder={holder} {...place} />
    </WindowRoot>
  );
}

function Place(props: Omit<FloatingProps, 'children'> & { holder: HTMLElement }) {
  const { holder, isOpen = true, onClose, isLow = false, width = '20.5rem', least = 160 } = props;
  const findClose = useEffectEvent(() => onClose);
  const findWords = useEffectEvent(() => props.findWords?.());

  useLayoutEffect(() => {
    Object.assign(holder.style, { width, minHeight: `${least}px` });
  }, [holder, width, least]);
  useLayoutEffect(() => {
    if (!isOpen) return undefined;
    const item: FloatingItem = {
      holder,
      isLow,
      findClose: () => findClose(),
      findWords: () => findWords(),
    };
    const raise = () => floatingPlaces.raise(item);
    const listeners = new AbortController();
    for (const name of ['pointerdown', 'focusin']) holder.addEventListener(name, raise, listeners);
    const remove = floatingPlaces.open(item);
    return () => {
      listeners.abort();
      remove();
    };
  }, [holder, isOpen, isLow]);
  return null;
}
