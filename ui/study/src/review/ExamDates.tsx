import { Plus } from 'lucide-react';
import { useRef } from 'react';

import { TertiaryButton } from '../plan/controls.tsx';
import { readDays, toPlainDay } from '../plan/days.ts';
import type { StylesOf } from '../plan/stylesOf.ts';
import { useText } from '../plan/texts/index.ts';
import type { ChapterOption } from '../services/examRecord.ts';
import type { ExamEntry } from '../syllabus/extraction.ts';
import { ExamSingle, type ExamSingleStyles } from './ExamSingle.tsx';
import { ErrorMessage, FieldItem, FieldLabel } from './fields.tsx';

import css from './review.module.css';

interface ExamDatesProps {
  exams: readonly ExamEntry[];
  chapters: readonly ChapterOption[];
  updateData: (exams: ExamEntry[]) => void;
  addNewExam: () => void;
  styles?: StylesOf<'fieldItem' | 'fieldLabel' | 'errorMessage' | 'addButton'> & {
    examSingle?: ExamSingleStyles;
  };
}

/** The exams of a syllabus, to be corrected and completed. */
export function ExamDates({ exams, chapters, updateData, addNewExam, styles = {} }: ExamDatesProps) {
  const say = useText();
  const addButton = useRef<HTMLButtonElement>(null);
  const isEmpty = exams.length === 0;
  const examsDates = readDays(exams.map(({ date }) => date));
  return (
    <div id="add-exam-dates-container" className={css.examDates}>
      <FieldItem id="add-exam-dates-field-item" withError={isEmpty} spaceBetween style={styles.fieldItem}>
        <div>
          <FieldLabel withError={isEmpty} style={styles.fieldLabel}>
            {say('Exam-Schedule')}:
          </FieldLabel>
          {isEmpty && (
            <ErrorMessage style={styles.errorMessage}>
              {say('We-couldnt-find-this-information-in-your-syllabus')}
            </ErrorMessage>
          )}
        </div>
        <TertiaryButton
          ref={addButton}
          id="add-exam-add-button"
          aria-label={say('Add-an-exam')}
          title={say('Add-an-exam')}
          style={styles.addButton}
          onClick={addNewExam}
        >
          <Plus aria-hidden />
        </TertiaryButton>
      </FieldItem>
      {!isEmpty && (
        <div id="add-exam-dates-exams-container" className={css.exams}>
          {exams.map((exam, index) => (
            <ExamSingle
              key={exam.id}
              chapters={chapters}
              examIndex={index}
              data={exam}
              examsDates={examsDates}
              showRemove={exams.length > 1}
              updateData={(changed, place) =>
                updateData(exams.with(place, { ...changed, date: toPlainDay(changed.date) }))
              }
              removeExam={(place) => {
                updateData(exams.toSpliced(place, 1));
                // The button that had the keys goes with its row.
                addButton.current?.focus();
              }}
              styles={styles.examSingle}
            />
          ))}
        </div>
      )}
    </div>
  );
}
