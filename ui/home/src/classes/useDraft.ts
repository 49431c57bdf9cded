import { getObjectInStorage, getSignedIn, keepObject } from '@velmora/framework/storage';
import { useSyncExternalStore } from 'react';

import { classKey, type ClassRoom } from './ClassRoom.ts';

interface Drafts<Draft> {
  get: (room: ClassRoom) => Draft | undefined;
  set: (room: ClassRoom, draft: Draft) => unknown;
  delete: (room: ClassRoom) => unknown;
}

const listeners = new Set<() => void>();

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * Keeps what has been begun for a class: whoever looks at another tab meanwhile goes on where it was left, or finds
 * what has come of it since.
 */
export function useDraft<Draft>(drafts: Drafts<Draft>, room: ClassRoom) {
  const draft = useSyncExternalStore(subscribe, () => drafts.get(room));
  const keep = (next?: Draft) => {
    if (next) drafts.set(room, next);
    else drafts.delete(room);
    for (const listener of listeners) listener();
  };
  return [draft, keep] as const;
}

/** Drafts that outlive the window. `revive` makes one that was left there ready to go on with. */
export function storedDrafts<Draft extends object>(
  name: string,
  revive = (left: Draft): Draft => left,
): Drafts<Draft> {
  const known = new WeakMap<ClassRoom, Draft>();
  const keys = new WeakMap<ClassRoom, string>();
  /** Names the user who opened the room: what is saved late must not touch the draft of the next one. */
  const keyOf = (room: ClassRoom) => {
    const key = keys.get(room) ?? `${name}_${getSignedIn().userId}_${classKey(room.book)}`;
    keys.set(room, key);
    return key;
  };
  return {
    get(room) {
      const left = known.has(room) ? null : getObjectInStorage<Draft>(keyOf(room));
      if (left) known.set(room, revive(left));
      return known.get(room);
    },
    set(room, draft) {
      known.set(room, draft);
      // Without room for it, it is there for as long as the window is open.
      keepObject(keyOf(room), draft);
    },
    delete(room) {
      known.delete(room);
      localStorage.removeItem(keyOf(room));
    },
  };
}
