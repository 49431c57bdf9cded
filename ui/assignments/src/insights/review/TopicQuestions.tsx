import type { ComponentProps } from 'react';
import { makeStyles } from 'tss-react/mui';

import { DashboardCard } from '../../foundation/cards/DashboardCard.tsx';
import { EmptyStateCard } from '../../foundation/cards/EmptyStateCard.tsx';
import { normalizeStatus } from '../../foundation/utilities/texts.ts';
import { McqReviewCard, type McqReviewCardProps } from '../questions/McqReviewCard.tsx';
import { MultiRemediationComponent } from '../remediation/MultiRemediationComponent.tsx';
import type { RemediationProps } from '../remediation/remediationProps.ts';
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

/** What is offered after the questions of a topic. `subTitle` heads it, `subtitle` stands where there is nothing. */
interface SuggestedRemediationConfig extends Partial<
  Pick<RemediationProps, 'getUserCallback' | 'env' | 'channelId'>
> {
  show?: boolean;
  title?: string;
  subTitle?: string;
  subscriptionText?: string;
  showSubscriptionStatus?: boolean;
  subtitle?: string;
  description?: string;
  iconName?: string;
  /** Which assets are drawn as films, and which as questions. */
  type?: ComponentProps<typeof MultiRemediationComponent>['type'];
}

export interface TopicQuestionsProps extends Pick<
  McqReviewCardProps,
  'footer' | 'footerDialogDetails' | 'footerCTALinks' | 'threeDotMenuItems'
> {
  data: readonly ReviewSection[];
  topic?: string | RemediationTopic;
  selection: TopicSelection;
  suggestedRemediationConfig?: SuggestedRemediationConfig;
  onSeeInVantrelsLinkClick?: RemediationProps['onSeeInVantrelsLinkClick'];
  remediationContainerProps?: RemediationProps['containerProps'];
  /** Classes of the card around the remediation. */
  classes?: ComponentProps<typeof DashboardCard>['classes'];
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
  suggestedRemediationConfig: suggested,
  onSeeInVantrelsLinkClick,
  remediationContainerProps,
  classes: own,
  ...card
}: TopicQuestionsProps) {
  const { classes } = useStyles();
  const assets = typeof topic === 'object' ? topic.assets : undefined;
  const assignments = (typeof topic === 'object' && topic.assignments) || [];
  const questions = assignments.flatMap((assignment) =>
    (assignment.questions ?? []).map((question) => ({ assignment, question })),
  );
  if (assignments.length === 0 || (questions.length === 0 && !assets)) return null;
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
      {suggested?.show === true && (
        <DashboardCard
          title={suggested.title ?? ''}
          subTitle={suggested.subTitle}
          subscriptionText={suggested.subscriptionText}
          config={{ showSubscriptionStatus: suggested.showSubscriptionStatus }}
          classes={own}
        >
          {assets ? (
            <MultiRemediationComponent
              assets={assets}
              type={suggested.type}
              channelId={suggested.channelId ?? ''}
              env={suggested.env}
              getUserCallback={suggested.getUserCallback}
              onSeeInVantrelsLinkClick={onSeeInVantrelsLinkClick}
              containerProps={remediationContainerProps}
            />
          ) : (
            <EmptyStateCard
              title={suggested.subtitle ?? ''}
              description={suggested.description}
              iconName={suggested.iconName}
            />
          )}
        </DashboardCard>
      )}
    </div>
  );
}

function labelOf(status: string | undefined, sections: readonly ReviewSection[]): string | undefined {
  const own = sections.find(({ id }) => normalizeStatus(id) === normalizeStatus(status));
  return (own ?? sections[0])?.label;
}
