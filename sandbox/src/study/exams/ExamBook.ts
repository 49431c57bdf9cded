import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';

import { State } from '../../state.ts';

export interface StoredExam {
  id: string;
  /** The study-video course of its textbook. */
  channel?: string;
  name: string;
  /** A day, "2027-03-12". */
  date: string;
  /** Numbers of chapters, joined by commas. */
  chapters_seq: string;
  textbookId?: string;
  orvix_course_id?: string;
}

const DAY = /^\d{4}-\d{2}-\d{2}$/;

/** The exams of all students: one list, whichever service is asked for it. */
export class ExamBook {
  private readonly state: State<Record<string, StoredExam[]>>;

  constructor(dataFolder: string) {
    this.state = new State(dataFolder, 'exams', {});
  }

  list(userId: string): StoredExam[] {
    return this.state.value[userId] ?? [];
  }

  /**
   * Nothing when the exam has no name or no day. Browsers send it once more by themselves when a connection ends without
   * an answer: the same exam is there once.
   */
  add(userId: string, exam: Omit<StoredExam, 'id'>): StoredExam | undefined {
    if (!exam.name || !DAY.test(exam.date)) return undefined;
    const known = this.list(userId).find((one) => isDeepStrictEqual(one, { ...exam, id: one.id }));
    if (known) return known;
    const added = { ...exam, id: randomUUID() };
    this.keep(userId, [...this.list(userId), added]);
    return added;
  }

  change(userId: string, id: string, change: Partial<StoredExam>): StoredExam | undefined {
    const known = this.list(userId).find((exam) => exam.id === id);
    const changed = known && { ...known, ...change, id };
    if (!changed?.name || !DAY.test(changed.date)) return undefined;
    this.keep(
      userId,
      this.list(userId).map((exam) => (exam === known ? changed : exam)),
    );
    return changed;
  }

  remove(userId: string, id: string): boolean {
    const others = this.list(userId).filter((exam) => exam.id !== id);
    const isGone = others.length < this.list(userId).length;
    this.keep(userId, others);
    return isGone;
  }

  /** A plan that is saved again takes the place of its exams. */
  savePlan(userId: string, exams: Omit<StoredExam, 'id'>[]): (StoredExam | undefined)[] {
    return exams.map((exam) => {
      const known = this.list(userId).find(
        ({ name, channel }) => name === exam.name && channel === exam.channel,
      );
      return known ? this.change(userId, known.id, exam) : this.add(userId, exam);
    });
  }

  private keep(userId: string, exams: StoredExam[]): void {
    this.state.change((all) => (all[userId] = exams));
  }
}
