import { useEffect } from 'react';

import type { EventFields } from '../../analytics/DataLayerQueue.ts';
import { VantrelsEventFactory, type VantrelsEvents } from '../../analytics/VantrelsEvents.ts';

/** The recorder of a piece, which knows what its host says of the place. */
export function useEvents(own?: VantrelsEvents, globalData?: EventFields): VantrelsEvents {
  const events = own ?? VantrelsEventFactory.getInstance();
  useEffect(() => {
    if (!own && globalData) events.updateEventGlobalData({ ...globalData });
  }, [own, events, globalData]);
  return events;
}
