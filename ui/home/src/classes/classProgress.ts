import {
  acceptedUntil,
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
  /** How many of the assigned questions are answered, in per cent. */
  percent: number;
  /** Per cent of the answered ones that were right at the first attempt; null before the first answer. */
  firstTry: number | null;
  status: ProgressStatus;
  /** Sections of the book that went badly, the worst first. */
  topics: string[];
  /** The same sections by their ids: several may have one title. */
  topicIds: string[];
}

/** Fewer right first answers than this, in per cent, and a topic needs to be reviewed. */
export const WELL_ENOUGH = 60;
/** One slip in a whole class says nothing. */
export const LEAST_ANSWERS = 3;

/** How far one student is with all assignments, or with one. */
export function countStudent(
  studentId: string,
  facts: ClassFacts,
  assignments: readonly ClassAssignment[] = facts.assignments,
): Progress {
  const asked = assignments.flatMap((assignment) =>
    listQuestions(assignment, facts).map((question) => ({
      question,
      assignmentId: assignment.id,
      studentId,
    })),
  );
  return count(asked, facts, 1);
}

export interface AssignmentProgress extends Progress {
  /** Students who have answered every question. */
  finished: number;
}

/** How far a class is with one assignment. */
export function countAssignment(assignment: ClassAssignment, facts: ClassFacts): AssignmentProgress {
  const questions = listQuestions(assignment, facts);
  const asked = facts.students.flatMap(({ id }) =>
    questions.map((question) => ({ question, assignmentId: assignment.id, studentId: id })),
  );
  const hasFinished = ({ id }: Student) =>
    questions.length > 0 &&
    questions.every(({ questionId }) => findAnswers(facts, id, assignment.id, questionId).length > 0);
  return { ...count(asked, facts, LEAST_ANSWERS), finished: facts.students.filter(hasFinished).length };
}

/** What a student has answered to a question of an assignment, the first answer first. Late ones may not count. */
export function findAnswers(
  facts: ClassFacts,
  studentId: string,
  assignmentId: string | null,
  questionId: string,
): readonly Attempt[] {
  return (
    indexOf(facts)
      .get(studentId)
      ?.get(assignmentId ?? '')
      ?.get(questionId) ?? []
  );
}

/** Only what is whole shows 100. */
export function toPercent(part: number, whole: number): number {
  if (part >= whole) return whole > 0 ? 100 : 0;
  return Math.min(99, Math.round((100 * part) / whole));
}

/** Why nobody waits for the answers of somebody in a class. */
export function exemptionOf({ role, status }: Student): 'inactive' | 'ta' | undefined {
  if (status.toLowerCase() === 'inactive') return 'inactive';
  return role.toLowerCase() === 'ta' ? 'ta' : undefined;
}

/** The class without those who help to teach it and those who have left. */
export function withoutOthers(facts: ClassFacts): ClassFacts {
  return { ...facts, students: facts.students.filter((student) => !exemptionOf(student)) };
}

interface Asked {
  question: BookQuestion;
  assignmentId: string;
  studentId: string;
}

function count(asked: readonly Asked[], facts: ClassFacts, least: number): Progress {
  const answers = asked.flatMap(({ question, assignmentId, studentId }) => {
    const [first] = findAnswers(facts, studentId, assignmentId, question.questionId);
    return first ? [{ pageId: question.pageId, isCorrect: first.isCorrect }] : [];
  });
  const [assigned, answered] = [asked.length, answers.length];
  const topics = [...groupBy(answers, ({ pageId }) => pageId)]
    .filter(([, own]) => own.length >= least && percentRight(own) < WELL_ENOUGH)
    .toSorted(([, one], [, other]) => percentRight(one) - percentRight(other))
    .map(([pageId]) => ({ pageId, title: titleOf(pageId, facts) }))
    .filter(({ title }) => title);
  return {
    assigned,
    answered,
    percent: toPercent(answered, assigned),
    firstTry: answered > 0 ? percentRight(answers) : null,
    status: answered === 0 ? 'notstarted' : answered < assigned ? 'inprogress' : 'completed',
    topics: topics.map(({ title }) => title),
    topicIds: topics.map(({ pageId }) => pageId),
  };
}

export function titleOf(pageId: string, { contents }: ClassFacts): string {
  return coverageDuplicationUtils.findNodeById(contents, pageId)?.title ?? '';
}

type AnswerIndex = Map<string, Map<string, Map<string, Attempt[]>>>;

const indexes = new WeakMap<ClassFacts, AnswerIndex>();

/** The answers that count, by student, assignment and question. Every figure asks for them. */
function indexOf(facts: ClassFacts): AnswerIndex {
  const known = indexes.get(facts);
  if (known) return known;
  const ends = new Map(
    facts.assignments.map((assignment) => [assignment.id, acceptedUntil(assignment, facts.settings)]),
  );
  const counted = facts.attempts.filter(({ assignmentId, date }) => {
    const end = ends.get(assignmentId ?? '');
    return !end || new Date(date) <= end;
  });
  const sorted = counted.toSorted((one, other) => (one.date < other.date ? -1 : 1));
  // Maps in maps are asked some times faster than one whose keys have to be put together.
  const index = divide(
    sorted,
    ({ studentId }) => studentId,
    (ofStudent) =>
      divide(
        ofStudent,
        ({ assignmentId }) => assignmentId ?? '',
        (ofAssignment) => groupBy(ofAssignment, ({ questionId }) => questionId),
      ),
  );
  indexes.set(facts, index);
  return index;
}

function divide<Item, Part>(
  items: readonly Item[],
  keyOf: (item: Item) => string,
  toPart: (items: readonly Item[]) => Part,
): Map<string, Part> {
  return new Map([...groupBy(items, keyOf)].map(([key, own]) => [key, toPart(own)]));
}

export function groupBy<Item>(items: readonly Item[], keyOf: (item: Item) => string): Map<string, Item[]> {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}

function percentRight(answers: readonly { isCorrect: boolean }[]): number {
  return toPercent(answers.filter(({ isCorrect }) => isCorrect).length, answers.length);
}
