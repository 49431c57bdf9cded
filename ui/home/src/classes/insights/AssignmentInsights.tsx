import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import type { ClassAssignment, ClassFacts } from '@velmora/assignments/classes';
import { EmptyStateCard, quoteText } from '@velmora/assignments/foundation';
import {
  CustomCardList,
  DifficultQuestion,
  DifficultTopicsList,
  ProgressCard,
} from '@velmora/assignments/insights';
import { CONSTANTS } from '@velmora/framework/constants';
import { useMemo } from 'react';
import { useIntl } from 'react-intl';

import {
  countStandings,
  listHardest,
  listStruggling,
  listDifficultTopics,
  STANDINGS,
  studyQuestions,
} from '../classInsights.ts';
import { titleOf } from '../classProgress.ts';
import { markMistake, STANDING_COLORS } from './assignmentFacts.ts';
import { CardGrid } from './CardGrid.tsx';
import { InsightPage } from './InsightPage.tsx';
import type { InsightPlace } from './InsightsTab.tsx';
import { StudentTable } from './StudentTable.tsx';
import { useText } from './texts/index.ts';
import { useDue } from './useDue.ts';

/** So many of the hardest questions are shown in full. */
const SHOWN_QUESTIONS = 3;

export interface AssignmentViewProps {
  facts: ClassFacts;
  assignment: ClassAssignment;
  onShow: (place: InsightPlace) => void;
}

/** How a class is doing with one assignment. */
export function AssignmentInsights({ facts, assignment, onShow }: AssignmentViewProps) {
  const say = useText();
  const writeDue = useDue();
  const { locale } = useIntl();
  const { questions, counts, struggling, hardest, topics } = useMemo(() => {
    const studied = studyQuestions(assignment, facts);
    return {
      questions: studied,
      counts: countStandings(assignment, facts),
      struggling: listStruggling(assignment, facts),
      hardest: listHardest(studied).slice(0, SHOWN_QUESTIONS),
      topics: listDifficultTopics(studied, facts),
    };
  }, [facts, assignment]);
  const showTopic = (topic: string) => onShow({ assignment: assignment.id, topic });
  // By these attributes the pieces are reported once they come into view.
  const seen = (component: string) => ({
    'data-componentid': component,
    'data-assignment-id': assignment.id,
    'data-location-in-app': CONSTANTS.DALVO_DASHBOARD_EVENTS.LOCATION_IN_APP.EDUCATOR_DALVO,
  });

  const page = {
    title: assignment.title,
    subTitle: writeDue(assignment),
    onBack: () => onShow({}),
  };
  if (questions.length === 0) {
    return (
      <InsightPage {...page}>
        <EmptyStateCard
          iconName="OpenBookIcon"
          title={say('noQuestionsTitle')}
          description={say('noQuestions')}
        />
      </InsightPage>
    );
  }
  return (
    <InsightPage {...page}>
      <CardGrid least="20rem">
        <ProgressCard
          locale={locale}
          title={say('students')}
          progressSubLabel={say('finished')}
          segments={STANDINGS.map((standing) => ({
            label: say(standing),
            value: counts[standing],
            valueInPercentage: (100 * counts[standing]) / Math.max(1, facts.students.length),
            color: STANDING_COLORS[standing],
            type: standing === 'onTime' || standing === 'late' ? 'completed' : standing,
          }))}
        />
        <Box sx={PANEL} {...seen(CONSTANTS.DIFFICULT_TOPICS_COMPONENT_ID)}>
          <Typography variant="h4" component="h3" sx={HEADING}>
            {say('topics')}
          </Typography>
          {topics.length === 0 && <Typography variant="body2">{say('noTopics')}</Typography>}
          <DifficultTopicsList
            list={topics.map(({ pageId, title, rightAtFirst, reports }) => ({
              pageId,
              topic: title,
              badges: [
                ...(rightAtFirst === null ? [] : [say('shareRight', { share: rightAtFirst / 100 })]),
                ...(reports > 0 ? [say('reports', { count: reports })] : []),
              ],
            }))}
            assignmentId={assignment.id}
            onDifficultTopicClick={({ pageId }) => showTopic(pageId)}
          />
        </Box>
        <Box
          {...seen(CONSTANTS.STRUGGLING_STUDENTS_COMPONENT_ID)}
          sx={{ display: 'grid', '--custom-card-list-max-height': '18rem' }}
        >
          <CustomCardList
            locale={locale}
            title={say('struggling')}
            items={
              struggling.length > 0 ? struggling.map(({ name }) => quoteText(name)) : [say('nobodyStruggles')]
            }
            isBadgeUsed={struggling.length > 0}
            status="needsreview"
          />
        </Box>
      </CardGrid>
      {hardest.length > 0 && (
        <section>
          <Typography variant="h4" component="h3" sx={HEADING}>
            {say('hardest')}
          </Typography>
          <CardGrid least="20rem">
            {hardest.map(({ question, number, commonMistake }) => (
              <Box key={question.questionId} sx={PANEL}>
                <DifficultQuestion
                  difficultQuestion={{
                    ...question,
                    question_type: 'multiple_choice',
                    options: markMistake(question, commonMistake).map((option) => ({
                      ...option,
                      feedback: option.distractor,
                    })),
                  }}
                  metaData={{ totalGradedQuestions: number, totalQuestions: questions.length }}
                />
                <Button onClick={() => showTopic(question.pageId)}>{titleOf(question.pageId, facts)}</Button>
              </Box>
            ))}
          </CardGrid>
        </section>
      )}
      {facts.students.length > 0 && <StudentTable facts={facts} assignment={assignment} onShow={onShow} />}
    </InsightPage>
  );
}

const HEADING = { marginBottom: 1.5, fontSize: '1.25rem', fontWeight: 600, lineHeight: 1.3 };
const PANEL = { padding: 2, borderRadius: '16px', bgcolor: 'background.paper' };
