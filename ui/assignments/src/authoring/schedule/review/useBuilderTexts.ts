import { useMemo } from 'react';

import { useAuthoringTexts } from '../../texts/index.ts';
import { useScheduleTexts } from '../texts/index.ts';
import { SCHEDULE_MENU } from './scheduleMenu.ts';

/** The texts of the schedule builder in the page's language. Its menu offers all that it knows. */
export function useBuilderTexts() {
  const authoring = useAuthoringTexts();
  const schedule = useScheduleTexts();
  return useMemo(() => {
    const { addToDate, preview, questions } = authoring;
    return {
      ...authoring,
      scheduleInstruction: schedule.scheduleInstruction,
      scheduleMenuConfig: { ...SCHEDULE_MENU, labels: { addToDate, preview, questions }, hiddenAlways: [] },
      addToDateModalTitle: schedule.addToDateModalTitle,
      addToDateModalDoneLabel: schedule.addToDateModalDoneLabel,
      datePlaceholder: schedule.datePlaceholder,
      startDateRequiredError: schedule.dateRequired,
      endDateRequiredError: schedule.dateTaken,
      emptyStateTitle: schedule.emptyStateTitle,
      emptyStateDescription: schedule.emptyStateDescription,
    };
  }, [authoring, schedule]);
}
