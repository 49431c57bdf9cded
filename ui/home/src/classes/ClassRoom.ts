import {
  type AssignmentChanges,
  type Attempt,
  changeAssignments,
  type ClassAssignment,
  type ClassFacts,
  type ClassReport,
  type ClassSettings,
  type Confidence,
  fetchClass,
  fetchQuestions,
  keptAnswers,
  removeStudent,
  reportQuestion,
  saveAnswer,
  saveClassSettings,
} from '@velmora/assignments/classes';
import { getIsStudent } from '@velmora/framework/books';
import { getFeatureFlags } from '@velmora/framework/environment';
import { withoutSecrets } from '@velmora/framework/logging';
import { isDalvoEnabled } from '@velmora/framework/subscriptions';
import { loadContents } from '@velmora/pipeline/assets';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { isAxiosError } from 'axios';
import { compareStructural, makeAutoObservable, observableRef, runInAction } from 'mobx';

import { isMade, type KnownAssignment, withNews, withoutTouched } from './assignmentChanges.ts';

/** What was told so short a time ago is not asked for again by the next part of the page. */
const FRESH = 5000;

/** One class: what a course does with one of its books. */
export class ClassRoom {
  /** Absent until they have been loaded once; they stand while newer ones are fetched. */
  facts: ClassFacts | undefined = undefined;
  hasFailed = false;
  /** The service answers, but not to this user, who may have been taken out of the class. */
  isRefused = false;
  readonly book: CourseEntry;
  private isLoading = false;
  private loadedAt = -FRESH;
  /** Only the answer to the newest request counts. */
  private lastRequest = 0;
  private lastLoading: Promise<void> = Promise.resolve();
  private lastChange: Promise<unknown> = Promise.resolve();
  private readonly ratings = new Map<string, Attempt>();
  /** Changes of assignments since the last that was made, with what was known before each. */
  private failed: [changes: AssignmentChanges, known: readonly KnownAssignment[]][] = [];

  constructor(book: CourseEntry) {
    this.book = book;
    makeAutoObservable<
      this,
      'isLoading' | 'loadedAt' | 'lastRequest' | 'lastLoading' | 'lastChange' | 'ratings' | 'failed'
    >(this, {
      facts: observableRef,
      book: false,
      isLoading: false,
      loadedAt: false,
      lastRequest: false,
      lastLoading: false,
      lastChange: false,
      ratings: false,
      failed: false,
    });
  }

  /** For whoever shows the class: one request is enough for all of them. */
  async load(): Promise<void> {
    if (!this.isLoading && performance.now() - this.loadedAt > FRESH) await this.refresh();
  }

  /**
   * Fetches the class anew, also when something was changed while an earlier request was on its way. Whoever waits for
   * that one waits for the newest.
   */
  refresh(): Promise<void> {
    this.lastRequest += 1;
    this.lastLoading = this.fetch(this.lastRequest);
    return this.lastLoading;
  }

  private async fetch(request: number): Promise<void> {
    this.isLoading = true;
    this.hasFailed = false;
    const { course_id: courseId = '', bookId = '' } = this.book;
    try {
      // What was answered in a book without a network is the first to count.
      await keptAnswers.send();
      const [record, questions, contents] = await Promise.all([
        fetchClass(courseId, bookId),
        fetchQuestions(bookId),
        loadContents(this.book.id),
      ]);
      if (request === this.lastRequest) this.settle({ ...record, questions, contents });
    } catch (error) {
      console.warn('A class did not load:', withoutSecrets(error));
      if (request === this.lastRequest)
        this.settle(undefined, isAxiosError(error) && error.response?.status === 403);
    }
    if (request !== this.lastRequest) await this.lastLoading;
  }

  /**
   * Makes all of the changes or none of them, and shows what has become of the class. Of the assignments that are known,
   * what was left as it is stays as other devices may have made it since.
   */
  async changeAssignments(changes: AssignmentChanges, known: readonly ClassAssignment[] = []): Promise<void> {
    const { course_id: courseId = '', bookId = '' } = this.book;
    const isOfKnown = changes.save?.some(({ id }) => known.some((one) => one.id === id));
    const sure = this.failed.reduce<readonly KnownAssignment[]>(
      (left, [failed, before]) => withoutTouched(left, failed, before),
      known,
    );
    let made = changes;
    try {
      await this.change(
        async () => {
          if (isOfKnown) made = withNews(changes, sure, (await fetchClass(courseId, bookId)).assignments);
          return { assignments: await changeAssignments(courseId, bookId, made) };
        },
        ({ assignments }) => isMade(made, assignments),
      );
      this.failed = [];
    } catch (error) {
      this.failed.push([changes, known]);
      throw error;
    }
  }

  /** Other devices may have made other changes than these, which stay. */
  async saveSettings(settings: ClassSettings, changed: Partial<ClassSettings> = settings): Promise<void> {
    const { course_id: courseId = '', bookId = '' } = this.book;
    let made = settings;
    await this.change(
      async () => {
        made = { ...settings, ...(await fetchClass(courseId, bookId)).settings, ...changed };
        return { settings: await saveClassSettings(courseId, bookId, made) };
      },
      (facts) => compareStructural(facts.settings, made),
    );
  }

  async report(report: Omit<ClassReport, 'role'>): Promise<void> {
    const { course_id: courseId = '', bookId = '' } = this.book;
    await this.change(
      async () => ({ reports: await reportQuestion(courseId, bookId, report) }),
      ({ reports }) => reports.some(({ role: _role, ...known }) => compareStructural(known, report)),
    );
  }

  async removeStudent(studentId: string): Promise<void> {
    const { course_id: courseId = '', bookId = '' } = this.book;
    await this.change(
      async () => ({ students: await removeStudent(courseId, bookId, studentId) }),
      ({ students }) => students.every(({ id }) => id !== studentId),
    );
  }

  /** Keeps how sure the student is of an answer. It shows at once, and shows the former again where it was refused. */
  async rate(attempt: Attempt, confidence: Confidence): Promise<void> {
    const { course_id: courseId = '', bookId = '' } = this.book;
    const rated = { ...attempt, confidence };
    this.ratings.set(attempt.id, rated);
    // Of several ratings of one answer the last one stands.
    const put = (changed: Attempt) => {
      if (this.ratings.get(attempt.id) !== rated) return;
      this.take({ attempts: this.facts?.attempts.map((one) => (one.id === changed.id ? changed : one)) });
    };
    put(rated);
    try {
      put(await saveAnswer(courseId, bookId, rated));
    } catch (error) {
      const isKept = ({ id, confidence: known }: Attempt) => id === attempt.id && known === confidence;
      if (await this.shows(({ attempts }) => attempts.some(isKept))) return;
      put(attempt);
      throw error;
    }
  }

  /** Makes a change in its turn. It has failed where the class doesn't show it either. */
  private async change(
    send: () => Promise<Partial<ClassFacts>>,
    isThere: (facts: ClassFacts) => boolean,
  ): Promise<void> {
    try {
      this.take(await this.inTurn(send));
    } catch (error) {
      if (!(await this.shows(isThere))) throw error;
    }
  }

  /** Asks the class for a change that can have arrived although its answer was lost. */
  private async shows(isThere: (facts: ClassFacts) => boolean): Promise<boolean> {
    await this.refresh();
    return !this.hasFailed && this.facts !== undefined && isThere(this.facts);
  }

  /** One after another, or an earlier change could win over a later one, or its answer hide that one's. */
  private inTurn<Result>(send: () => Promise<Result>): Promise<Result> {
    const change = this.lastChange.then(send);
    this.lastChange = change.catch(() => {});
    return change;
  }

  private take(changed: Partial<ClassFacts>): void {
    runInAction(() => (this.facts &&= { ...this.facts, ...changed }));
    // What is on its way may have been told before the change.
    if (this.isLoading) void this.refresh();
  }

  private settle(facts?: ClassFacts, isRefused = false): void {
    runInAction(() => {
      this.isLoading = false;
      this.hasFailed = !facts;
      this.isRefused = isRefused;
      if (!facts) return;
      this.facts = this.facts ? keepUnchanged(this.facts, facts) : facts;
      this.loadedAt = performance.now();
    });
  }
}

/**
 * The newer facts, made of the known records where these say the same: what is being done with them goes on. Without
 * any news they are the known facts, and nothing is counted and drawn again.
 */
function keepUnchanged(known: ClassFacts, facts: ClassFacts): ClassFacts {
  const next = { ...facts };
  const keep = <Name extends keyof ClassFacts>(name: Name) => {
    const isSame = compareStructural(known[name], facts[name]);
    if (isSame) next[name] = known[name];
    return isSame;
  };
  const names = Object.keys(facts) as (keyof ClassFacts)[];
  return names.map(keep).every(Boolean) ? known : next;
}

const rooms = new Map<string, ClassRoom>();
let owner = '';

/** The class of a shelf's entry. Whoever comes back to it finds it as it was. */
export function openClassRoom(book: CourseEntry, userId: string): ClassRoom {
  if (userId !== owner) rooms.clear();
  owner = userId;
  const key = classKey(book);
  const room = rooms.get(key) ?? new ClassRoom(book);
  rooms.set(key, room);
  return room;
}

/** A book can belong to two courses and a course have two books. */
export function classKey({ course_id: courseId = '', bookId = '' }: CourseEntry): string {
  return `${encodeURIComponent(courseId)}/${encodeURIComponent(bookId)}`;
}

/** Whether there is a class with the book, which the user teaches or takes. */
export function hasClass(book: CourseEntry): boolean {
  return Boolean(isDalvoEnabled(book, getFeatureFlags()));
}

export function isClassOfInstructor(book: CourseEntry): boolean {
  return hasClass(book) && !getIsStudent(book);
}
