import { useLayoutEffect } from 'react';

import { AnalyticsManager } from './analyticsManager.ts';
import { type EventProviderProps, ignoreEvent } from './EventProvider.tsx';

/** Gives `AnalyticsManager` its context as long as the wrapped part of the screen is shown. */
export function AnalyticsProvider({
  children,
  onEvent = ignoreEvent,
  disableAnalytics = false,
  product,
  productId,
  appVersion,
}: EventProviderProps) {
  useLayoutEffect(() => {
    AnalyticsManager.setContext({ onEvent, disableAnalytics, product, productId, appVersion });
  }, [onEvent, disableAnalytics, product, productId, appVersion]);
  return children;
}
