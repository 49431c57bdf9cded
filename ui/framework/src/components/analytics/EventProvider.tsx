import { createContext, type ReactElement, useLayoutEffect, useMemo, useState } from 'react';

import { receiveFrameEntries } from './dataLayer.ts';
import { type AnalyticsContext, EventManager } from './eventManager.ts';

export interface EventProviderProps extends Partial<AnalyticsContext> {
  children: ReactElement;
}

export interface EventContextValue {
  eventManager: Pick<EventManager, 'dispatch'>;
  onEvent: AnalyticsContext['onEvent'];
}

/** Absent outside of a provider; components then use `EventProvider.getEventManager()`. */
export const EventContext = createContext<EventContextValue | null>(null);

export const ignoreEvent = () => {};

const standIn = new EventManager({ onEvent: ignoreEvent });
const provided: EventManager[] = [];

/** Builds the dispatcher of the wrapped part of the screen from its properties. */
export function EventProvider({
  children,
  onEvent = ignoreEvent,
  disableAnalytics = false,
  product,
  productId,
  appVersion,
}: EventProviderProps) {
  const [eventManager] = useState(
    () => new EventManager({ onEvent, disableAnalytics, product, productId, appVersion }),
  );
  const value = useMemo(() => ({ eventManager, onEvent }), [eventManager, onEvent]);
  return (
    <EventContext value={value}>
      <Context {...{ eventManager, onEvent, disableAnalytics, product, productId, appVersion }} />
      {children}
    </EventContext>
  );
}

/** Keeps the dispatcher's context. Its effects come before those of the children, whose first events need it. */
function Context(props: AnalyticsContext & { eventManager: EventManager }) {
  const { eventManager, onEvent, disableAnalytics, product, productId, appVersion } = props;
  useLayoutEffect(() => provide(eventManager), [eventManager]);
  useLayoutEffect(() => {
    Object.assign(eventManager.contextData, { onEvent, disableAnalytics, product, appVersion });
  }, [eventManager, onEvent, disableAnalytics, product, appVersion]);
  // Apart from the others: an id set with `setProductId` holds until the property itself changes.
  useLayoutEffect(() => eventManager.setProductId(productId), [eventManager, productId]);
  return null;
}

/** The dispatcher of the page's provider, or one without any context while there is none. */
EventProvider.getEventManager = (): EventManager => provided.at(-1) ?? standIn;

let stopReceiving: (() => void) | undefined;

function provide(eventManager: EventManager): () => void {
  provided.push(eventManager);
  if (window.top === window) {
    stopReceiving ??= receiveFrameEntries(
      () => !EventProvider.getEventManager().contextData.disableAnalytics,
    );
  }
  return () => {
    provided.splice(provided.indexOf(eventManager), 1);
    if (provided.length > 0) return;
    stopReceiving?.();
    stopReceiving = undefined;
  };
}
