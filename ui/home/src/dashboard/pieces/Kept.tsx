import { createContext, type ReactNode, useContext, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { createPortal } from 'react-dom';

interface Room {
  holder: HTMLElement;
  keep: (piece: ReactNode) => void;
}

const RoomContext = createContext<Room | undefined>(undefined);

/** Stands around the pieces of the page that come and go with the network or the course. */
export function KeepingRoom({ children }: { children: ReactNode }) {
  const [holder] = useState(createHolder);
  const [piece, keep] = useState<ReactNode>(null);
  const room = useMemo(() => ({ holder, keep }), [holder]);
  return (
    <RoomContext value={room}>
      {children}
      {createPortal(piece, holder)}
    </RoomContext>
  );
}

/**
 * The place of a piece that goes on while the place itself is gone, with what has been done in its dialogs. There is
 * one at a time.
 */
export function Kept({ children }: { children: ReactNode }) {
  const room = useContext(RoomContext);
  const place = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => room?.keep(children), [room, children]);
  useLayoutEffect(() => {
    if (!room) return undefined;
    place.current?.append(room.holder);
    return () => room.holder.remove();
  }, [room]);
  return room ? <div ref={place} style={{ display: 'contents' }} /> : children;
}

function createHolder(): HTMLElement {
  const holder = document.createElement('div');
  holder.style.display = 'contents';
  return holder;
}
