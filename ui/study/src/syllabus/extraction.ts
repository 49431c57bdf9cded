import type { ChapterOption } from '../services/examRecord.ts';
import { calculateActiveStepFromEnrollment } from '../utilities/examChapters.ts';
import { shortId } from '../utilities/values.ts';

export interface School {
  id?: string;
  /** The id in the list of schools, where it is another one. */
  alternateId?: string;
  name?: string;
  shortName?: string;
  /** "My school is not on the list" was chosen. */
  notFound?: true;
}

export interface Course {
  id?: string;
  code?: string;
  name?: string;
}

/** One class of a course, as the section manager keeps it; the analysis knows less of it. */
export interface Section {
  id?: string;
  professor?: { id?: string; name?: string };
  /** "MWF 09:05 am 10:20 am"; services may write null for none. */
  meetingTime?: string | null;
  termStartDate?: string;
  termEndDate?: string;
  textbookISBN?: string;
}

export interface EnrollmentData {
  /** The first step that is still open: see `EnrollmentStepId`. */
  activeStep: number;
  school?: School | null;
  course?: Course;
  section?: Section;
  textbookISBN?: string;
  tocId?: string;
  /** It came from a classmate's syllabus, which was read to its end. */
  finished?: boolean;
}

/** An exam under review. */
export interface ExamEntry {
  id: string;
  name?: string;
  /** A day, "2026-03-09". */
  date?: string;
  chaptersNumbers?: readonly (number | string)[];
  /** Chapters of saved exams have ids, those of the review numbers alone. */
  chapters?: readonly (Pick<ChapterOption, 'number'> & Partial<ChapterOption>)[];
}

/** What a syllabus says of a class and its exams. */
export interface SyllabusExtraction {
  enrollmentData?: EnrollmentData;
  exams?: readonly ExamEntry[];
  GPTResponse?: unknown;
}

export interface ScheduleEntry {
  /** "exam"; others are homework, quizzes and the like. */
  type: string;
  title?: string;
  date?: string;
  textbookCoverage?: { chapters?: readonly { num: number | string }[] };
}

/** The answer of the syllabus service. */
export interface SyllabusAnalysisAnswer {
  validation?: unknown;
  data?: {
    schedule?: readonly ScheduleEntry[];
    school?: School;
    course?: { id?: string; code?: string; title?: string };
    professor?: readonly { id?: string; name?: string; firstName?: string; lastName?: string }[];
    lecture_time?: readonly { time?: string }[];
    textbook?: { isbn?: string };
  };
}

export function parseSyllabus(answer?: SyllabusAnalysisAnswer | null): SyllabusExtraction {
  const data = answer?.data;
  if (!data) throw new Error('Invalid syllabus data: syllabus data is required');
  const { id, name, shortName } = data.school ?? {};
  const school = id && name && shortName ? { id, name, shortName } : null;
  const { code, title } = data.course ?? {};
  const course = code && title ? { id: data.course?.id, code, name: title } : undefined;
  const textbookISBN = data.textbook?.isbn || undefined;
  const section: Section = {
    professor: readProfessor(data),
    meetingTime: data.lecture_time?.[0]?.time || undefined,
    textbookISBN,
  };
  const enrollment = { school, section, course, textbookISBN };
  return {
    enrollmentData: { activeStep: calculateActiveStepFromEnrollment(enrollment), ...enrollment },
    exams: (data.schedule ?? []).filter(({ type }) => type === 'exam').map(toExamEntry),
  };
}

/** What an upload yields for the review: an answer of the analysis is parsed, a finished record is kept as it is. */
export function normalizeAnswer(answer: SyllabusAnalysisAnswer | SyllabusExtraction): SyllabusExtraction {
  if ('validation' in answer) return parseSyllabus(answer);
  const record = answer as SyllabusExtraction;
  return {
    ...record,
    ...(record.exams && { exams: record.exams.map((exam) => ({ ...exam, id: exam.id || shortId() })) }),
  };
}

function readProfessor({ professor }: NonNullable<SyllabusAnalysisAnswer['data']>): Section['professor'] {
  const { id, name, firstName, lastName } = professor?.[0] ?? {};
  const fullName = name || (firstName && lastName ? `${firstName} ${lastName}` : undefined);
  return id && fullName ? { id, name: fullName } : undefined;
}

function toExamEntry({ title, date, textbookCoverage }: ScheduleEntry): ExamEntry {
  return {
    id: shortId(),
    name: title || undefined,
    date: date || undefined,
    chaptersNumbers: textbookCoverage?.chapters?.map(({ num }) => num) ?? [],
  };
}
