import Button from '@mui/material/Button';
import type { MouseEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { CardShell } from '../../foundation/blocks/CardShell.tsx';
import { HtmlTooltip } from '../../foundation/blocks/tooltips.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { tokens } from '../../foundation/styles/tokens.ts';
import { TabularContainer, type TabularContainerProps } from '../../foundation/table/TabularContainer.tsx';
import { withLibraryTexts } from '../../foundation/texts/LibraryTexts.tsx';
import { useText } from '../texts/index.ts';
import { BufferedProgressBar } from './BufferedProgressBar.tsx';
import { type DifficultTopic, DifficultTopicsList } from './DifficultTopicsList.tsx';

interface StudentAssignmentPerformanceProps {
  /** The student's. */
  name?: string;
  assignmentName?: string;
  remainingTime?: string;
  firstAttemptCorrect?: number;
  /** Questions whose first answer was wrong. */
  wrongAnswers?: number;
  totalQuestions?: number;
  helpTopics?: readonly DifficultTopic[];
  onHelpTopicClick?: (topic: DifficultTopic) => void;
  /** Topics that need to be reviewed. */
  topics?: readonly string[];
  /** "success", "warning" and "error" have an icon. */
  status?: string;
  /** Spelt so by hosts. */
  tabalurProps?: TabularContainerProps;
  config?: { showBackButton?: boolean };
  onBackButtonClick?: (event: MouseEvent) => void;
  backButtonText?: string;
  locale?: string;
}

const { subtitle2, buttonReset, scrollContainer } = commonStyleHelpers();
const small = { margin: 0, color: tokens.greyColor, fontSize: tokens.fontSize14, lineHeight: 1.5 };

const useStyles = makeStyles({ name: 'StudentAssignmentPerformance' })({
  root: { display: 'flex', flexDirection: 'column', gap: 16, color: tokens.color_text_primary },
  back: {
    alignSelf: 'flex-start',
    borderRadius: 24,
    color: tokens.navyColor,
    fontSize: tokens.fontSize16,
    fontWeight: tokens.fontWeight600,
    textTransform: 'none',
  },
  name: {
    margin: 0,
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: tokens.fontSize28,
    fontWeight: tokens.fontWeight500,
    lineHeight: '128.571%',
    letterSpacing: -0.56,
  },
  assignment: { ...subtitle2, display: 'flex', alignItems: 'center', gap: 8, margin: 0 },
  cards: { display: 'flex', flexWrap: 'wrap', gap: 16 },
  card: {
    display: 'flex',
    flex: '1 1 calc(50% - 8px)',
    flexDirection: 'column',
    gap: 16,
    minWidth: 'min(100%, 20rem)',
    background: 'light-dark(#f6f6fb, #262438)',
  },
  bar: { ...buttonReset, borderRadius: 999 },
  counts: {
    display: 'grid',
    gap: 4,
    margin: 0,
    padding: '8px 12px',
    border: `1px solid ${tokens.cardBorderColor}`,
    borderRadius: 4,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
    fontSize: tokens.fontSize12,
    listStyle: 'none',
  },
  facts: { ...small, display: 'flex', justifyContent: 'space-between', gap: 8 },
  time: { display: 'flex', alignItems: 'center', gap: 4 },
  small,
  topicsTitle: { margin: 0, fontSize: tokens.fontSize16, fontWeight: tokens.fontWeight600 },
  topics: {
    ...scrollContainer(),
    ...small,
    display: 'grid',
    gap: 8,
    maxHeight: 200,
    padding: 0,
    listStyle: 'none',
    '&:focus-visible': { outline: `2px solid ${tokens.secondaryButtonFocusColor}` },
  },
});

const ICONS: Readonly<Record<string, { name: string; color: string }>> = {
  success: { name: 'InlineSuccessIcon', color: '#37B866' },
  warning: { name: 'AlertIcon', color: '#FFAB00' },
  error: { name: 'AlertIcon', color: '#FFAB00' },
};

/** What one student has done on one assignment. */
export const StudentAssignmentPerformanceContainer = withLibraryTexts(StudentAssignmentPerformanceView);

function StudentAssignmentPerformanceView(props: StudentAssignmentPerformanceProps) {
  const { totalQuestions = 0, firstAttemptCorrect = 0, wrongAnswers = 0, topics = [], status = '' } = props;
  const { classes } = useStyles();
  const say = useText();
  const icon = ICONS[status];
  const share = (count: number) => (totalQuestions > 0 ? (100 * count) / totalQuestions : 0);
  const counts = [
    say('questionsTotal', { count: totalQuestions }),
    say('correctCount', { count: firstAttemptCorrect }),
    say('wrongCount', { count: wrongAnswers }),
  ];
  return (
    <div className={classes.root}>
      {props.config?.showBackButton === true && (
        <Button
          className={classes.back}
          startIcon={<LibraryIcon name="BackIcon" size={20} />}
          onClick={props.onBackButtonClick}
        >
          {props.backButtonText}
        </Button>
      )}
      <h2 className={classes.name}>{props.name}</h2>
      <p className={classes.assignment}>
        {props.assignmentName}
        {icon && <LibraryIcon name={icon.name} size={20} style={{ color: icon.color }} />}
      </p>
      <div className={classes.cards}>
        <CardShell className={classes.card}>
          <HtmlTooltip
            arrow
            placement="bottom"
            title={
              <ul className={classes.counts}>
                {counts.map((count) => (
                  <li key={count}>{count}</li>
                ))}
              </ul>
            }
          >
            <button type="button" aria-label={counts.join(', ')} className={classes.bar}>
              <BufferedProgressBar
                value={share(firstAttemptCorrect)}
                bufferValue={share(wrongAnswers)}
                gap={firstAttemptCorrect && wrongAnswers ? 4 : 0}
              />
            </button>
          </HtmlTooltip>
          <p className={classes.facts}>
            <span className={classes.time}>
              {props.remainingTime && <LibraryIcon name="ClockIcon" size={16} />}
              {props.remainingTime}
            </span>
            <span>{say('questionCount', { count: totalQuestions })}</span>
          </p>
          <p className={classes.small}>
            {say('firstAttempt', { correct: firstAttemptCorrect, total: totalQuestions })}
          </p>
          <DifficultTopicsList list={props.helpTopics} onDifficultTopicClick={props.onHelpTopicClick} />
        </CardShell>
        <CardShell className={classes.card}>
          <h3 className={classes.topicsTitle}>{say('topicsNeedingReview')}</h3>
          {topics.length > 0 && (
            // What is out of sight is reached by keys.
            // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
            <ul className={classes.topics} tabIndex={0} aria-label={say('topicsNeedingReview')}>
              {topics.map((topic, position) => (
                <li key={position}>{topic}</li>
              ))}
            </ul>
          )}
        </CardShell>
      </div>
      {props.tabalurProps && <TabularContainer {...props.tabalurProps} locale={props.locale} />}
    </div>
  );
}
