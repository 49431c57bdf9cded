export { AnalyticsManager } from './analyticsManager.ts';
export { AnalyticsProvider } from './AnalyticsProvider.tsx';
export { type AnalyticsEvent, EventManager } from './eventManager.ts';
export { EventContext, EventProvider } from './EventProvider.tsx';
