import { CONSTANTS } from '../../platform/constants/constants.ts';
import { getInstructorInsightsViewportCustomFields } from '../analytics/customFields.ts';
import { dispatchGaEvent } from '../analytics/dispatchGaEvent.ts';
import type { ScreenOptions } from '../analytics/screenLabels.ts';
import { CommonUtilsState } from '../commonUtilsState.ts';

const { EVENT_ACTION, EVENT_CATEGORY, LOCATION_IN_APP } = CONSTANTS.DALVO_DASHBOARD_EVENTS;

/** Reports an insight that came into view, once for each assignment and place. */
export function viewDalvoDashboardViewPort(options: ScreenOptions, element: Element): void {
  const id = element.getAttribute('data-componentid');
  if (id === CONSTANTS.DIFFICULT_TOPICS_COMPONENT_ID) {
    if (isFirstView(EVENT_ACTION.VIEW_DIFFICULT_TOPICS, element)) {
      triggerDifficultQuestionsViewportEvent(element, options);
    }
  } else if (id === CONSTANTS.STRUGGLING_STUDENTS_COMPONENT_ID) {
    if (isFirstView(EVENT_ACTION.VIEW_STRUGGLING_STUDENTS, element)) {
      triggerStrugglingStudentsViewportEvent(element, options);
    }
  }
}

export function triggerDifficultQuestionsViewportEvent(element: Element, options?: ScreenOptions): void {
  logInsightView(EVENT_ACTION.VIEW_DIFFICULT_TOPICS, element, options);
}

export function triggerStrugglingStudentsViewportEvent(element: Element, options?: ScreenOptions): void {
  logInsightView(EVENT_ACTION.VIEW_STRUGGLING_STUDENTS, element, options);
}

function isFirstView(action: string, element: Element): boolean {
  const assignment = element.getAttribute('data-assignment-id') ?? '';
  const key = `${action}:${assignment}:${element.getAttribute('data-location-in-app') ?? ''}`;
  if (CommonUtilsState.cachedTiggeredEvents.has(key)) return false;
  CommonUtilsState.cachedTiggeredEvents.set(key, true);
  return true;
}

function logInsightView(action: string, element: Element, options?: ScreenOptions): void {
  const fields = getInstructorInsightsViewportCustomFields(
    element.getAttribute('data-location-in-app') ?? LOCATION_IN_APP.UP_NEXT_DALVO,
    element.getAttribute('data-assignment-id'),
    options,
  );
  if (fields) dispatchGaEvent(EVENT_CATEGORY.DASHBOARD, CONSTANTS.VIEW_EVENT_NAME, action, null, fields);
}
