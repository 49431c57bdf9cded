import { type AnalyticsContext, type AnalyticsEvent, EventManager } from './eventManager.ts';

let eventManager: EventManager | undefined;

/** The page's shared dispatcher for code that stands outside of any component. */
export const AnalyticsManager = {
  setContext(context: AnalyticsContext): void {
    eventManager = new EventManager(context);
  },

  /** Events before the first context are dropped: nobody could tell which product they belong to. */
  dispatch(event: AnalyticsEvent): void {
    eventManager?.dispatch(event);
  },
};
