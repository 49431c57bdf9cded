import { makeStyles } from 'tss-react/mui';

import { normalizeStatus } from '../../foundation/utilities/texts.ts';
import { McqReviewCard, type McqReviewCardProps } from '../questions/McqReviewCard.tsx';
import type { RemediationTopic, ReviewSection, TopicSelection } from './reviewRecords.ts';

interface StatusChange {
  questionId: string;
  section: string;
  topic: string;
  oldStatus?: string;
  /** The id of a section. */
  newStatus: string;
  assignmentId?: string | number | null;
}

export interface TopicQuestionsProps extends Pick<
  McqReviewCardProps,
  'footer' | 'footerDialogDetails' | 'footerCTALinks' | 'threeDotMenuItems'
> {
  data: readonly ReviewSection[];
  topic?: string | RemediationTopic;
  selection: TopicSelection;
  /** The host changes its data; the view changes nothing itself. */
  onQuestionStatusChange?: (change: StatusChange) => void;
}

const useStyles = makeStyles({ name: 'TopicQuestions' })({
  root: { display: 'flex', flexDirection: 'column', gap: 16 },
});

/** The questions of the chosen topic, as they were answered. */
export function TopicQuestions({
  data,
  topic,
  selection,
  onQuestionStatusChange,
  ...card
}: TopicQuestionsProps) {
  const { classes } = useStyles();
  const assignments = (typeof topic === 'object' && topic.assignments) || [];
  const questions = assignments.flatMap((assignment) =>
    (assignment.questions ?? []).map((question) => ({ assignment, question })),
  );
  if (questions.length === 0) return null;
  return (
    <div className={classes.root}>
      {questions.map(({ assignment: { assignmentName, assignmentId }, question }) => (
        <McqReviewCard
          key={`${assignmentId} ${question.questionId}-${question.status}`}
          {...card}
          parentApp="dalvo"
          fromStudent
          isShowAttempt
          assignmentName={assignmentName}
          chapterTitle={question.chapterTitle}
          question={question.questionStem}
          questionNumber={question.questionNumber}
          questionDetails={question}
          options={question.options ?? []}
          selectedOptions={question.selectedOptions}
          attempts={question.attempts}
          status={labelOf(question.status, data)}
          sections={data}
          onStatusChange={(newStatus) =>
            onQuestionStatusChange?.({
              questionId: question.questionId,
              section: selection.section,
              topic: selection.label,
              oldStatus: question.status,
              newStatus,
              assignmentId,
            })
          }
        />
      ))}
    </div>
  );
}

function labelOf(status: string | undefined, sections: readonly ReviewSection[]): string | undefined {
  const own = sections.find(({ id }) => normalizeStatus(id) === normalizeStatus(status));
  return (own ?? sections[0])?.label;
}
