export { AnalyticsManager } from './analyticsManager.ts';
export { AnalyticsProvider } from './AnalyticsProvider.tsx';
export { type AnalyticsContext, type AnalyticsEvent, EventManager } from './eventManager.ts';
export { EventContext, type EventContextValue, EventProvider } from './EventProvider.tsx';
