import { dateTimeUtils, findTimeZoneOption, type TimeZoneOption } from '@velmora/framework/dates';

import { DEFAULT_DUE_TIME } from '../../foundation/constants.ts';
import type { NodeOrId } from '../../foundation/contents/tocNode.ts';

export const ASSIGNMENT_FORM_MODE = { CREATE: 'create', EDIT: 'edit' } as const;
export type AssignmentFormMode = (typeof ASSIGNMENT_FORM_MODE)[keyof typeof ASSIGNMENT_FORM_MODE];

/** For hosts that tell one kind of saving from the other. */
export const ASSIGNMENT_SAVE_ACTION = { FINISH: 'FINISH', SAVE_AND_ADD: 'SAVE_AND_ADD' } as const;

export interface AssignmentFormValues {
  /** A storage date. */
  dueDate: string;
  /** "HH:mm" */
  dueTime: string;
  timeZone: string;
  /** The chosen content, in the order in which it was chosen. */
  chapters: readonly NodeOrId[];
  assignmentName: string;
}

export const EMPTY_ASSIGNMENT_FORM_VALUES: AssignmentFormValues = {
  dueDate: '',
  dueTime: DEFAULT_DUE_TIME,
  timeZone: 'America/New_York',
  chapters: [],
  assignmentName: '',
};

export const DEFAULT_ASSIGNMENT_FORM_VALUES = EMPTY_ASSIGNMENT_FORM_VALUES;

/** What a form begins with; its time zone is one of the options where there are any. */
export function toStartValues(
  values: Partial<AssignmentFormValues>,
  options: readonly TimeZoneOption[],
): AssignmentFormValues {
  const given = Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined));
  const start = { ...EMPTY_ASSIGNMENT_FORM_VALUES, ...given };
  const { timeZone } = start;
  const option =
    findTimeZoneOption(timeZone, options)?.value ?? dateTimeUtils.matchTimezoneToOptions(options);
  return { ...start, timeZone: option ?? options[0]?.value ?? timeZone };
}
