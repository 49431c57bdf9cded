import type { MouseEvent, ReactNode } from 'react';
import { makeStyles } from 'tss-react/mui';

import { DashboardCard } from '../../foundation/cards/DashboardCard.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';
import { withLibraryTexts } from '../../foundation/texts/LibraryTexts.tsx';
import { type BehaviorTrend, BehaviorTrendsPanel } from './BehaviorTrendsPanel.tsx';
import { FlaggedQuestionPanel, type FlaggedQuestionPanelProps } from './FlaggedQuestionPanel.tsx';

interface DifficultTopicDetailsProps extends FlaggedQuestionPanelProps {
  assignmentName?: string;
  config: { showBackNav?: boolean; showStrugglingStudents?: boolean };
  onBackNavClick?: (event: MouseEvent) => void;
  behaviorTrends: readonly BehaviorTrend[];
  components?: { viewQuestions?: ReactNode; StrugglingStudentsTableComp?: ReactNode };
}

const useStyles = makeStyles({ name: 'DifficultTopicDetails' })({
  ground: { background: tokens.lightThemeBgColor2 },
  content: {
    display: 'flex',
    gap: 16,
    [tokens['mlg-max']]: { flexDirection: 'column' },
  },
  question: { display: 'flex', flex: 1, flexDirection: 'column', gap: 16, minWidth: 0 },
  trends: { flex: '0 1 420px', minWidth: 0, [tokens['mlg-max']]: { flexBasis: 'auto', width: '100%' } },
});

/** A topic on which a class needs help: its hardest question, and what students did with it. */
export const DifficultTopicDetailsContainer = withLibraryTexts(DifficultTopicDetails);

function DifficultTopicDetails(props: DifficultTopicDetailsProps) {
  const { assignmentName = '', config, onBackNavClick, behaviorTrends, components } = props;
  const { classes } = useStyles();
  return (
    <DashboardCard
      title={assignmentName}
      config={{ showBackNav: config.showBackNav === true }}
      onBackNavClick={onBackNavClick}
      classes={{ root: classes.ground }}
    >
      <div className={classes.content}>
        <div className={classes.question}>
          <FlaggedQuestionPanel {...props} />
          {config.showStrugglingStudents === true && components?.StrugglingStudentsTableComp}
        </div>
        <div className={classes.trends}>
          <BehaviorTrendsPanel behaviorTrends={behaviorTrends} />
        </div>
      </div>
    </DashboardCard>
  );
}
