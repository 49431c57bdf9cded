import type { TextbookCoverage } from '../foundation/contents/coverage.ts';
import type { TocNode } from '../foundation/contents/tocNode.ts';

/** What the service of classes tells. Odd spellings are those of its records. */
export interface Student {
  id: string;
  name: string;
  email: string;
  role: string;
  status: string;
  enrolledDate: string;
  /** The last day of a temporary access: "yyyy-MM-dd". */
  accessUntil?: string;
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

/** What can help with a question. */
export type HelpKind = 'reading' | 'video' | 'ai';

/** How sure a student is of a question: ids of the table of status colours. */
export type Confidence = 'needsreview' | 'okay' | 'great';

/** One answer of a student. All figures of a class are counted from these. */
export interface Attempt {
  /** Made by whoever sends the answer, so that one that is sent again counts once. */
  id: string;
  studentId: string;
  /** Null for practice that nobody has assigned. */
  assignmentId: string | null;
  questionId: string;
  optionId: string;
  isCorrect: boolean;
  date: string;
  /** Help that was opened for the question after this answer; for the first one, also before it. */
  helpOpened?: HelpKind[];
  confidence?: Confidence;
}

/** What a student's page tells of an answer. The service knows the student, grades the answer and dates it. */
export type Answer = Omit<Attempt, 'studentId' | 'isCorrect' | 'date'>;

export interface BookQuestion {
  questionId: string;
  /** The entry of the contents that the question is about. */
  pageId: string;
  question_type?: string;
  question_stem: string;
  options: { id: string; distractor: string; correct_choice: string }[];
  /** Why the right answer is right. */
  explanation?: string;
}

export interface ChapterQuestions {
  chapterId: string;
  questions: BookQuestion[];
}

/** What somebody finds wrong with a question. */
export interface ClassReport {
  questionId: string;
  /** Who has sent it; the service names nobody. */
  role: 'student' | 'instructor';
  /** Such as "notRelevant". */
  reasons: string[];
  comment: string;
}

/** What holds for all assignments of a class. Numbers are kept as texts; an empty one is not filled in. */
export interface ClassSettings {
  gradebookDisplayMode: string;
  equalWeightingBaseValue: string;
  /** "HH:mm" */
  defaultDueTime: string;
  courseTimeZone: string;
  allowLateWork: boolean;
  lateWorkPercent: string;
  lateWorkDeadlineType: string;
  /** A storage date, for the deadline "CUSTOM". */
  lateWorkCustomDate: string;
  assignmentAvailability: string;
}

/** What a course does with one of its books. A student is told of nobody else. */
export interface ClassRecord {
  /** Absent until the instructor has saved some. */
  settings?: ClassSettings;
  students: Student[];
  assignments: ClassAssignment[];
  attempts: Attempt[];
  reports: ClassReport[];
}

/** All that is known of a class and its book. */
export interface ClassFacts extends ClassRecord {
  questions: ChapterQuestions[];
  contents: TocNode[];
}
