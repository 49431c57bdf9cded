/** Somebody on the roster of a course. */
export interface Student {
  id: string;
  name: string;
  email: string;
  role: 'student' | 'ta';
  status: 'active' | 'inactive';
  enrolledDate: string;
  /** The last day of a temporary access. */
  accessUntil?: string;
}

/** What an assignment covers, as authoring screens store it. */
export interface Coverage {
  chapters: {
    chapterId: string;
    id: string;
    chapterTitle: string;
    title: string;
    num: number;
    selectedNodeId: string;
    selectedNodeType: string | null;
  }[];
  /** The covered pages, and the entries above them. */
  pages: string[];
  sections: (string | null)[] | null;
  sectionIds: string[];
}

export interface Assignment {
  id: string;
  title: string;
  /** "yyyy-MM-dd" */
  date: string;
  /** "HH:mm" */
  time: string;
  timeZone: string;
  textbookCoverage: Coverage;
}

/** One answer of a student. All figures of a class are counted from these. */
export interface Attempt {
  /** Made by whoever sends the answer. */
  id: string;
  studentId: string;
  /** Null for practice that nobody has assigned. */
  assignmentId: string | null;
  questionId: string;
  optionId: string;
  isCorrect: boolean;
  date: string;
  helpOpened?: ('reading' | 'video' | 'ai')[];
  confidence?: 'needsreview' | 'okay' | 'great';
}

/** What somebody finds wrong with a question. */
export interface Report {
  questionId: string;
  userId: string;
  role: 'student' | 'instructor';
  reasons: string[];
  comment: string;
}

/** What the instructor has set for all assignments of a class; the service itself reads these two. */
export interface ClassSettings {
  /** Since when students see an assignment: "IMMEDIATE", else how long before it is due. */
  assignmentAvailability?: string;
  courseTimeZone?: string;
}

/** What a course does with one of its books. */
export interface ClassRecord {
  settings?: ClassSettings;
  students: Student[];
  assignments: Assignment[];
  attempts: Attempt[];
  reports: Report[];
}
