import Box from '@mui/material/Box';
import { dueAt, type Student } from '@velmora/assignments/classes';
import {
  BadgeTemplate,
  OverviewTemplate,
  type TableColumn,
  TextTemplate,
} from '@velmora/assignments/foundation';
import { McqPopUp, StudentAssignmentPerformanceContainer } from '@velmora/assignments/insights';
import { differenceInCalendarDays } from 'date-fns';
import { useState } from 'react';
import { useIntl } from 'react-intl';

import { type AnsweredQuestion, studyAnswers } from '../classInsights.ts';
import { countStudent, groupBy, titleOf } from '../classProgress.ts';
import { describeStatus } from './assignmentFacts.ts';
import type { AssignmentViewProps } from './AssignmentInsights.tsx';
import { toReviewedQuestion } from './reviewedQuestion.ts';
import { useText } from './texts/index.ts';

interface QuestionRow extends AnsweredQuestion {
  id: string;
  stem: string;
  section: string;
  tries: number;
  stateText: string;
}

const STATES = {
  right: { text: 'rightAtFirst', status: 'great' },
  later: { text: 'rightLater', status: 'okay' },
  wrong: { text: 'notYetRight', status: 'needsreview' },
  open: { text: 'open', status: 'topicStyles' },
} as const;

/** What one student has made of one assignment, question by question. */
export function StudentInsights({
  facts,
  assignment,
  student,
  onShow,
}: AssignmentViewProps & { student: Student }) {
  const say = useText();
  const { locale } = useIntl();
  const when = useRelativeDay();
  const [opened, setOpened] = useState<AnsweredQuestion | null>(null);
  const answers = studyAnswers(student.id, assignment, facts);
  const progress = countStudent(student.id, facts, [assignment]);
  const rightAtFirst = answers.filter(({ state }) => state === 'right').length;
  const isLate = describeStatus(progress, assignment, facts).text === 'pastDue';
  const rows: QuestionRow[] = answers.map((one) => ({
    ...one,
    id: one.question.questionId,
    stem: one.question.question_stem,
    section: titleOf(one.question.pageId, facts),
    tries: one.answers.length,
    stateText: say(STATES[one.state].text),
  }));
  const columns: TableColumn<QuestionRow>[] = [
    {
      title: say('question'),
      field: 'number',
      primarySearch: true,
      primarySearchFields: ['stem', 'section'],
      isSortable: true,
      render: ({ number, stem, section }) => (
        <OverviewTemplate name={`${number}: ${stem}`} subtitle={section} />
      ),
    },
    {
      title: say('attempts'),
      field: 'tries',
      isSortable: true,
      render: ({ tries }) => <TextTemplate text={String(tries)} />,
    },
    {
      title: say('result'),
      field: 'stateText',
      secondarySearch: true,
      render: ({ state, stateText }) => <BadgeTemplate status={STATES[state].status} label={stateText} />,
    },
  ];

  return (
    <Box sx={{ padding: 2, borderRadius: '24px', bgcolor: 'background.paper' }}>
      <StudentAssignmentPerformanceContainer
        locale={locale}
        name={student.name}
        assignmentName={assignment.title}
        remainingTime={assignment.date && say('dueWhen', { when: when(dueAt(assignment)) })}
        firstAttemptCorrect={rightAtFirst}
        wrongAnswers={progress.answered - rightAtFirst}
        totalQuestions={progress.assigned}
        helpTopics={listHelp(answers).map(({ pageId, kinds }) => ({
          id: pageId,
          topic: titleOf(pageId, facts),
          badges: kinds.map((kind) => say(`help-${kind}`)),
        }))}
        onHelpTopicClick={({ id }) => onShow({ assignment: assignment.id, topic: id })}
        topics={progress.topics}
        status={progress.status === 'completed' ? 'success' : isLate ? 'error' : 'warning'}
        config={{ showBackButton: true }}
        backButtonText={say('allStudents')}
        onBackButtonClick={() => onShow({ assignment: assignment.id })}
        tabalurProps={{
          title: say('questions'),
          columns,
          data: rows,
          config: {
            showTitle: true,
            showSearch: true,
            showPagination: true,
            searchPlaceholder: say('findQuestion'),
            filterByText: say('result'),
          },
          onRowClick: (row) => setOpened(row as QuestionRow),
        }}
      />
      <McqPopUp
        open={opened !== null}
        onClose={() => setOpened(null)}
        data={opened ? { ...toReviewedQuestion(opened, facts), isShowAttempt: true } : undefined}
      />
    </Box>
  );
}

/** Where the student opened help, and which. */
function listHelp(answers: readonly AnsweredQuestion[]) {
  return [...groupBy(answers, ({ question }) => question.pageId)]
    .map(([pageId, own]) => ({
      pageId,
      kinds: [...new Set(own.flatMap((one) => one.answers.flatMap(({ helpOpened = [] }) => helpOpened)))],
    }))
    .filter(({ kinds }) => kinds.length > 0);
}

/** "in 3 days", "yesterday". By the calendar: what is due tonight is due today. */
function useRelativeDay(): (date: Date) => string {
  const { formatRelativeTime } = useIntl();
  return (date) => formatRelativeTime(differenceInCalendarDays(date, new Date()), 'day', { numeric: 'auto' });
}
