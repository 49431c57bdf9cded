import { toPlainDay } from '../plan/days.ts';
import { createBulkExamPreparation as saveInStudyVideos } from '../services/examPreparation.ts';
import { toTextbookId } from '../services/examRecord.ts';
import { createBulkExamPreparation as saveInSectionManager } from '../services/sectionManager.ts';
import type { EnrollmentData, SyllabusExtraction } from '../syllabus/extraction.ts';
import type { UploadSyllabusContextValue } from '../syllabus/UploadSyllabusProvider.tsx';
import { findChapterIdByNumber, getChaptersWithNumber } from '../utilities/examChapters.ts';

/** The contents of a textbook, as the study-video service has them. */
export interface TocIndex {
  details: { id: string };
  chapters?: readonly { id: string; title: string; number?: number | string }[];
}

export interface ExamPlan {
  flow: UploadSyllabusContextValue;
  enrollment: SyllabusExtraction;
  uploadedFileName?: string;
  /** Id of the textbook's contents; empty where the book has none. */
  tocId: string;
  toc?: TocIndex;
}

export interface SavedPlan {
  answer: unknown;
  tocId?: string;
}

/** The plan names no book whose chapters are known: it can't be saved before one is chosen. */
export class TextbookMissing extends Error {}

export async function saveToSectionManager(
  { flow, enrollment }: ExamPlan,
  token: string,
): Promise<SavedPlan> {
  const { env, channelId, orvixCourseIds, orvixSectionIds, textbooks } = flow;
  const isbn = enrollment.enrollmentData?.textbookISBN;
  const textbook = textbooks.find((book) => book.isbn === isbn);
  if (!textbook) throw new TextbookMissing('No textbook of the course has been chosen');
  const hasId = Boolean(textbook.alternateId || textbook.velmoraId);
  const answer = await saveInSectionManager({
    env,
    token,
    orvixCourseIds,
    orvixSectionIds,
    exams: (enrollment.exams ?? []).map(({ name = '', date, chaptersNumbers = [], chapters = [] }) => ({
      name,
      date: toPlainDay(date),
      chapters_seq: (chaptersNumbers.length > 0
        ? chaptersNumbers
        : chapters.map(({ number }) => number)
      ).join(','),
    })),
    ...(hasId
      ? { textbookId: toTextbookId(channelId, textbook) }
      : { textbook: { ...textbook, source: undefined } }),
  });
  return { answer, tocId: textbook.tocId };
}

export async function saveToStudyVideos(plan: ExamPlan, token: string, userId: string): Promise<SavedPlan> {
  const { flow, enrollment, uploadedFileName, tocId, toc } = plan;
  // Contents that haven't come yet are no reason to choose another book.
  if (!toc) throw new (tocId ? Error : TextbookMissing)('Toc index not found');
  const known = getChaptersWithNumber(toc.chapters ?? []);
  const exams = (enrollment.exams ?? []).map(({ name = '', date, chaptersNumbers, chapters = [] }) => {
    const ids = chaptersNumbers?.length
      ? chaptersNumbers.map((number) => findChapterIdByNumber(known, number))
      : chapters.map(({ id }) => id);
    return { name, date: toPlainDay(date), chapters: ids.flatMap((id) => (id ? { id, topics: [] } : [])) };
  });
  if (!flow.syllabusId) throw new Error('Syllabus ID not found');
  const answer = await saveInStudyVideos(
    flow.env,
    token,
    userId,
    flow.channelId ?? '',
    exams,
    toc.details.id,
    sanitizeEnrollment(enrollment.enrollmentData),
    uploadedFileName,
    flow.orvixCourseIds ?? [],
    flow.orvixSectionIds ?? [],
    enrollment.GPTResponse,
    flow.syllabusId,
  );
  return { answer, tocId: toc.details.id };
}

/** The service takes records that are complete, or none. */
function sanitizeEnrollment(data?: EnrollmentData): EnrollmentData | undefined {
  if (!data) return undefined;
  const { course, school } = data;
  const isSchool = school?.id && school.name && school.shortName;
  return {
    ...data,
    section: sanitizeSection(data.section),
    ...(course && {
      course: course.name && course.code ? { name: course.name, code: course.code } : undefined,
    }),
    ...(school && !isSchool && { school: null }),
  };
}

function sanitizeSection(section: EnrollmentData['section'] = {}): EnrollmentData['section'] {
  const { id, termStartDate, termEndDate, meetingTime, textbookISBN, professor } = section;
  if (!id || !termStartDate || !termEndDate) return {};
  if (!professor || (professor.id && professor.name)) return section;
  const known = Object.entries({ id, termStartDate, termEndDate, meetingTime, textbookISBN });
  return Object.fromEntries(known.filter(([, value]) => value));
}
