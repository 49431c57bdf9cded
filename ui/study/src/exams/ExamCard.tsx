import Tooltip from '@mui/material/Tooltip';
import { buildAddress } from '@velmora/framework/addresses';
import { Pencil } from 'lucide-react';
import { type MouseEvent, useEffect, useState } from 'react';
import { useIntl } from 'react-intl';

import { triggerExamPrepEvent } from '../analytics/VantrelsEvents.ts';
import { TertiaryButton } from '../plan/controls.tsx';
import { countDaysTo, readDay } from '../plan/days.ts';
import { useText } from '../plan/texts/index.ts';
import { getVantrelsBaseUrl } from '../services/addresses.ts';
import type { ExamRecord } from '../services/examRecord.ts';

import css from './exams.module.css';

export interface ExamCardProps {
  env: string;
  channelId?: string;
  exam: ExamRecord;
  onGoToVantrels?: (link: string, event: MouseEvent, from: 'user') => void;
  locationInApp?: string | null;
  /** The exam has practice of its own on the study-video site. */
  showPracticeSets?: boolean;
  setEditableModalData: (exam: ExamRecord) => void;
  /** Exams of the next two weeks stand out. */
  examsPeriod?: boolean;
  newUi?: boolean;
}

const COUNTED_DAYS = 14;

/** One exam, which leads to its page on the study-video site. */
export function ExamCard(props: ExamCardProps) {
  const { env, channelId, exam, locationInApp, examsPeriod = false, newUi = false } = props;
  const say = useText();
  const days = countDaysTo(exam.date) ?? -1;
  const isSoon = (examsPeriod || newUi) && days >= 0 && days <= COUNTED_DAYS;
  // Of those that the textbook no longer has, only the number is known.
  const chapters = exam.chapters.filter(({ title }) => title);
  const link = buildAddress(
    getVantrelsBaseUrl(env),
    [channelId, props.showPracticeSets ? 'exam-prep' : undefined],
    { examId: exam.id, CEP: 'plusAuthHP_ExamPrep' },
  );

  const edit = () => {
    props.setEditableModalData(exam);
    triggerExamPrepEvent('user adds exam in ZoroZuzu', 'update_exam', locationInApp, channelId ?? '');
  };
  return (
    <div className={css.card} data-soon={isSoon}>
      {isSoon && (
        <span className={css.badge}>
          {days === 0 && say('Today')}
          {days === 1 && say('1-day-away')}
          {days > 1 && say('{number}-days-away', { number: days })}
        </span>
      )}
      <ExamDay day={exam.date} />
      <div className={css.about}>
        <a
          className={css.link}
          href={link}
          target="_blank"
          rel="noopener noreferrer"
          onClick={(event) => props.onGoToVantrels?.(link, event, 'user')}
        >
          {exam.name}
        </a>
        {chapters.length > 0 && (
          <div className={css.topics}>
            {chapters.map(({ id, title }) => (
              <span key={id}>{title}</span>
            ))}
          </div>
        )}
      </div>
      <EditButton name={exam.name} onClick={edit} />
      <span className={css.practice}>{say('Practice')}</span>
    </div>
  );
}

function ExamDay({ day }: { day: string }) {
  const { formatDate } = useIntl();
  const date = readDay(day);
  return (
    <time className={css.day} dateTime={date ? day : undefined}>
      <strong>{date ? formatDate(date, { day: '2-digit' }) : '–'}</strong>
      {date && <span>{formatDate(date, { month: 'short' })}</span>}
    </time>
  );
}

function EditButton({ name, onClick }: { name: string; onClick: () => void }) {
  const say = useText();
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    if (!isOpen) return undefined;
    // The list is scrolled, and its cards leave the mouse.
    const close = () => setOpen(false);
    window.addEventListener('wheel', close, { passive: true });
    return () => window.removeEventListener('wheel', close);
  }, [isOpen]);
  return (
    <Tooltip
      title={say('Edit')}
      placement="top"
      arrow
      enterDelay={0}
      describeChild
      open={isOpen}
      onOpen={() => setOpen(true)}
      onClose={() => setOpen(false)}
    >
      <TertiaryButton className={css.edit} aria-label={say('Edit-exam-named', { name })} onClick={onClick}>
        <Pencil aria-hidden />
      </TertiaryButton>
    </Tooltip>
  );
}
