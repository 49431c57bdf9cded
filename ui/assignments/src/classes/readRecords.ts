import { dateTimeUtils } from '@velmora/framework/dates';
import { isRecord } from '@velmora/framework/values';

import type {
  Attempt,
  BookQuestion,
  ChapterQuestions,
  ClassAssignment,
  ClassRecord,
  ClassReport,
  ClassSettings,
  Student,
} from './classRecords.ts';

type Read = (value: unknown) => unknown;
type Fields<Item> = { [Name in keyof Item]?: Read };

/**
 * What the service sends, in the shapes that pages rely on. A member that is missing or odd becomes an empty one, and
 * what has no id is left out: one damaged record doesn't take the whole class off the page.
 */
export function readClass(data: Record<string, unknown>): ClassRecord {
  return {
    settings: isRecord(data.settings) ? (data.settings as unknown as ClassSettings) : undefined,
    students: readStudents(data.students),
    assignments: readAssignments(data.assignments),
    attempts: readList<Attempt>(data.attempts, 'id', {
      studentId: toText,
      questionId: toText,
      date: toText,
      assignmentId: (id) => toText(id) || null,
      helpOpened: toList,
    }),
    reports: readReports(data.reports),
  };
}

/** Whoever has no name goes by what else tells the student from others. */
export function readStudents(data: unknown): Student[] {
  const students = readList<Student>(data, 'id', {
    name: toText,
    email: toText,
    role: toText,
    status: toText,
    enrolledDate: toText,
    accessUntil: (day) => toText(day) || undefined,
  });
  return students.map((student) => ({
    ...student,
    name: student.name.trim() || student.email || student.id,
  }));
}

export function readAssignments(data: unknown): ClassAssignment[] {
  return readList<ClassAssignment>(data, 'id', {
    title: toText,
    date: (date) => dateTimeUtils.toFormDueDate(toText(date)),
    time: (time) => dateTimeUtils.toFormTime(toText(time)) ?? undefined,
    timeZone: (zone) => toText(zone) || undefined,
    textbookCoverage: (coverage) =>
      isRecord(coverage)
        ? {
            ...coverage,
            chapters: toList(coverage.chapters).filter(isRecord),
            pages: toList(coverage.pages).filter((page) => toText(isRecord(page) ? page.id : page)),
            sectionIds: toList(coverage.sectionIds).filter(toText),
          }
        : undefined,
  });
}

export function readReports(data: unknown): ClassReport[] {
  return readList<ClassReport>(data, 'questionId', {
    comment: toText,
    reasons: (reasons) => toList(reasons).filter(toText),
  });
}

/** Answers are kept by the ids of questions: one that comes again, in whichever chapter, would never be done. */
export function readQuestions(data: unknown): ChapterQuestions[] {
  const known = new Set<string>();
  return readList<ChapterQuestions>(data, 'chapterId', {
    questions: (questions) =>
      withoutRepeats(
        readList<BookQuestion>(questions, 'questionId', {
          pageId: toText,
          question_stem: toText,
          explanation: (text) => toText(text) || undefined,
          options: (options) =>
            withoutRepeats(
              readList<BookQuestion['options'][number]>(options, 'id', { distractor: toText }),
              ({ id }) => id,
            ),
        }),
        ({ questionId }) => questionId,
        known,
      ),
  });
}

function withoutRepeats<Item>(
  items: Item[],
  idOf: (item: Item) => string,
  known = new Set<string>(),
): Item[] {
  return items.filter((item) => !known.has(idOf(item)) && known.add(idOf(item)));
}

function readList<Item>(data: unknown, id: keyof Item & string, fields: Fields<Item>): Item[] {
  const reads = Object.entries<Read>({ ...fields, [id]: toText });
  return toList(data)
    .filter(isRecord)
    .filter((record) => toText(record[id]))
    .map((record) => {
      const item = { ...record };
      // A class has a hundred thousand answers: nothing more is made for each.
      for (const [name, read] of reads) item[name] = read(record[name]);
      return item as Item;
    });
}

function toText(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

function toList(value: unknown): unknown[] {
  return Array.isArray(value) ? value : [];
}
