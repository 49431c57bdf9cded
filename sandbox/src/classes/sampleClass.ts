import { createHash } from 'node:crypto';

import type { BookQuestion, ChapterQuestions, ContentsNode } from '../../library/index.ts';
import type { Account } from '../identity/accounts.ts';
import type { Assignment, Attempt, ClassRecord, Coverage, Report, Student } from './classRecord.ts';
import { STUDENTS } from './students.table.ts';

const DAY = 86_400_000;
const CONFIDENCES = ['needsreview', 'okay'] as const;

interface AssignmentPlan {
  title: string;
  /** The files of the covered pages. */
  pages: string[];
  /** From today. */
  dueIn: number;
  /** How much of the class has begun. */
  begun: number;
  /** How much of it the sample student has answered. */
  own: number;
}

const PLANS: AssignmentPlan[] = [
  { title: 'Waves on a rope', pages: ['ch1-what', 'ch1-kinds', 'ch1-anatomy'], dueIn: -20, begun: 1, own: 1 },
  {
    title: 'How fast, how tight',
    pages: ['ch1-speed', 'ch1-string', 'ch1-meeting'],
    dueIn: -6,
    begun: 0.85,
    own: 0.5,
  },
  {
    title: 'What sound is',
    pages: ['ch2-pressure', 'ch2-speed', 'ch2-pitch'],
    dueIn: 3,
    begun: 0.5,
    own: 0.4,
  },
  { title: 'Loudness and echoes', pages: ['ch2-loudness', 'ch2-echo'], dueIn: 10, begun: 0.1, own: 0 },
  {
    title: 'Strings and pipes',
    pages: ['ch3-standing', 'ch3-strings', 'ch3-pipes'],
    dueIn: 24,
    begun: 0,
    own: 0,
  },
];

/** What students have found wrong with questions of the second assignment. */
const REPORTS: Omit<Report, 'userId' | 'role'>[] = [
  {
    questionId: 'ch1-speed-1',
    reasons: ['notCorrect'],
    comment: 'I get another result. Is the frequency meant, or the period?',
  },
  { questionId: 'ch1-speed-1', reasons: ['notRelevant', 'notCorrect'], comment: '' },
  { questionId: 'ch1-speed-1', reasons: ['somethingElse'], comment: 'Two answers look the same to me.' },
  { questionId: 'ch1-string-1', reasons: ['notRelevant'], comment: 'We had this only a section later.' },
];

/** Places on the list of those who have yet to get the book, and for how many days they can read it. */
const TEMPORARY: Record<number, number> = { 6: 5, 15: 9 };

/** The class as the instructor finds it. The course on waves has assignments; other classes have yet to begin. */
export function makeSampleClass(
  courseId: string,
  contents: readonly ContentsNode[],
  questions: readonly ChapterQuestions[],
  members: readonly Account[],
  now: Date,
): ClassRecord {
  const students = [...members.map((account) => toStudent(account, now)), ...listStudents(courseId, now)];
  if (courseId !== 'phys-110' || questions.length === 0) {
    return { students, assignments: [], attempts: [], reports: [] };
  }
  const planned = PLANS.map((plan, index) => ({
    plan,
    assignment: toAssignment(plan, index, contents, now),
  }));
  const all = questions.flatMap((chapter) => chapter.questions);
  return {
    students,
    assignments: planned.map(({ assignment }) => assignment),
    attempts: planned.flatMap(({ plan, assignment }) => answer(plan, assignment, all, students, now)),
    reports: REPORTS.map((report, index) => ({
      ...report,
      role: 'student',
      userId: students.at(-1 - index)!.id,
    })),
  };
}

function toStudent({ profile }: Account, now: Date): Student {
  return {
    id: profile.id,
    name: `${String(profile.firstName)} ${String(profile.lastName)}`,
    email: String(profile.email),
    role: 'student',
    status: 'active',
    enrolledDate: toDay(new Date(now.getTime() - 39 * DAY)),
  };
}

function listStudents(courseId: string, now: Date): Student[] {
  return (STUDENTS[courseId] ?? []).map((name, index) => ({
    id: `${courseId}-student-${index + 1}`,
    name,
    email: `${name
      .normalize('NFD')
      .replace(/[^a-z ]/gi, '')
      .trim()
      .toLowerCase()
      .replaceAll(' ', '.')}@northfield.example`,
    role: 'student',
    status: 'active',
    enrolledDate: toDay(new Date(now.getTime() - (38 - (index % 9)) * DAY)),
    ...(courseId === 'phys-110' &&
      TEMPORARY[index] && { accessUntil: toDay(new Date(now.getTime() + TEMPORARY[index] * DAY)) }),
  }));
}

function toAssignment(
  plan: AssignmentPlan,
  index: number,
  contents: readonly ContentsNode[],
  now: Date,
): Assignment {
  return {
    id: `sample-${index + 1}`,
    title: plan.title,
    date: toDay(new Date(now.getTime() + plan.dueIn * DAY)),
    time: '23:59',
    timeZone: findTimeZone(),
    textbookCoverage: cover(plan.pages, contents),
  };
}

/** A machine may name none that is known. */
function findTimeZone(): string {
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
  return timeZone && timeZone !== 'Etc/Unknown' ? timeZone : 'UTC';
}

/** All pages of a plan lie in one chapter. */
function cover(files: readonly string[], contents: readonly ContentsNode[]): Coverage {
  const isPlanned = ({ href }: ContentsNode) => files.some((file) => href?.endsWith(`/${file}.xhtml`));
  const position = contents.findIndex(({ children }) => children.some(isPlanned));
  const chapter = contents[position]!;
  const pages = chapter.children.filter(isPlanned);
  const { id: chapterId, title } = chapter;
  const first = pages[0]!.id;
  return {
    chapters: [
      {
        chapterId,
        id: first,
        chapterTitle: title,
        title,
        num: position + 1,
        selectedNodeId: first,
        selectedNodeType: 'section',
      },
    ],
    pages: [...pages.map(({ id }) => id), chapterId],
    sections: pages.map((page) => /^[\d.]+/.exec(page.title)?.[0] ?? null),
    sectionIds: [],
  };
}

/** Some students are quick and some questions hard; the same ones in every new service. */
function answer(
  { begun, own, dueIn }: AssignmentPlan,
  assignment: Assignment,
  all: readonly BookQuestion[],
  students: readonly Student[],
  now: Date,
): Attempt[] {
  const questions = all.filter(({ pageId }) => assignment.textbookCoverage.pages.includes(pageId));
  return students.flatMap(({ id: studentId }, position) => {
    const isOwn = position === 0;
    if (!isOwn && chance(studentId, assignment.id) >= begun) return [];
    const isDone = dueIn < 0 && chance(studentId, 'patience') > 0.12;
    const share = isOwn ? own : isDone ? 1 : chance(studentId, 'pace');
    const answered = questions.slice(0, Math.ceil(questions.length * share));
    const lastDay = Math.min(dueIn, -1) - 4 * chance(studentId, assignment.id, 'day');
    return answered.flatMap((question, index) => {
      const skill = chance(studentId) * 0.5 + 0.5;
      const isHard = chance(question.questionId) > 0.7;
      const isKnown = chance(studentId, question.questionId) < skill * (isHard ? 0.5 : 1);
      const right = question.options.find((option) => option.correct_choice === 'Yes')!;
      const wrong = question.options.filter((option) => option !== right);
      const slip = wrong[Math.floor(chance(studentId, question.questionId, 'slip') ** 2 * wrong.length)]!;
      // Who was wrong tries again, but for a few.
      const choices = isKnown
        ? [right]
        : [slip, ...(chance(question.questionId, studentId) > 0.15 ? [right] : [])];
      return choices.map((option, attempt) => ({
        id: `${assignment.id}-${question.questionId}-${attempt + 1}`,
        studentId,
        assignmentId: assignment.id,
        questionId: question.questionId,
        optionId: option.id,
        isCorrect: option === right,
        date: new Date(now.getTime() + lastDay * DAY + (index * 3 + attempt) * 60_000).toISOString(),
        // Whoever was wrong looks for help.
        ...(attempt === 0 && choices.length > 1 && { helpOpened: ['reading' as const] }),
        // Half of the answers were rated.
        ...(attempt === choices.length - 1 &&
          chance(studentId, question.questionId, 'rates') < 0.5 && {
            confidence: isKnown ? ('great' as const) : CONFIDENCES[index % 2],
          }),
      }));
    });
  });
}

/** A number from 0 to below 1 that is always the same for the same texts. */
function chance(...texts: string[]): number {
  return createHash('sha1').update(texts.join('/')).digest().readUInt32BE(0) / 2 ** 32;
}

function toDay(date: Date): string {
  return date.toISOString().slice(0, 10);
}
