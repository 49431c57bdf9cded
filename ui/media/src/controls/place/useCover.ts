import { eventManager } from '@velmora/framework/bus';
import { useEffect } from 'react';

declare global {
  interface BusTopics {
    /** Something lies over the whole window, and over the mini player with it. */
    'WINDOW-COVERED': [];
  }
}

/** A film in the mini player would go on behind what covers it. Sounds do: they may belong to what is looked at. */
export function useCover(covers: boolean): void {
  useEffect(() => {
    if (covers) eventManager.publish('WINDOW-COVERED');
  }, [covers]);
}
