import { useEffect, useEffectEvent } from 'react';

import { useBookSession } from '../book/bookSession.ts';

/** What was opened from a page goes with it, whatever turns it: the way back through the history does, too. */
export function useLeaveWithPage(leave: () => void): void {
  const { view } = useBookSession();
  const leaveNow = useEffectEvent(leave);
  useEffect(() => leaveNow, [view]);
}
