import { useEffect } from 'react';

import type { DataLayerQueue, EventFields } from '../analytics/DataLayerQueue.ts';
import type { UserCallback } from '../provider/useVantrelsUser.ts';
import { isPartiallyInViewport } from '../utilities/viewport.ts';

export interface ReportedWidget {
  /** The signed-in user, read again at each use. */
  getUserCallback?: UserCallback;
  trackingGlobalData?: EventFields;
  additionalTrackingEngines?: (record: EventFields) => void;
  /** The widget's place on the page, for reports. */
  containerOrder?: number | string | null;
}

export const toEventValue = (order: ReportedWidget['containerOrder']) =>
  order === null || order === undefined ? null : String(order);

/** Tells a widget's queue what the host says of the page and its user. */
export function useWidgetReports(queue: DataLayerQueue, widget: ReportedWidget): void {
  const { getUserCallback, trackingGlobalData, additionalTrackingEngines, containerOrder } = widget;
  useEffect(() => {
    queue.updateEventGlobalData({
      ...trackingGlobalData,
      user_signed_in: String(Boolean(getUserCallback?.()?.token)),
      event_value: toEventValue(containerOrder),
      carousel_order: '1',
    });
    queue.updateAdditionalTrackingEngines(additionalTrackingEngines);
  }, [queue, getUserCallback, trackingGlobalData, additionalTrackingEngines, containerOrder]);
}

/** Whether a person sees the element before scrolling. */
export const describeFold = (element: HTMLElement) =>
  window.scrollY === 0 && isPartiallyInViewport(element) ? 'Above Fold' : 'Below Fold';
