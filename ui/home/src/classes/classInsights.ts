import {
  type Attempt,
  type BookQuestion,
  type ClassAssignment,
  type ClassFacts,
  dueAt,
  type HelpKind,
  listQuestions,
} from '@velmora/assignments/classes';

import {
  countStudent,
  findAnswers,
  groupBy,
  LEAST_ANSWERS,
  titleOf,
  toPercent,
  WELL_ENOUGH,
} from './classProgress.ts';

/** Where a student stands with an assignment. */
export const STANDINGS = ['onTime', 'late', 'inProgress', 'notStarted'] as const;
export type Standing = (typeof STANDINGS)[number];

export function standingOf(
  studentId: string,
  assignment: ClassAssignment,
  facts: ClassFacts,
  due = dueAt(assignment),
): Standing {
  const questions = listQuestions(assignment, facts);
  const firsts = questions.flatMap(
    ({ questionId }) => findAnswers(facts, studentId, assignment.id, questionId)[0] ?? [],
  );
  if (firsts.length === 0) return 'notStarted';
  if (firsts.length < questions.length) return 'inProgress';
  return firsts.some(({ date }) => new Date(date) > due) ? 'late' : 'onTime';
}

/** How many students stand where. */
export function countStandings(assignment: ClassAssignment, facts: ClassFacts): Record<Standing, number> {
  const counts = { onTime: 0, late: 0, inProgress: 0, notStarted: 0 };
  const due = dueAt(assignment);
  for (const { id } of facts.students) counts[standingOf(id, assignment, facts, due)] += 1;
  return counts;
}

/** Students whose first answers went badly, the worst first. */
export function listStruggling(assignment: ClassAssignment, facts: ClassFacts): ClassFacts['students'] {
  return facts.students
    .map((student) => ({ student, progress: countStudent(student.id, facts, [assignment]) }))
    .filter(({ progress }) => progress.answered >= LEAST_ANSWERS && (progress.firstTry ?? 100) < WELL_ENOUGH)
    .toSorted((one, other) => one.progress.firstTry! - other.progress.firstTry!)
    .map(({ student }) => student);
}

/** What a class has made of one question. Only students who have answered it are counted. */
export interface QuestionInsight {
  question: BookQuestion;
  /** Its place in the assignment, from 1. */
  number: number;
  answered: number;
  /** Per cent of them who were right at once, after more than one try, and not yet. */
  rightAtFirst: number;
  rightLater: number;
  notYetRight: number;
  /** Per cent of them who opened help of a kind. */
  help: Partial<Record<HelpKind, number>>;
  /** The wrong answer that most gave at first. */
  commonMistake: string | undefined;
  /** Students who were wrong at first. */
  struggling: string[];
  /** By students. */
  reports: number;
}

export function studyQuestions(assignment: ClassAssignment, facts: ClassFacts): QuestionInsight[] {
  return listQuestions(assignment, facts).map((question, index) => {
    const { questionId } = question;
    const all = facts.students
      .map(({ id }) => findAnswers(facts, id, assignment.id, questionId))
      .filter((answers) => answers.length > 0);
    const share = (wanted: (answers: readonly Attempt[]) => boolean) =>
      toPercent(all.filter(wanted).length, all.length);
    const mistakes = all.map(([first]) => first!).filter(({ isCorrect }) => !isCorrect);
    const helpKinds = new Set(all.flat().flatMap(({ helpOpened = [] }) => helpOpened));
    return {
      question,
      number: index + 1,
      answered: all.length,
      rightAtFirst: share(([first]) => first!.isCorrect),
      rightLater: share(([first, ...others]) => !first!.isCorrect && others.some(isRight)),
      notYetRight: share((answers) => !answers.some(isRight)),
      help: Object.fromEntries(
        [...helpKinds].map((kind) => [
          kind,
          share((answers) => answers.some(({ helpOpened }) => helpOpened?.includes(kind))),
        ]),
      ),
      commonMistake: findMostCommon(mistakes.map(({ optionId }) => optionId)),
      struggling: mistakes.map(({ studentId }) => studentId),
      reports: listReports(questionId, facts).length,
    };
  });
}

export function listReports(questionId: string, { reports }: ClassFacts): ClassFacts['reports'] {
  return reports.filter((report) => report.questionId === questionId && report.role === 'student');
}

/** Questions that went badly in a class, the worst first. */
export function listHardest(questions: readonly QuestionInsight[]): QuestionInsight[] {
  return questions
    .filter(({ answered, rightAtFirst }) => answered >= LEAST_ANSWERS && rightAtFirst < WELL_ENOUGH)
    .toSorted((one, other) => one.rightAtFirst - other.rightAtFirst);
}

/** What a class has made of the questions about one section of the book. */
export interface TopicInsight {
  pageId: string;
  title: string;
  questions: QuestionInsight[];
  /** Null while too few have answered. */
  rightAtFirst: number | null;
  reports: number;
}

export function groupTopics(questions: readonly QuestionInsight[], facts: ClassFacts): TopicInsight[] {
  return [...groupBy(questions, ({ question }) => question.pageId)].map(([pageId, own]) => {
    const answers = own.reduce((sum, { answered }) => sum + answered, 0);
    const mistakes = own.reduce((sum, { struggling }) => sum + struggling.length, 0);
    return {
      pageId,
      title: titleOf(pageId, facts),
      questions: own.toSorted(byNeed),
      rightAtFirst: answers >= LEAST_ANSWERS ? toPercent(answers - mistakes, answers) : null,
      reports: own.reduce((sum, { reports }) => sum + reports, 0),
    };
  });
}

/** Those that a class should look at again, and those whose questions were reported. */
export function listDifficultTopics(
  questions: readonly QuestionInsight[],
  facts: ClassFacts,
): TopicInsight[] {
  return groupTopics(questions, facts)
    .filter(({ rightAtFirst, reports }) => reports > 0 || (rightAtFirst ?? 100) < WELL_ENOUGH)
    .toSorted((one, other) => (one.rightAtFirst ?? 100) - (other.rightAtFirst ?? 100));
}

/** What was reported comes first, then what was hard. */
function byNeed(one: QuestionInsight, other: QuestionInsight): number {
  return Number(other.reports > 0) - Number(one.reports > 0) || one.rightAtFirst - other.rightAtFirst;
}

/** What one student has made of one question. */
export interface AnsweredQuestion {
  question: BookQuestion;
  assignmentId: string | null;
  number: number;
  answers: readonly Attempt[];
  state: 'right' | 'later' | 'wrong' | 'open';
}

export function studyAnswers(
  studentId: string,
  assignment: ClassAssignment,
  facts: ClassFacts,
): AnsweredQuestion[] {
  return listQuestions(assignment, facts).map((question, index) => {
    const answers = findAnswers(facts, studentId, assignment.id, question.questionId);
    return { question, assignmentId: assignment.id, number: index + 1, answers, state: stateOf(answers) };
  });
}

export function stateOf(answers: readonly Attempt[]): AnsweredQuestion['state'] {
  if (answers.length === 0) return 'open';
  if (answers[0]!.isCorrect) return 'right';
  return answers.some(isRight) ? 'later' : 'wrong';
}

function isRight({ isCorrect }: Attempt): boolean {
  return isCorrect;
}

function findMostCommon(ids: readonly string[]): string | undefined {
  const groups = [...groupBy(ids, (id) => id)];
  return groups.toSorted(([, one], [, other]) => other.length - one.length)[0]?.[0];
}
