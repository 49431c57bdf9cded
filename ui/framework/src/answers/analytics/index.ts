export { handleInfoBookCTAEvents } from './bookEvents.ts';
export { dispatchGaEvent } from './dispatchGaEvent.ts';
export { logUserTelemetryEvent, pushGlobalParams, sendPageViewEvent } from './pageRecords.ts';
export { getCurrentScreenEventLabel } from './screenLabels.ts';
export { dashboardPageContainerTracker, pageContainerTracker } from '../viewTrackers/trackers.ts';
