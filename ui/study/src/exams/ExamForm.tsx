import { CircleAlert } from 'lucide-react';
import { type MouseEvent, useId, useRef, useState } from 'react';

import { triggerExamPrepEvent } from '../analytics/VantrelsEvents.ts';
import { Input, InputContainer, OutlineButton, PrimaryButton } from '../plan/controls.tsx';
import { getPickableDays, readDay, writeDay } from '../plan/days.ts';
import { ExamDatePicker } from '../plan/ExamDatePicker.tsx';
import type { StylesOf } from '../plan/stylesOf.ts';
import { useText } from '../plan/texts/index.ts';
import type { ChapterOption, ExamRecord } from '../services/examRecord.ts';
import { getExamWithChapters } from '../utilities/examChapters.ts';
import { DeleteExamModal } from './DeleteExamModal.tsx';
import { type ChapterListStyles, ExamChapters } from './ExamChapters.tsx';
import {
  type ExamPart,
  type ExamPlace,
  isSameExam,
  openExamService,
  prepareAgain,
  withNews,
} from './examService.ts';

import css from './exams.module.css';

export type ExamsState = 'INIT_WITH_EXAMS' | 'INIT_NO_EXAMS';
export type ChangeExams = (change: (exams: readonly ExamRecord[]) => readonly ExamRecord[]) => void;

export interface ExamFormProps extends ExamPlace {
  /** The exam to change; one without an id is added. */
  data?: ExamRecord;
  chapters?: readonly ChapterOption[];
  setExams: ChangeExams;
  onBoarding?: boolean;
  locationInApp?: string | null;
  /** Told when the exam is sent, and when the service has answered. */
  onSaving?: (isSaving: boolean) => void;
  /** Told when nobody knows what has become of the exam. */
  onFailure?: () => void;
  onComplete?: () => void;
  onDelete?: () => void;
  onMaybeLater?: (event: MouseEvent) => void;
  onStateChange?: (state: ExamsState) => void;
  onOfflineAction?: () => void;
  /** Days that can't be picked. */
  excludeDates?: readonly Date[];
  /** Whether the study-video service keeps the exam, rather than the section manager. */
  vantrelsApi: boolean;
  styles?: StylesOf<
    'fields' | 'field' | 'label' | 'inputContainer' | 'explain' | 'footer' | 'actions' | 'confirm'
  > & {
    chaptersList?: ChapterListStyles;
  };
}

const BLANK: ExamRecord = { name: '', date: '', chapters: [], orvix_course_id: '' };
const EVENT = 'user adds exam in ZoroZuzu';

/** Adds an exam, or changes one. */
export function ExamForm(props: ExamFormProps) {
  const { data, chapters, onBoarding = false, excludeDates = [], styles = {} } = props;
  const say = useText();
  const id = useId();
  const [exam, setExam] = useState(data ?? BLANK);
  const [isDeleting, setDeleting] = useState(false);
  const { isSaving, hasFailed, save } = useSave(props, exam);
  // What is written while the exam is on its way would be gone with the form.
  const change = (next: Partial<ExamRecord>) => {
    if (!isSaving) setExam((now) => ({ ...now, ...next }));
  };
  const isValid = exam.name !== '' && exam.date !== '' && exam.chapters.length > 0;

  const ownDay = data?.date && writeDay(readDay(data.date));
  const saveText = data ? (data.id ? 'Update-exam' : 'Add-an-exam') : 'Complete';
  return (
    <form
      className={css.form}
      data-onboarding={onBoarding}
      onSubmit={(event) => {
        event.preventDefault();
        if (isValid && !isSaving) void save();
      }}
    >
      <div className={css.fields} style={styles.fields}>
        <div className={css.nameField} style={styles.field}>
          <label>
            <span style={styles.label}>{say('Exam-name')}</span>
            <InputContainer className={css.wide} style={styles.inputContainer}>
              <Input
                id="exam-name-input"
                // The dialog was opened on purpose; a form within a page waits until it is wanted.
                // oxlint-disable-next-line jsx-a11y/no-autofocus
                autoFocus={!onBoarding}
                required
                placeholder={say('Exam-name-placeholder')}
                value={exam.name}
                onChange={({ currentTarget: { value } }) => change({ name: value })}
              />
            </InputContainer>
          </label>
        </div>
        <div style={styles.field}>
          <label htmlFor={id}>
            <span style={styles.label}>{say('Date')}</span>
          </label>
          <InputContainer style={styles.inputContainer}>
            <ExamDatePicker
              id={id}
              required
              placeholderText={say('Exam-date-format')}
              selected={readDay(exam.date)}
              excludeDates={excludeDates.filter((day) => writeDay(day) !== ownDay)}
              onPick={(day) => change({ date: writeDay(day) })}
              {...getPickableDays()}
            />
          </InputContainer>
        </div>
      </div>
      {chapters && (
        <ExamChapters
          chapters={chapters}
          chosen={exam.chapters}
          onChange={(chosen) => change({ chapters: chosen })}
          explain={styles.explain}
          styles={styles.chaptersList}
        />
      )}
      <p role="alert" className={css.failure}>
        {hasFailed && (
          <>
            <CircleAlert aria-hidden size="1.125rem" />
            {say('Exam-not-saved')}
          </>
        )}
      </p>
      <div className={css.footer} style={styles.footer}>
        {!onBoarding && <p>{say('You-will-be-able-to-specify-the-exact-topics-for-e')}</p>}
        <div className={css.actions} style={styles.actions}>
          {onBoarding && <OutlineButton onClick={props.onMaybeLater}>{say('Maybe-later')}</OutlineButton>}
          {!onBoarding && data?.id && (
            <OutlineButton isBusy={isSaving} onClick={() => setDeleting(true)}>
              {say('Delete-exam')}
            </OutlineButton>
          )}
          <PrimaryButton
            type="submit"
            isFlat={onBoarding}
            disabled={!isValid}
            isBusy={isSaving}
            style={styles.confirm}
          >
            {say(onBoarding ? 'Confirm' : saveText)}
          </PrimaryButton>
        </div>
      </div>
      {data?.id && isDeleting && (
        <DeleteExam {...props} examId={data.id} onClose={() => setDeleting(false)} />
      )}
    </form>
  );
}

function useSave(props: ExamFormProps, exam: ExamRecord) {
  const { data, onBoarding, locationInApp, channelId, setExams, onOfflineAction, onStateChange } = props;
  const [isSaving, setSaving] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  /** What was sent last, and may have arrived although its answer was lost. */
  const sent = useRef<ExamRecord>(undefined);
  const untouched = useRef<readonly ExamPart[]>(['name', 'date', 'chapters']);
  const noteSaving = (isNow: boolean) => {
    setSaving(isNow);
    props.onSaving?.(isNow);
  };

  const report = (step: string) => triggerExamPrepEvent(EVENT, step, locationInApp, channelId);

  const takeOver = (saved: ExamRecord) => {
    const shown = getExamWithChapters(saved, [...exam.chapters, ...(props.chapters ?? [])]);
    props.onComplete?.();
    if (exam.id) {
      report('complete_update_exam');
      setExams((exams) => {
        const known = exams.find((one) => isSameExam(one, saved) || one.id === exam.id);
        return exams.map((one) => (one === known ? shown : one));
      });
      return;
    }
    report(data ? 'complete_add_another_exam' : 'complete_add_exam');
    if (!onBoarding) setExams((exams) => [...exams.filter((one) => !isSameExam(one, shown)), shown]);
    onStateChange?.('INIT_WITH_EXAMS');
  };

  const save = async () => {
    if (onOfflineAction && !navigator.onLine) {
      onOfflineAction();
      return;
    }
    if (!props.getUserCallback?.()?.token) return;
    noteSaving(true);
    setFailed(false);
    const service = openExamService(props.vantrelsApi, props);
    try {
      // What was written here stays written, though it may have arrived before and be changed back now.
      untouched.current = untouched.current.filter((name) => exam[name] === data?.[name]);
      const wanted = exam.id ? await withNews(service, exam, untouched.current, props.chapters) : exam;
      const send = async () => {
        const next = sent.current ? await prepareAgain(service, wanted, sent.current, props) : wanted;
        sent.current = wanted;
        return service.save(next);
      };
      // Where the answer alone was lost, the second attempt finds what the first one has left.
      takeOver(await send().catch(send));
    } catch (error) {
      console.warn('The exam was not saved:', error);
      setFailed(true);
      props.onFailure?.();
    } finally {
      noteSaving(false);
    }
  };
  return { isSaving, hasFailed, save };
}

/** Asks first; the exam leaves the list once it is gone. */
function DeleteExam({ examId, onClose, ...props }: ExamFormProps & { examId: string; onClose: () => void }) {
  const { setExams, onComplete, onStateChange } = props;
  const [isUnderWay, setUnderWay] = useState(false);
  const [hasFailed, setFailed] = useState(false);

  const remove = async () => {
    if (!props.getUserCallback?.()?.token) return;
    setUnderWay(true);
    setFailed(false);
    try {
      await openExamService(props.vantrelsApi, props).remove(examId);
    } catch (error) {
      console.warn('The exam was not deleted:', error);
      setFailed(true);
      props.onFailure?.();
      setUnderWay(false);
      return;
    }
    onClose();
    onComplete?.();
    props.onDelete?.();
    setExams((exams) => {
      const others = exams.filter(({ id }) => id !== examId);
      // Whoever is told may draw anew, which can't be done while a list is changed.
      queueMicrotask(() => onStateChange?.(others.length > 0 ? 'INIT_WITH_EXAMS' : 'INIT_NO_EXAMS'));
      return others;
    });
  };
  return (
    <DeleteExamModal
      open
      deleteInProgress={isUnderWay}
      hasFailed={hasFailed}
      onConfirm={() => void remove()}
      onClose={onClose}
    />
  );
}
