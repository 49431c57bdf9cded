import {
  type BookQuestion,
  type ChapterQuestions,
  type ClassAssignment,
  type ClassSettings,
  dueAt,
  listQuestions,
  listSectionQuestions,
  walkNodes,
} from '@velmora/assignments/classes';
import type { TocNode } from '@velmora/assignments/foundation';

/** A course that reads the book, as its student sees it. */
export interface PracticeClass {
  courseId: string;
  bookId: string;
  settings?: ClassSettings;
  assignments: readonly ClassAssignment[];
}

export interface PracticeFacts {
  questions: ChapterQuestions[];
  contents: TocNode[];
  classes: readonly PracticeClass[];
}

/** An assignment with the questions that it asks. */
export interface AssignedWork {
  assignment: ClassAssignment;
  room: PracticeClass;
  questions: readonly BookQuestion[];
}

export interface QuestionStep {
  kind: 'question';
  key: string;
  question: BookQuestion;
  /** Absent for practice that nobody has assigned. */
  work?: AssignedWork;
}

/** Follows the last question of an assignment that is asked here. */
export interface EndStep {
  kind: 'end';
  key: string;
  work: AssignedWork;
  /** The assignment's last question was among them. */
  isLast: boolean;
}

export type PracticeStep = QuestionStep | EndStep;

/** What there is to practise at a section: assigned questions first, and of those the ones that are wanted or due next. */
export function listSteps(
  sectionId: string,
  facts: PracticeFacts,
  wantedId: string | undefined,
  now: Date,
): PracticeStep[] {
  const open = new Set(listSectionQuestions(sectionId, facts));
  const assigned = listWork(facts, wantedId, now).flatMap((work): PracticeStep[] => {
    const { id } = work.assignment;
    const own = work.questions.filter((question) => open.delete(question));
    if (own.length === 0) return [];
    const isLast = own.includes(work.questions.at(-1)!);
    return [
      ...own.map((question) => toStep(question, work)),
      { kind: 'end', key: `end ${id}`, work, isLast },
    ];
  });
  return [...assigned, ...[...open].map((question) => toStep(question))];
}

function toStep(question: BookQuestion, work?: AssignedWork): QuestionStep {
  const key = `${work?.assignment.id ?? ''} ${question.questionId}`;
  return { kind: 'question', key, question, work };
}

/** Where to go on from a section without questions: to assigned work that is still open, else to the next questions. */
export function findNextSection(
  sectionId: string,
  facts: PracticeFacts,
  wantedId: string | undefined,
  now: Date,
  isOpen: (step: QuestionStep) => boolean,
): string | undefined {
  const assigned = listWork(facts, wantedId, now)
    .filter(({ assignment }) => assignment.id === wantedId || dueAt(assignment) >= now)
    .flatMap((work) => work.questions.map((question) => toStep(question, work)))
    .find(isOpen);
  if (assigned) return assigned.question.pageId;
  const asked = new Set(facts.questions.flatMap(({ questions }) => questions).map(({ pageId }) => pageId));
  const order = [...walkNodes(facts.contents)].map(({ id }) => id);
  const isAsked = (id: string) => asked.has(id);
  return order.slice(order.indexOf(sectionId) + 1).find(isAsked) ?? order.find(isAsked);
}

function listWork(facts: PracticeFacts, wantedId: string | undefined, now: Date): AssignedWork[] {
  const work = facts.classes.flatMap((room) =>
    room.assignments.map((assignment) => ({
      assignment,
      room,
      questions: listQuestions(assignment, facts),
      due: dueAt(assignment).getTime(),
    })),
  );
  const rank = ({ assignment, due }: (typeof work)[number]) =>
    assignment.id === wantedId ? 0 : due >= now.getTime() ? 1 : 2;
  // Of what is past due, the latest comes first.
  return work.toSorted(
    (one, other) => rank(one) - rank(other) || (rank(one) === 2 ? other.due - one.due : one.due - other.due),
  );
}
