import {
  type Attempt,
  type BookQuestion,
  type ClassAssignment,
  type ClassFacts,
  listQuestions,
  type Student,
} from '@velmora/assignments/classes';
import { coverageDuplicationUtils } from '@velmora/assignments/foundation';

export type ProgressStatus = 'notstarted' | 'inprogress' | 'completed';

/** How far somebody is with some questions. */
export interface Progress {
  assigned: number;
  answered: number;
  /** Of the assigned ones. */
  percent: number;
  /** Per cent of the answered ones that were right at the first attempt; null before the first answer. */
  firstTry: number | null;
  status: ProgressStatus;
  /** Sections of the book that went badly, the worst first. */
  topics: string[];
}

/** Fewer right first answers than this, in per cent, and a topic needs to be reviewed. */
const WELL_ENOUGH = 60;
/** One slip in a whole class says nothing. */
const LEAST_ANSWERS = 3;

/** How far one student is with all assignments. */
export function countStudent(studentId: string, facts: ClassFacts): Progress {
  const attempts = facts.attempts.filter((attempt) => attempt.studentId === studentId);
  const asked = facts.assignments.flatMap((assignment) =>
    listQuestions(assignment, facts).map((question) => ({
      question,
      assignmentId: assignment.id,
      studentId,
    })),
  );
  return count(asked, attempts, facts, 1);
}

export interface AssignmentProgress extends Progress {
  /** Students who have answered every question, also as per cent of the class. */
  finished: number;
  finishedPercent: number;
}

/** How far a class is with one assignment. */
export function countAssignment(assignment: ClassAssignment, facts: ClassFacts): AssignmentProgress {
  const attempts = facts.attempts.filter((attempt) => attempt.assignmentId === assignment.id);
  const questions = listQuestions(assignment, facts);
  const asked = facts.students.flatMap(({ id }) =>
    questions.map((question) => ({ question, assignmentId: assignment.id, studentId: id })),
  );
  const answered = new Set(attempts.map(({ studentId, questionId }) => `${studentId} ${questionId}`));
  const hasFinished = ({ id }: Student) =>
    questions.length > 0 && questions.every(({ questionId }) => answered.has(`${id} ${questionId}`));
  const finished = facts.students.filter(hasFinished).length;
  return {
    ...count(asked, attempts, facts, LEAST_ANSWERS),
    finished,
    finishedPercent: toPercent(finished, facts.students.length),
  };
}

interface Asked {
  question: BookQuestion;
  assignmentId: string;
  studentId: string;
}

function count(asked: Asked[], attempts: Attempt[], { contents }: ClassFacts, least: number): Progress {
  const firsts = findFirsts(attempts);
  const answers = asked.flatMap(({ question, assignmentId, studentId }) => {
    const first = firsts.get(`${studentId} ${assignmentId} ${question.questionId}`);
    return first ? [{ pageId: question.pageId, isCorrect: first.isCorrect }] : [];
  });
  const [assigned, answered] = [asked.length, answers.length];
  const pages = [...new Set(answers.map(({ pageId }) => pageId))];
  const topics = pages
    .map((pageId) => ({ pageId, own: answers.filter((answer) => answer.pageId === pageId) }))
    .filter(({ own }) => own.length >= least && percentRight(own) < WELL_ENOUGH)
    .toSorted((one, other) => percentRight(one.own) - percentRight(other.own))
    .map(({ pageId }) => coverageDuplicationUtils.findNodeById(contents, pageId)?.title ?? '');
  return {
    assigned,
    answered,
    percent: toPercent(answered, assigned),
    firstTry: answered > 0 ? percentRight(answers) : null,
    status: answered === 0 ? 'notstarted' : answered < assigned ? 'inprogress' : 'completed',
    topics: topics.filter(Boolean),
  };
}

/** A student's first answer to each question of each assignment. */
function findFirsts(attempts: Attempt[]): Map<string, Attempt> {
  const firsts = new Map<string, Attempt>();
  for (const attempt of attempts) {
    const key = `${attempt.studentId} ${attempt.assignmentId} ${attempt.questionId}`;
    const known = firsts.get(key);
    if (!known || attempt.date < known.date) firsts.set(key, attempt);
  }
  return firsts;
}

function percentRight(answers: { isCorrect: boolean }[]): number {
  return toPercent(answers.filter(({ isCorrect }) => isCorrect).length, answers.length);
}

/** Only what is whole shows 100. */
function toPercent(part: number, whole: number): number {
  return whole > 0 ? Math.floor((100 * part) / whole) : 0;
}
