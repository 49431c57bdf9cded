import { CircleAlert } from 'lucide-react';

import { OutlineButton, PrimaryButton } from '../plan/controls.tsx';
import { PlanDialog } from '../plan/PlanDialog.tsx';
import { useText } from '../plan/texts/index.ts';

import css from './exams.module.css';

interface DeleteExamModalProps {
  open: boolean;
  deleteInProgress: boolean;
  hasFailed?: boolean;
  onConfirm: () => void;
  onClose: () => void;
}

export function DeleteExamModal(props: DeleteExamModalProps) {
  const { open, deleteInProgress, hasFailed = false, onConfirm, onClose } = props;
  const say = useText();
  if (!open) return null;
  return (
    <PlanDialog open isSmall title={say('Are-you-sure-you-want-to-delete-this-exam')} onClose={onClose}>
      <div className={css.question}>
        <p role="alert" className={css.failure}>
          {hasFailed && (
            <>
              <CircleAlert aria-hidden size="1.125rem" />
              {say('Exam-not-deleted')}
            </>
          )}
        </p>
        <div className={css.actions}>
          <OutlineButton onClick={onClose}>{say('Cancel')}</OutlineButton>
          <PrimaryButton isBusy={deleteInProgress} onClick={onConfirm}>
            {say('Delete')}
          </PrimaryButton>
        </div>
      </div>
    </PlanDialog>
  );
}
