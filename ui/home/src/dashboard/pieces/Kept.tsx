import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { createPortal } from 'react-dom';

interface Room {
  /** Where the piece is drawn, wherever that is on the page. */
  findHolder: (id: string) => HTMLElement;
  keep: (id: string, piece: ReactNode) => void;
}

const RoomContext = createContext<Room | undefined>(undefined);

/** Stands around the pieces of the page that come and go with the network or the course. */
export function KeepingRoom({ children }: { children: ReactNode }) {
  const [holders] = useState(() => new Map<string, HTMLElement>());
  const [pieces, setPieces] = useState<Readonly<Record<string, ReactNode>>>({});
  const findHolder = useCallback(
    (id: string) => {
      const holder = holders.get(id) ?? createHolder();
      holders.set(id, holder);
      return holder;
    },
    [holders],
  );
  const room = useMemo(
    () => ({
      findHolder,
      keep: (id: string, piece: ReactNode) => setPieces((all) => ({ ...all, [id]: piece })),
    }),
    [findHolder],
  );
  return (
    <RoomContext value={room}>
      {children}
      {Object.entries(pieces).map(([id, piece]) => createPortal(piece, findHolder(id), id))}
    </RoomContext>
  );
}

/** The place of a piece that goes on while the place itself is gone, with what has been done in its dialogs. */
export function Kept({ id, children }: { id: string; children: ReactNode }) {
  const room = useContext(RoomContext);
  const place = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => room?.keep(id, children), [room, id, children]);
  useLayoutEffect(() => {
    const holder = room?.findHolder(id);
    if (holder) place.current?.append(holder);
    return () => holder?.remove();
  }, [room, id]);
  return room ? <div ref={place} style={{ display: 'contents' }} /> : children;
}

function createHolder(): HTMLElement {
  const holder = document.createElement('div');
  holder.style.display = 'contents';
  return holder;
}
