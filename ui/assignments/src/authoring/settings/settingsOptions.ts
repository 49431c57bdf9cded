import { ASSIGNMENT_AVAILABILITY, LATE_WORK_DEADLINE_TYPE } from './settingsValues.ts';
import type { SettingsTexts } from './texts/index.ts';

/** The choices of the form's selects, in the page's language. */
export function listSettingsOptions(texts: SettingsTexts) {
  const toOptions = <Value extends keyof SettingsTexts>(values: Record<string, Value>) =>
    Object.values(values).map((value) => ({ value, label: texts[value] }));
  return {
    lateWorkDeadlineOptions: toOptions(LATE_WORK_DEADLINE_TYPE),
    assignmentAvailabilityOptions: toOptions(ASSIGNMENT_AVAILABILITY),
  };
}
