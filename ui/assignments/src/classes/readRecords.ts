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

export function readStudents(data: unknown): Student[] {
  return readList<Student>(data, 'id', { name: toText, email: toText });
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

export function readQuestions(data: unknown): ChapterQuestions[] {
  return readList<ChapterQuestions>(data, 'chapterId', {
    questions: (questions) =>
      readList<BookQuestion>(questions, 'questionId', {
        pageId: toText,
        question_stem: toText,
        options: (options) =>
          readList<BookQuestion['options'][number]>(options, 'id', { distractor: toText }),
      }),
  });
}

function readList<Item>(data: unknown, id: keyof Item & string, fields: Fields<Item>): Item[] {
  return toList(data)
    .filter(isRecord)
    .filter((record) => toText(record[id]))
    .map((record) => {
      const read = Object.entries<Read | undefined>({ ...fields, [id]: toText }).map(([name, as]) => [
        name,
        as?.(record[name]),
      ]);
      return { ...record, ...Object.fromEntries(read) } as Item;
    });
}

function toText(value: unknown): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}

function toList(value: unknown): unknown[] {
  return Array.isArray(value) ? value : [];
}
