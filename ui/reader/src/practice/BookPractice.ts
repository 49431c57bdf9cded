import {
  type Answer,
  type Attempt,
  type Confidence,
  fetchClass,
  fetchQuestions,
  type HelpKind,
  keptAnswers,
  reportQuestion,
} from '@velmora/assignments/classes';
import { getIsStudent, type ShelfBook } from '@velmora/framework/books';
import { getFeatureFlags } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';
import { getStore } from '@velmora/framework/stores';
import { isDalvoEnabled } from '@velmora/framework/subscriptions';
import { loadContents } from '@velmora/pipeline/assets';
import { downloadManager } from '@velmora/pipeline/downloads';
import { isAxiosError } from 'axios';
import { computed, makeAutoObservable, observable, observableRef, runInAction } from 'mobx';

import { loadWidget } from './loadWidget.ts';
import { mergeAttempts } from './mergeAttempts.ts';
import type { PracticeClass, PracticeFacts, QuestionStep } from './practiceSteps.ts';

/** Where the student is with a question, for as long as the window is open. */
export interface QuestionView {
  selectedOptionId: string | null;
  isHelpExpanded: boolean;
  isHelpUnlocked: boolean;
  /** Before the first answer. */
  helpOpened: readonly HelpKind[];
}

const NEW_VIEW: QuestionView = {
  selectedOptionId: null,
  isHelpExpanded: true,
  isHelpUnlocked: false,
  helpOpened: [],
};

/** The questions of one book, and what the student makes of them. */
export class BookPractice {
  /** Absent until they have been loaded once; they stand while newer ones are fetched. */
  facts: PracticeFacts | undefined = undefined;
  hasFailed = false;
  /** The assignment with which the book was opened. */
  wantedId: string | undefined = undefined;
  /** The question that is reported, or was last. */
  reported: { step: QuestionStep; isOpen: boolean } | undefined = undefined;
  /** The step at which the student was last. */
  leftKey: string | undefined = undefined;
  readonly bookId: string;
  /** What was written at the end of assignments and not sent. */
  readonly drafts = new Map<string, string>();
  /** In the order in which they were given. */
  private readonly attempts = observable.map<string, Attempt>({}, { deep: false });
  private readonly views = observable.map<string, QuestionView>({}, { deep: false });
  private isLoading = false;

  constructor(bookId: string) {
    this.bookId = bookId;
    makeAutoObservable<this, 'isLoading' | 'attempts' | 'attemptsByStep' | 'views'>(this, {
      facts: observableRef,
      reported: observableRef,
      bookId: false,
      leftKey: false,
      drafts: false,
      attempts: false,
      attemptsByStep: computed({ keepAlive: true }),
      views: false,
      isLoading: false,
    });
  }

  /** Fetches questions, assignments and answers, and the widget that shows them. */
  async load(): Promise<void> {
    if (this.isLoading) return;
    this.isLoading = true;
    this.hasFailed = false;
    try {
      await keptAnswers.send();
      const [questions, contents, classes] = await Promise.all([
        fetchQuestions(findServiceId(this.bookId)),
        loadContents(this.bookId),
        Promise.all(listClasses(this.bookId).map((entry) => this.fetchClass(entry))),
        loadWidget(),
      ]);
      runInAction(() => {
        this.facts = { questions, contents, classes: classes.flat() };
        // What an earlier window could not send was answered all the same.
        for (const { courseId, bookId, answer } of keptAnswers.list()) {
          const isHere = classes.flat().some((room) => room.courseId === courseId && room.bookId === bookId);
          if (isHere && !this.attempts.has(answer.id)) this.attempts.set(answer.id, this.toAttempt(answer));
        }
      });
    } catch (error) {
      console.warn('There is nothing to practise with:', withoutSecrets(error));
      runInAction(() => (this.hasFailed = true));
    } finally {
      this.isLoading = false;
    }
  }

  noteStep(key: string | undefined): void {
    this.leftKey = key;
  }

  viewOf({ key }: QuestionStep): QuestionView {
    return this.views.get(key) ?? NEW_VIEW;
  }

  changeView(step: QuestionStep, changes: Partial<QuestionView>): void {
    this.views.set(step.key, { ...this.viewOf(step), ...changes });
  }

  /** The student's answers to a question, as part of an assignment or apart from all. */
  attemptsAt({ question, work }: Pick<QuestionStep, 'question' | 'work'>): readonly Attempt[] {
    return this.attemptsByStep.get(keyOf(question.questionId, work?.assignment.id)) ?? [];
  }

  /** Sorted once for all questions: what is still open is looked for among thousands of them. */
  private get attemptsByStep(): ReadonlyMap<string, readonly Attempt[]> {
    const sorted = new Map<string, Attempt[]>();
    for (const attempt of this.attempts.values()) {
      const key = keyOf(attempt.questionId, attempt.assignmentId);
      const own = sorted.get(key);
      if (own) own.push(attempt);
      else sorted.set(key, [attempt]);
    }
    return sorted;
  }

  answer(step: QuestionStep, optionId: string): void {
    const { question, work } = step;
    const { helpOpened } = this.viewOf(step);
    const answer = {
      id: crypto.randomUUID(),
      assignmentId: work?.assignment.id ?? null,
      questionId: question.questionId,
      optionId,
      ...(helpOpened.length > 0 && { helpOpened: [...helpOpened] }),
    };
    this.keep(step, this.toAttempt(answer));
    this.changeView(step, { selectedOptionId: null, helpOpened: [] });
  }

  noteHelp(step: QuestionStep, kind: HelpKind): void {
    const last = this.attemptsAt(step).at(-1);
    const { helpOpened = [] } = last ?? this.viewOf(step);
    if (helpOpened.includes(kind)) return;
    if (last) this.keep(step, { ...last, helpOpened: [...helpOpened, kind] });
    else this.changeView(step, { helpOpened: [...helpOpened, kind] });
  }

  rate(step: QuestionStep, confidence: Confidence): void {
    const last = this.attemptsAt(step).at(-1);
    if (last) this.keep(step, { ...last, confidence });
  }

  openReport(step: QuestionStep): void {
    this.reported = { step, isOpen: true };
  }

  closeReport(): void {
    if (this.reported) this.reported = { ...this.reported, isOpen: false };
  }

  async report(step: QuestionStep, reasons: string[], comment: string): Promise<void> {
    const room = this.classOf(step);
    if (!room) throw new Error('No class hears of the report.');
    const { questionId } = step.question;
    await reportQuestion(room.courseId, room.bookId, { questionId, reasons, comment });
  }

  /** Where answers to a question are kept. Nobody keeps those of a book without a class. */
  classOf({ work }: Pick<QuestionStep, 'work'>): PracticeClass | undefined {
    return work?.room ?? this.facts?.classes[0];
  }

  /** As the service will know the answer. */
  private toAttempt(answer: Answer): Attempt {
    const option = this.facts?.questions
      .flatMap(({ questions }) => questions)
      .find(({ questionId }) => questionId === answer.questionId)
      ?.options.find(({ id }) => id === answer.optionId);
    return {
      ...answer,
      studentId: getStore('user')?.id ?? '',
      isCorrect: option?.correct_choice === 'Yes',
      date: new Date().toISOString(),
    };
  }

  private keep(step: QuestionStep, attempt: Attempt): void {
    this.attempts.set(attempt.id, attempt);
    const room = this.classOf(step);
    if (!room) return;
    const { studentId: _student, isCorrect: _isCorrect, date: _date, ...answer } = attempt;
    keptAnswers.put({ courseId: room.courseId, bookId: room.bookId, answer: answer satisfies Answer });
  }

  private async fetchClass(entry: ShelfBook): Promise<PracticeClass[]> {
    const { course_id: courseId = '', bookId = '' } = entry;
    try {
      const { settings, assignments, attempts } = await fetchClass(courseId ?? '', bookId);
      const waiting = new Set(keptAnswers.list().map(({ answer }) => answer.id));
      const merged = mergeAttempts([...this.attempts.values()], attempts, waiting);
      runInAction(() => this.attempts.replace(merged.map((attempt) => [attempt.id, attempt])));
      return [{ courseId: courseId ?? '', bookId, settings, assignments }];
    } catch (error) {
      // Whoever isn't in the class any more can still practise.
      if (isAxiosError(error) && [403, 404].includes(error.response?.status ?? 0)) return [];
      throw error;
    }
  }
}

function keyOf(questionId: string, assignmentId?: string | null): string {
  return `${assignmentId ?? ''} ${questionId}`;
}

const practices = new Map<string, BookPractice>();

/** Whoever comes back to a book finds its questions as they were. */
export function openPractice(bookId: string): BookPractice {
  const key = `${getStore('user')?.id ?? ''} ${bookId}`;
  const practice = practices.get(key) ?? new BookPractice(bookId);
  practices.set(key, practice);
  return practice;
}

/** The classes in which the user studies with the book; the shelf has an entry for each. */
export function listClasses(bookId: string): ShelfBook[] {
  const listed = getStore('bookshelves')?.getAllBooks() ?? [];
  const stored: ShelfBook = downloadManager.findStored(bookId)?.entry ?? {};
  const entries = listed.some(({ id }) => id === bookId)
    ? listed.filter(({ id }) => id === bookId)
    : [stored];
  return entries.filter(
    (entry) => entry.course_id && getIsStudent(entry) && isDalvoEnabled(entry, getFeatureFlags()),
  );
}

/** The study videos that go with a book. */
export function findChannel(bookId: string): string | undefined {
  const stored: ShelfBook = downloadManager.findStored(bookId)?.entry ?? {};
  return stored.channel_id ?? undefined;
}

/** Services of classes know a book by its own id, the reader by that of the product. */
export function findServiceId(bookId: string): string {
  return downloadManager.findStored(bookId)?.entry.bookId || bookId;
}
