import type { TextbookCoverage } from '@velmora/assignments/foundation';

/** What the service of classes tells. Odd spellings are those of its records. */
export interface Student {
  id: string;
  name: string;
  email: string;
  role: string;
  status: string;
  enrolledDate: string;
}

export interface ClassAssignment {
  id: string;
  title: string;
  /** "yyyy-MM-dd" */
  date: string;
  /** "HH:mm", on clocks in `timeZone`. */
  time?: string;
  timeZone?: string;
  textbookCoverage?: TextbookCoverage;
}

/** One answer of a student. All figures of a class are counted from these. */
export interface Attempt {
  studentId: string;
  assignmentId: string;
  questionId: string;
  optionId: string;
  isCorrect: boolean;
  date: string;
}

export interface BookQuestion {
  questionId: string;
  /** The entry of the contents that the question is about. */
  pageId: string;
  question_stem: string;
  options: { id: string; distractor: string; correct_choice: string }[];
}

export interface ChapterQuestions {
  chapterId: string;
  questions: BookQuestion[];
}

export interface ClassRecord {
  students: Student[];
  assignments: ClassAssignment[];
  attempts: Attempt[];
}
