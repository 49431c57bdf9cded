import type { ChapterOption, ExamRecord } from '../services/examRecord.ts';

interface NumberedChapter {
  id: string;
  title: string;
  number?: number | string | null;
}

/** Steps of the way from a school to a syllabus that fits the class. */
export const EnrollmentStepId = {
  PICK_SCHOOL: 1,
  PICK_COURSE: 2,
  PICK_TEXTBOOK: 3,
  UPLOAD_SYLLABUS: 4,
  MATCHED_SYLLABUS: 5,
} as const;

interface Enrollment {
  school?: { id?: string } | null;
  section?: { id?: string } | null;
  textbookISBN?: string | null;
  tocId?: string | null;
}

/** The first step that is still open. */
export function calculateActiveStepFromEnrollment(enrollment: Enrollment): number {
  if (!enrollment.school?.id) return EnrollmentStepId.PICK_SCHOOL;
  if (!enrollment.section?.id) return EnrollmentStepId.PICK_COURSE;
  if (!enrollment.textbookISBN) return EnrollmentStepId.PICK_TEXTBOOK;
  if (!enrollment.tocId) return EnrollmentStepId.UPLOAD_SYLLABUS;
  return EnrollmentStepId.MATCHED_SYLLABUS;
}

export function findChapterIdByNumber(
  chapters: readonly NumberedChapter[],
  number: number | string,
): string | undefined {
  return chapters.find((chapter) => isSameNumber(chapter.number, number))?.id;
}

/** Chapters without a number, such as a preface, are in no exam. */
export function getChaptersWithNumber(chapters: readonly NumberedChapter[]): ChapterOption[] {
  return chapters.flatMap(({ id, title, number }) =>
    number === undefined || number === null || number === '' ? [] : { id, title, number },
  );
}

/** A saved exam names its chapters by their numbers alone, and may have no day yet. */
export function getExamWithChapters(
  saved: Omit<ExamRecord, 'chapters'> & Partial<Pick<ExamRecord, 'chapters'>>,
  known: readonly ChapterOption[] = [],
): ExamRecord {
  const exam = { ...saved, date: typeof saved.date === 'string' ? saved.date : '' };
  if (exam.chapters) return { ...exam, chapters: exam.chapters };
  const numbers = exam.chapters_seq?.split(',').filter(Boolean) ?? [];
  return {
    ...exam,
    chapters: numbers.map(
      (number) =>
        known.find((chapter) => isSameNumber(chapter.number, number)) ?? { id: number, title: '', number },
    ),
  };
}

export function isSameNumber(one: string | number | null | undefined, other: string | number): boolean {
  return one !== undefined && one !== null && String(one) === String(other);
}
