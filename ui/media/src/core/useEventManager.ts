import { EventContext, EventProvider } from '@velmora/framework/analytics';
import { useContext } from 'react';

/** Where a media component reports to: its surroundings' event manager, else the page's. */
export function useEventManager() {
  return useContext(EventContext)?.eventManager ?? EventProvider.getEventManager();
}
