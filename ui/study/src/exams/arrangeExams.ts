import { countDaysTo } from '../plan/days.ts';
import type { ExamRecord } from '../services/examRecord.ts';

/** Those to come, the next one first; those that are over, the last one first. */
export function arrangeExams(exams: readonly ExamRecord[], now = new Date()) {
  const isOver = ({ date }: ExamRecord) => (countDaysTo(date, now) ?? 0) < 0;
  const byDate = (one: ExamRecord, other: ExamRecord) => one.date.localeCompare(other.date);
  return {
    upcoming: exams.filter((exam) => !isOver(exam)).toSorted(byDate),
    previous: exams.filter(isOver).toSorted((one, other) => byDate(other, one)),
  };
}
