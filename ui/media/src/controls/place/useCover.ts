import { eventBus } from '@velmora/framework/bus';
import { useEffect } from 'react';

declare global {
  interface BusTopics {
    /** Something lies over the whole window, and over the mini player with it. */
    'WINDOW-COVERED': [];
  }
}

/** Pauses a film in the mini player while it can't be seen. Sounds go on: they may belong to what is looked at. */
export function useCover(covers: boolean): void {
  useEffect(() => {
    if (covers) eventBus.publish('WINDOW-COVERED');
  }, [covers]);
}
