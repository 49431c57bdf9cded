import { makeStyles } from 'tss-react/mui';

import { CustomModal } from '../../foundation/cards/CustomModal.tsx';
import { useText } from '../texts/index.ts';
import type { McqOption, SelectedOption } from './mcqRecords.ts';
import { McqReviewCard } from './McqReviewCard.tsx';

interface McqPopUpProps {
  open: boolean;
  onClose: () => void;
  data?: {
    questionStem?: string;
    /** Shown where there is no `questionStem`. */
    question?: string;
    chapterTitle?: string;
    questionNumber?: string;
    attempts?: number;
    isShowAttempt?: boolean;
    options?: readonly McqOption[];
    selectedOptions?: readonly SelectedOption[];
  };
}

const useStyles = makeStyles({ name: 'McqPopUp' })({
  paper: {
    width: 800,
    maxWidth: 'calc(100vw - 32px)',
    maxHeight: 'calc(100vh - 32px)',
    minHeight: 0,
    padding: 0,
    borderRadius: 24,
  },
  content: { padding: 32 },
});

/** One answered question in a dialog, to look at. */
export function McqPopUp({ open, onClose, data = {} }: McqPopUpProps) {
  const { classes } = useStyles();
  const say = useText();
  if (!open) return null;
  return (
    <CustomModal open onClose={onClose} classes={classes} aria-label={say('question')}>
      <McqReviewCard
        parentApp="dalvo"
        question={data.questionStem ?? data.question ?? ''}
        chapterTitle={data.chapterTitle}
        questionNumber={data.questionNumber}
        attempts={data.attempts ?? 0}
        isShowAttempt={data.isShowAttempt}
        options={data.options ?? []}
        selectedOptions={data.selectedOptions ?? []}
      />
    </CustomModal>
  );
}
