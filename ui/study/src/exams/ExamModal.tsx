import { useRef } from 'react';

import { ShimmerSkeleton } from '../pieces/ShimmerSkeleton.tsx';
import { PlanDialog } from '../plan/PlanDialog.tsx';
import type { StylesOf } from '../plan/stylesOf.ts';
import { useText } from '../plan/texts/index.ts';
import type { ExamRecord } from '../services/examRecord.ts';
import { ExamForm, type ExamFormProps } from './ExamForm.tsx';

import css from './exams.module.css';

export interface ExamModalProps extends Omit<ExamFormProps, 'data' | 'onOfflineAction' | 'styles'> {
  open: boolean;
  /** The exam to change; none to add one. */
  exam?: ExamRecord;
  closeModal: () => void;
  styles?: StylesOf<'modalDialog' | 'content' | 'header' | 'modalTitle' | 'skeleton'> & {
    addExams?: ExamFormProps['styles'];
  };
}

/** The form for one exam, over the page. */
export function ExamModal({ open, exam, closeModal, styles, onComplete, ...form }: ExamModalProps) {
  const say = useText();
  const hasUser = Boolean(form.getUserCallback?.()?.token);
  const isSaving = useRef(false);
  const close = () => {
    // What can't be saved would be gone with the dialog.
    if (!isSaving.current) closeModal();
  };
  return (
    <PlanDialog
      open={open}
      title={say(exam?.id ? 'Edit-the-exam' : 'Add-another-exam')}
      onClose={hasUser ? close : undefined}
      closeButtonId="exam-modal-delete-close-button"
      styles={styles}
    >
      <div className={css.modalContent} style={styles?.content}>
        {hasUser ? (
          <ExamForm
            {...form}
            data={exam}
            chapters={form.chapters ?? []}
            styles={styles?.addExams}
            onSaving={(isNow) => (isSaving.current = isNow)}
            onComplete={() => {
              onComplete?.();
              closeModal();
            }}
          />
        ) : (
          <>
            <ShimmerSkeleton height={40} />
            <ShimmerSkeleton height={540} />
          </>
        )}
      </div>
    </PlanDialog>
  );
}
