import { useMemo } from 'react';

import { useText } from '../plan/texts/index.ts';
import { useToday } from '../plan/useToday.ts';
import type { ExamRecord } from '../services/examRecord.ts';
import { arrangeExams } from './arrangeExams.ts';
import { ExamCard, type ExamCardProps } from './ExamCard.tsx';

import css from './exams.module.css';

interface ExamListProps extends Omit<ExamCardProps, 'exam' | 'newUi'> {
  exams: readonly ExamRecord[];
}

/** What is to come, the next one first; then what is over, the last one first. */
export function ExamList({ exams, examsPeriod = false, ...card }: ExamListProps) {
  const say = useText();
  const today = useToday();
  const { upcoming, previous } = useMemo(() => arrangeExams(exams, today), [exams, today]);
  const draw = (list: readonly ExamRecord[], isComing: boolean) => (
    <ul>
      {list.map((exam) => (
        <li key={exam.id}>
          <ExamCard {...card} exam={exam} examsPeriod={isComing && examsPeriod} />
        </li>
      ))}
    </ul>
  );
  return (
    <div className={css.list} data-scrolls={examsPeriod && exams.length > 1}>
      {upcoming.length > 0 && draw(upcoming, true)}
      {previous.length > 0 && (
        <>
          <h4>{say('Previous-exams')}</h4>
          {draw(previous, false)}
        </>
      )}
    </div>
  );
}
