import { dateTimeUtils } from '@velmora/framework/dates';

import { COVERAGE_DEDUPE_ACTION } from '../constants.ts';
import type { CoveringAssignment } from '../contents/coverage.ts';
import { rehydrateSelectedNodesFromCoverage } from '../contents/selection.ts';
import { validateAssignmentChapters } from '../contents/syllabus.ts';
import type { NodeOrId, TocNode } from '../contents/tocNode.ts';
import {
  getNoQuestionsError,
  hasNoChaptersError,
  type QuestionMapping,
  validateMappedChapters,
} from './contents.ts';
import { validateDate } from './dueDates.ts';
import type { ValidationError } from './validationError.ts';

/** One row of a schedule that was read from a syllabus. */
export interface ScheduleEntry extends CoveringAssignment {
  date?: string | null;
  time?: string | null;
  chapters?: readonly NodeOrId[] | null;
  /** What the host made of an unclear date: "MANUAL_ENTRY_REQUIRED" or "YEAR_ADJUSTED". */
  dateNormalizationAction?: string | null;
}

export interface RowStatusTexts {
  unassignedCoverageStatus?: string;
  dateNormalizationManualEntryStatus?: string;
  dateNormalizationYearAdjustedStatus?: string;
  coverageDedupeAdjustedStatus?: string;
}

export interface RowStatus {
  icon: 'warning' | 'info';
  message: string;
}

/** What a row of the schedule has to say: its first warning, else what was changed in it. */
export function getAssignmentRowStatus(
  entry: ScheduleEntry,
  texts: RowStatusTexts = {},
  errors: readonly ValidationError[] = [],
): RowStatus | null {
  const { dateNormalizationAction: dateAction, coverageDedupeAction } = entry;
  const rows: [applies: boolean, icon: RowStatus['icon'], message?: string][] = [
    [hasNoChaptersError(errors), 'warning', texts.unassignedCoverageStatus],
    [dateAction === 'MANUAL_ENTRY_REQUIRED', 'warning', texts.dateNormalizationManualEntryStatus],
    [dateAction === 'YEAR_ADJUSTED', 'info', texts.dateNormalizationYearAdjustedStatus],
    [coverageDedupeAction === COVERAGE_DEDUPE_ACTION.ADJUSTED, 'info', texts.coverageDedupeAdjustedStatus],
  ];
  const found = rows.find(([applies]) => applies);
  return found ? { icon: found[1], message: found[2] ?? '' } : null;
}

export function validateSingleAssignment(
  entry: ScheduleEntry,
  tree: readonly TocNode[] = [],
  mapping?: QuestionMapping,
): ValidationError[] {
  const chapters = entry.chapters?.length
    ? entry.chapters
    : rehydrateSelectedNodesFromCoverage(entry.textbookCoverage, tree, { preferPages: true });
  return [
    validateDate(entry.date, entry.time),
    validateMappedChapters(entry, tree),
    getNoQuestionsError(chapters, tree, mapping),
  ].filter((error) => error !== null);
}

export interface ScheduleValidation {
  isValid: boolean;
  invalidAssignments: { index: number; errors: ValidationError[] }[];
  errors: ValidationError[];
  totalCount: number;
  invalidCount: number;
}

export function validateAssignments(
  entries: readonly ScheduleEntry[],
  tree?: readonly TocNode[],
  mapping?: QuestionMapping,
): ScheduleValidation {
  const invalidAssignments = entries
    .map((entry, index) => ({ index, errors: validateSingleAssignment(entry, tree, mapping) }))
    .filter(({ errors }) => errors.length > 0);
  return {
    isValid: invalidAssignments.length === 0,
    invalidAssignments,
    errors: invalidAssignments.flatMap(({ errors }) => errors),
    totalCount: entries.length,
    invalidCount: invalidAssignments.length,
  };
}

interface UploadedSchedule<Entry extends ScheduleEntry, Summary> {
  schedule?: readonly Entry[] | null;
  tocData?: readonly TocNode[] | null;
  chapterMcqMapping?: QuestionMapping;
  restrictAlreadyAssigned?: boolean;
  syllabusDateCallbacks?: {
    normalizeResponseDates?: (response: {
      data: { schedule: Entry[] };
      assignments: Entry[];
    }) => { schedule?: Entry[] | null; dateNormalizationSummary?: Summary | null } | null | undefined | void;
  } | null;
}

/** Makes the schedule of a syllabus one that can be shown: each page once, readable times, and what is wrong. */
export function processScheduleAfterUpload<Entry extends ScheduleEntry, Summary = unknown>({
  schedule,
  tocData,
  chapterMcqMapping,
  restrictAlreadyAssigned = true,
  syllabusDateCallbacks,
}: UploadedSchedule<Entry, Summary>) {
  const deduped = validateAssignmentChapters(schedule, tocData, restrictAlreadyAssigned);
  const normalized = syllabusDateCallbacks?.normalizeResponseDates?.({
    data: { schedule: deduped },
    assignments: deduped,
  });
  const entries = (normalized?.schedule ?? deduped).map((entry) => ({
    ...entry,
    time: dateTimeUtils.toFormTime(entry.time) ?? '',
  }));
  const validationResult: ScheduleValidation = tocData
    ? validateAssignments(entries, tocData, chapterMcqMapping)
    : { isValid: true, invalidAssignments: [], errors: [], totalCount: entries.length, invalidCount: 0 };
  const errorsOf = new Map(validationResult.invalidAssignments.map(({ index, errors }) => [index, errors]));
  return {
    validatedAssignments: entries.map((entry, index) => ({
      ...entry,
      isValid: !errorsOf.has(index),
      validationErrors: errorsOf.get(index) ?? [],
      dateNormalizationAction: entry.dateNormalizationAction ?? null,
      coverageDedupeAction: entry.coverageDedupeAction ?? null,
    })),
    validationResult,
    dateNormalizationSummary: normalized?.dateNormalizationSummary ?? null,
  };
}
