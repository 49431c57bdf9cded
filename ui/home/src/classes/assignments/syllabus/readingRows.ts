import type { ClassAssignment, ClassFacts } from '@velmora/assignments/classes';
import { coverageDuplicationUtils, dateTimeUtils, validationUtils } from '@velmora/assignments/foundation';
import type { ReadingRow } from '@velmora/assignments/syllabus';
import { DEFAULT_DUE_TIME } from '@velmora/framework/dates';

import { listSections } from '../../coveredSections.ts';
import type en from './texts/en.json';

/** An assignment that a syllabus asks for. */
export interface SyllabusRow {
  assignment: Required<ClassAssignment>;
  isChecked: boolean;
  /**
   * It was sent as it is: once the class has it, it counts as created, however the answer was lost. False once it has
   * been changed since, as the class may have it as it was.
   */
  isSent?: boolean;
  /** What was made of the syllabus; nothing once the instructor has changed the assignment. */
  dateNormalizationAction?: string | null;
  coverageDedupeAction?: string | null;
}

type TextId = keyof typeof en;

/** By the type of an error, what there is to do about it. */
const FAULT_TEXTS: Readonly<Record<string, TextId>> = {
  NO_CHAPTERS: 'noChapters',
  NO_DATE: 'noDate',
  INVALID_DATE: 'noDate',
  PAST_DUE_DATE: 'past',
  NO_QUESTIONS: 'noQuestions',
};

export function toSyllabusRow(
  { date, time, ...row }: ReadingRow,
  { settings }: ClassFacts,
  title: string,
): SyllabusRow {
  return {
    assignment: {
      id: crypto.randomUUID(),
      title,
      date,
      time: time || settings?.defaultDueTime || DEFAULT_DUE_TIME,
      timeZone: settings?.courseTimeZone || dateTimeUtils.getBrowserTimezone(),
      textbookCoverage: row.textbookCoverage ?? {},
    },
    isChecked: true,
    dateNormalizationAction: row.dateNormalizationAction,
    coverageDedupeAction: row.coverageDedupeAction,
  };
}

/** The rows without what the class has assigned since they were made, be it by them or in other ways. */
export function leaveOutAssigned(
  rows: readonly SyllabusRow[],
  { assignments, contents }: ClassFacts,
): SyllabusRow[] {
  const created = new Set(assignments.map(({ id }) => id));
  const open = rows.filter(({ assignment, isSent }) => !isSent || !created.has(assignment.id));
  const known = new Map(open.map((row) => [row.assignment.id, row]));
  // Those that were changed after they had been sent take the place of what the class has.
  const all: (ClassAssignment & Pick<SyllabusRow, 'coverageDedupeAction'>)[] = [
    ...assignments.filter(({ id }) => !known.has(id)),
    ...open.map(({ assignment }) => assignment),
  ];
  const free = coverageDuplicationUtils.dedupeAssignmentsCoverage(all, contents);
  return free.flatMap(({ id, textbookCoverage = {}, coverageDedupeAction }) => {
    const row = known.get(id);
    if (!row) return [];
    const assignment = { ...row.assignment, textbookCoverage };
    return { ...row, assignment, coverageDedupeAction: coverageDedupeAction ?? row.coverageDedupeAction };
  });
}

/** The row as a list shows it, with what is wrong or was changed. */
export function describeRow(
  { assignment, isChecked, ...marks }: SyllabusRow,
  { contents, questions }: ClassFacts,
  say: (id: TextId) => string,
) {
  const { id, title, date, time, timeZone } = assignment;
  // Whether its time has passed is asked on clocks here.
  const here = dateTimeUtils.wallClockToBrowserLocal(date, time, timeZone);
  const errors = validationUtils.validateSingleAssignment({ ...assignment, ...here }, contents, questions);
  const texts = {
    unassignedCoverageStatus: say('noChapters'),
    dateNormalizationManualEntryStatus: say('noDate'),
    dateNormalizationYearAdjustedStatus: say('yearAdjusted'),
    coverageDedupeAdjustedStatus: say('coverageAdjusted'),
  };
  const fault = errors[0] && FAULT_TEXTS[errors[0].type];
  const status = fault
    ? { icon: 'warning', message: say(fault) }
    : validationUtils.getAssignmentRowStatus({ ...assignment, ...marks }, texts);
  return {
    id,
    title,
    date,
    sections: listSections(assignment, contents),
    checked: isChecked && !fault,
    isComplete: !fault,
    showIssueAlert: status?.icon === 'warning',
    publishStatusLabel: status?.message ?? say('ready'),
    publishStatusIconName:
      status?.icon === 'warning' ? 'InlineWarningIcon' : status ? 'InfoIcon' : 'InlineSuccessIcon',
  };
}
