import { useState } from 'react';

import type { ClassRoom } from './ClassRoom.ts';

/** Keeps what has been begun for a class: whoever looks at another tab meanwhile goes on where it was left. */
export function useDraft<Draft>(drafts: WeakMap<ClassRoom, Draft>, room: ClassRoom) {
  const [draft, setDraft] = useState(() => drafts.get(room));
  const keep = (next?: Draft) => {
    if (next) drafts.set(room, next);
    else drafts.delete(room);
    setDraft(next);
  };
  return [draft, keep] as const;
}
