import Box from '@mui/material/Box';
import IconButton from '@mui/material/IconButton';
import {
  type BehaviorTrend,
  DifficultTopicDetailsContainer,
  REPORT_REASONS,
  useReportTexts,
} from '@velmora/assignments/insights';
import { withoutSecrets } from '@velmora/framework/logging';
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { useState } from 'react';
import { useIntl } from 'react-intl';

import { groupTopics, listReports, type QuestionInsight, studyQuestions } from '../classInsights.ts';
import { titleOf } from '../classProgress.ts';
import type { ClassRoom } from '../ClassRoom.ts';
import { markMistake } from './assignmentFacts.ts';
import type { AssignmentViewProps } from './AssignmentInsights.tsx';
import { StudentTable } from './StudentTable.tsx';
import { useText } from './texts/index.ts';
import { useNotice } from './useNotice.tsx';

const HELP = ['reading', 'video', 'ai'] as const;

interface TopicInsightsProps extends AssignmentViewProps {
  room: ClassRoom;
  /** The section of the book. */
  pageId: string;
}

/** What a class made of the questions about one section. */
export function TopicInsights({ room, facts, assignment, pageId, onShow }: TopicInsightsProps) {
  const say = useText();
  const { locale } = useIntl();
  const reportTexts = useReportTexts();
  const [isReporting, setIsReporting] = useState(false);
  const [tell, notice] = useNotice();
  const topics = groupTopics(studyQuestions(assignment, facts), facts);
  const questions = topics.find((topic) => topic.pageId === pageId)?.questions ?? [];
  // It stays when another one comes first, such as one that was reported meanwhile.
  const [chosen, setChosen] = useState(questions[0]?.question.questionId);
  const position = Math.max(
    0,
    questions.findIndex(({ question }) => question.questionId === chosen),
  );
  const insight = questions[position];
  if (!insight) return null;
  const { question, number, struggling } = insight;
  const reports = listReports(question.questionId, facts);
  const isOwn = facts.reports.some(
    (report) => report.questionId === question.questionId && report.role === 'instructor',
  );
  const step = (by: number) => setChosen(questions[position + by]?.question.questionId);

  return (
    <Box sx={{ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: 2 }}>
      {notice}
      <DifficultTopicDetailsContainer
        locale={locale}
        assignmentName={assignment.title}
        config={{ showBackNav: true, showStrugglingStudents: struggling.length > 0 }}
        onBackNavClick={() => onShow({ assignment: assignment.id })}
        questions={{
          ...question,
          chapterTitle: titleOf(pageId, facts),
          questionNumber: String(number),
          isFlagged: isOwn || reports.length > 0,
          options: markMistake(question, insight.commonMistake),
        }}
        behaviorTrends={listTrends(insight, say)}
        reviewCount={reports.length}
        onReviewItClick={() => setIsReporting(true)}
        open={isReporting}
        onClose={() => setIsReporting(false)}
        difficultTopicReviewData={{
          question: { id: question.questionId },
          totalStudentReports: reports.length,
          reportBreakdown: Object.fromEntries(
            REPORT_REASONS.map((reason): [string, number] => [
              reason,
              reports.filter(({ reasons }) => reasons.includes(reason)).length,
            ]).filter(([, count]) => count > 0),
          ),
          studentComments: reports.map(({ comment }) => comment).filter(Boolean),
        }}
        reportQuestionReasons={reportTexts.reportQuestionReasons}
        onInaccurateClick={async ({ questionId, reasonForDisLike: reasons, comments: comment }) => {
          try {
            await room.report({ questionId, reasons, comment });
            tell({ text: say('reported') });
            return true;
          } catch (error) {
            console.warn('A question was not reported:', withoutSecrets(error));
            tell({ text: say('reportFailed'), isProblem: true });
            return false;
          }
        }}
        textInfo={{
          ...reportTexts.textInfo,
          flaggedQuestionLabel: say(isOwn ? 'flaggedHere' : 'flagged'),
          reviewItLabel: say('reportIt'),
          correctAnswer: say('correct'),
          incorrectAnswer: say('incorrect'),
          studentReports: say('studentReports', { count: reports.length }),
          showComments: say('showComments'),
        }}
        components={{
          viewQuestions: questions.length > 1 && (
            <Box sx={{ display: 'flex', alignItems: 'center', justifyContent: 'center', gap: 1 }}>
              <IconButton
                aria-label={say('previousQuestion')}
                disabled={position === 0}
                onClick={() => step(-1)}
              >
                <ChevronLeft />
              </IconButton>
              <output>{say('questionOf', { number: position + 1, total: questions.length })}</output>
              <IconButton
                aria-label={say('nextQuestion')}
                disabled={position === questions.length - 1}
                onClick={() => step(1)}
              >
                <ChevronRight />
              </IconButton>
            </Box>
          ),
          StrugglingStudentsTableComp: (
            <StudentTable
              facts={facts}
              assignment={assignment}
              onShow={onShow}
              only={struggling}
              title={say('wrongAtFirst')}
            />
          ),
        }}
      />
    </Box>
  );
}

/** What those who answered did. Nothing is told of what nobody did. */
function listTrends(
  { answered, rightAtFirst, rightLater, notYetRight, help }: QuestionInsight,
  say: ReturnType<typeof useText>,
): BehaviorTrend[] {
  if (answered === 0) return [];
  const description = say('ofStudents', { count: answered });
  return [
    { percentage: rightAtFirst, value: say('rightAtFirst'), description },
    { percentage: rightLater, value: say('rightLater') },
    { percentage: notYetRight, value: say('notYetRight') },
    ...HELP.flatMap((kind) =>
      help[kind] === undefined ? [] : [{ percentage: help[kind], value: say(`help-${kind}`) }],
    ),
  ];
}
