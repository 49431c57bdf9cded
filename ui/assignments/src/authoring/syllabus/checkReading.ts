import type { CoveringAssignment } from '../../foundation/contents/coverage.ts';
import type { ChapterQuestions } from '../../foundation/contents/selection.ts';
import type { TocNode } from '../../foundation/contents/tocNode.ts';
import type { CourseDates } from '../../foundation/dates/courseDates.ts';
import { processScheduleAfterUpload, type ScheduleEntry } from '../../foundation/validation/schedule.ts';
import { normalizeDates } from './normalizeDates.ts';
import type { ReadingEntry } from './readReading.ts';

interface ReadingPlace {
  tocData: readonly TocNode[];
  chapterMcqMapping: readonly ChapterQuestions[];
  /** The assignments that the class has. What they cover stays theirs. */
  assignments: readonly CoveringAssignment[];
  course: CourseDates;
}

/** The reading of a syllabus as assignments, each with what is wrong with it, and how many entries had nothing new. */
export function checkReading(
  reading: readonly ReadingEntry[],
  { tocData, chapterMcqMapping, assignments, course }: ReadingPlace,
) {
  const known = assignments.map(({ title, textbookCoverage }) => ({ title, textbookCoverage }));
  const schedule: ScheduleEntry[] = [...known, ...reading];
  const { validatedAssignments } = processScheduleAfterUpload({
    schedule,
    tocData,
    chapterMcqMapping,
    syllabusDateCallbacks: {
      normalizeResponseDates: ({ assignments: entries }) => ({ schedule: normalizeDates(entries, course) }),
    },
  });
  const rows = validatedAssignments.flatMap((row) => {
    const entry = reading.find(({ referenceId }) => referenceId === row.referenceId);
    return entry ? [{ ...entry, ...row, title: entry.title, date: row.date ?? '' }] : [];
  });
  return { rows, repeated: reading.length - rows.length };
}

export type ReadingRow = ReturnType<typeof checkReading>['rows'][number];
