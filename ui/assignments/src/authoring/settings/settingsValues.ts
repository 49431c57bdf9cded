import type { ClassSettings } from '../../classes/classRecords.ts';
import { DEFAULT_DUE_TIME } from '../../foundation/constants.ts';

export const GRADEBOOK_DISPLAY_MODE = {
  RAW_SCORE: 'RAW_SCORE',
  EQUAL_WEIGHTING: 'EQUAL_WEIGHTING',
} as const;

export const LATE_WORK_DEADLINE_TYPE = {
  ONE_WEEK: 'ONE_WEEK',
  TWO_WEEKS: 'TWO_WEEKS',
  COURSE_END: 'COURSE_END',
  CUSTOM: 'CUSTOM',
} as const;

export const ASSIGNMENT_AVAILABILITY = {
  IMMEDIATE: 'IMMEDIATE',
  FOUR_WEEKS_BEFORE: 'FOUR_WEEKS_BEFORE',
  TWO_WEEKS_BEFORE: 'TWO_WEEKS_BEFORE',
  ONE_WEEK_BEFORE: 'ONE_WEEK_BEFORE',
} as const;

export type AssignmentSettingsValues = ClassSettings;

export const EMPTY_ASSIGNMENT_SETTINGS_VALUES: AssignmentSettingsValues = {
  gradebookDisplayMode: GRADEBOOK_DISPLAY_MODE.RAW_SCORE,
  equalWeightingBaseValue: '100',
  defaultDueTime: DEFAULT_DUE_TIME,
  courseTimeZone: '',
  allowLateWork: true,
  lateWorkPercent: '100',
  lateWorkDeadlineType: LATE_WORK_DEADLINE_TYPE.TWO_WEEKS,
  lateWorkCustomDate: '',
  assignmentAvailability: ASSIGNMENT_AVAILABILITY.IMMEDIATE,
};

export const BASE_VALUE_BOUNDS = [1, 100] as const;
export const PERCENT_BOUNDS = [0, 100] as const;

/** What the form loads. The host's further keys stay. */
export function buildAssignmentSettingsFormDefaultValues(
  record: Partial<AssignmentSettingsValues> = {},
): AssignmentSettingsValues {
  const values = { ...EMPTY_ASSIGNMENT_SETTINGS_VALUES, ...record };
  const { equalWeightingBaseValue, lateWorkPercent } = values;
  return {
    ...values,
    equalWeightingBaseValue: sanitizeBoundedDigits(
      roundStored(equalWeightingBaseValue),
      ...BASE_VALUE_BOUNDS,
    ),
    lateWorkPercent: sanitizeBoundedDigits(roundStored(lateWorkPercent), ...PERCENT_BOUNDS),
  };
}

/** The digits of a text as a number within the bounds; the empty text without any. */
export function sanitizeBoundedDigits(
  value: string | number | null | undefined,
  least: number,
  most: number,
): string {
  const digits = String(value ?? '').replace(/\D/g, '');
  return digits && String(Math.min(most, Math.max(least, Number(digits))));
}

export function parseSettingsNumber(text?: string | null): number | null {
  const number = Number(text);
  return text && !Number.isNaN(number) ? number : null;
}

/** Without its point, a stored 55.5 would be 555. */
function roundStored(value: string | number | null | undefined): string | number | null | undefined {
  const number = Number(value);
  return value && Number.isFinite(number) ? Math.round(number) : value;
}
