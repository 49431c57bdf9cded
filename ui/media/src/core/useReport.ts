import { MEDIA_VERSION } from './build.ts';
import { useEventManager } from './useEventManager.ts';

type Fields = Record<string, unknown>;

/**
 * Reports what the user does with a card or viewer. Fields that hosts and records add are given from the weakest to the
 * strongest; those of the event itself win over all.
 */
export function useReport(...sources: (Fields | false | undefined)[]): (event: Fields) => void {
  const eventManager = useEventManager();
  return (event) =>
    eventManager?.dispatch?.({
      componentVersion: MEDIA_VERSION,
      ...Object.assign({}, ...sources),
      ...event,
    });
}
