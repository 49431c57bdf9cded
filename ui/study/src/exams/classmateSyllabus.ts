import { format, isValid, parseISO } from 'date-fns';

import type { ExamRecord } from '../services/examRecord.ts';
import type { EnrollmentData, SyllabusExtraction } from '../syllabus/extraction.ts';
import { EnrollmentStepId, getExamWithChapters } from '../utilities/examChapters.ts';
import { shortId } from '../utilities/values.ts';

/** A class of the course platform as the section manager finds it. */
export interface SectionRecord {
  alternateId: string;
  termStartDate?: string;
  termEndDate?: string;
  meetingDays?: string;
  startTime?: string | null;
  endTime?: string | null;
  Course?: {
    title?: string;
    code?: string;
    School?: { alternateId: string; name: string; shortName: string };
  };
  Professor?: { alternateId?: string; firstName: string; lastName: string };
  Textbook?: { isbn?: string };
  SectionDate?: readonly { examId: string; date: string; chapters_seq?: string }[];
  Exam?: readonly { id: string; name: string }[];
}

/** Such a plan has complete exams, each with an id of its own. */
interface SharedPlan extends SyllabusExtraction {
  enrollmentData: EnrollmentData;
  exams: (ExamRecord & { id: string })[];
}

/** What a classmate's syllabus has told of the class, for the student to confirm. */
export function buildExtractionFromSection(section: SectionRecord): SharedPlan {
  const { Course: course, Professor: professor, termStartDate, termEndDate, SectionDate = [] } = section;
  const { School: school } = course ?? {};
  const textbookISBN = section.Textbook?.isbn || undefined;
  const enrollmentData: EnrollmentData = {
    activeStep: EnrollmentStepId.MATCHED_SYLLABUS,
    finished: true,
    textbookISBN,
    school: school && { id: school.alternateId, name: school.name, shortName: school.shortName },
    course: course && { name: course.title, code: course.code },
    section: {
      id: section.alternateId,
      termStartDate,
      termEndDate,
      meetingTime: [
        section.meetingDays ?? '',
        toClockTime(section.startTime),
        toClockTime(section.endTime),
      ].join(' '),
      textbookISBN,
      professor: professor?.alternateId
        ? { id: professor.alternateId, name: `Prof. ${professor.firstName} ${professor.lastName}` }
        : undefined,
    },
  };
  const nameOf = (id: string) => section.Exam?.find((exam) => exam.id === id)?.name ?? '-';
  const exams = SectionDate.map(({ examId, date, chapters_seq }) => ({
    ...getExamWithChapters({ name: nameOf(examId), date, chapters_seq }),
    id: shortId(),
  }));
  return { enrollmentData, exams };
}

/** "09:05 am" */
function toClockTime(time?: string | null): string {
  const date = parseISO(time ?? '');
  return isValid(date) ? format(date, 'hh:mm aaa') : '';
}
