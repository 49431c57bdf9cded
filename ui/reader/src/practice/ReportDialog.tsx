import { ReportQuestionModal, useReportTexts } from '@velmora/assignments/insights';

interface ReportDialogProps {
  /** What was written about another question waits for it. */
  questionId: string;
  isOpen: boolean;
  onClose: () => void;
  /** Answers whether the report has arrived. */
  onReport: (reasons: string[], comment: string) => Promise<boolean>;
}

/** Asks what is wrong with a question. */
export function ReportDialog({ questionId, isOpen, onClose, onReport }: ReportDialogProps) {
  return (
    <ReportQuestionModal
      {...useReportTexts()}
      open={isOpen}
      onClose={onClose}
      reviewData={{ question: { id: questionId } }}
      onInaccurateClick={({ reasonForDisLike: reasons, comments }) => onReport(reasons, comments)}
    />
  );
}
