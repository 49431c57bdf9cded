import type { ComponentStates } from '@velmora/framework/components';
import type { ReactNode } from 'react';

import { AiChatAvatarIcon, AiTutorIcon, MoreVerticalIcon, ReadingIcon } from './pieces/icons.tsx';
import { StatusTag } from './pieces/StatusTag.tsx';
import { WidgetRoot } from './pieces/WidgetContext.tsx';
import { McqCard } from './question/McqCard.tsx';
import { PracticeQuestion } from './question/PracticeQuestion.tsx';
import { PerformanceReport } from './report/PerformanceReport.tsx';
import type { PracticeQuestionProps } from './widgetContract.ts';

const ignore = () => undefined;

export const SAMPLE_QUESTION: PracticeQuestionProps = {
  questionId: 'pitch-1',
  headerText: '2.3 High and low',
  questionStem: 'Which of these tones is the highest?',
  options: ['440 Hz', '880 Hz', '1.2 kHz', 'All sound the same in a room without an echo'].map(
    (distractor, id) => ({ id, distractor, correct_choice: id === 2 ? 'Yes' : 'No' }),
  ),
  explanation: 'The more swings in a second, the higher the tone.',
  gradingInfo: { current: 3, total: 7 },
  headerMenuProps: { onReportQuestion: ignore },
  attempts: [],
  selectedOptionId: null,
  isHelpExpanded: true,
  isHelpUnlocked: false,
  evidence: [{ mediaType: 'text' }, { mediaType: 'image' }],
  enabledHelpOptions: ['reading', 'video', 'ai'],
  isModuleDataLoaded: true,
  videoAsset: { id: '1', type: 'video-stream' },
  tracking: { assignment_id: null, question_id: 'pitch-1' },
  onOptionSelect: ignore,
  onCheckAnswer: ignore,
  onToggleHelp: ignore,
  onConfidenceKeySelected: ignore,
  onRereadRelevantText: ignore,
  onWatchRelatedVideo: ignore,
  onAskAIStudyTool: ignore,
  onAnalyticsRecord: ignore,
};

const drawText = (element: HTMLElement, text: string) => void (element.textContent = text);

const show = (content: ReactNode) => (
  <div style={{ maxWidth: 352 }}>
    <WidgetRoot settings={{ locale: 'en', drawText }}>{content}</WidgetRoot>
  </div>
);
const ask = (changes: Partial<PracticeQuestionProps>) => () =>
  show(<PracticeQuestion {...SAMPLE_QUESTION} {...changes} />);

export const componentStates: ComponentStates[] = [
  {
    component: 'PracticeQuestion',
    states: {
      'with nothing chosen': ask({}),
      'with a choice': ask({ selectedOptionId: 1 }),
      'after a wrong answer': ask({ attempts: [{ optionId: 1 }], confidenceKey: 'needsWork' }),
      'shown again, with its film on the way': ask({
        attempts: [{ optionId: 1 }, { optionId: 0 }],
        isRestoredIncorrect: true,
        isModuleDataLoaded: false,
      }),
      'after the right answer': ask({ attempts: [{ optionId: 1 }, { optionId: 2 }], confidenceKey: 'great' }),
    },
  },
  {
    component: 'McqCard',
    states: {
      'made by AI': () =>
        show(
          <McqCard questionId="1" headerText="Waves" aiDisclaimer onAIDisclaimerClick={ignore}>
            A question
          </McqCard>,
        ),
    },
  },
  {
    component: 'PerformanceReport',
    states: {
      'with a chat': () =>
        show(
          <PerformanceReport
            questions={[
              { ...SAMPLE_QUESTION, attempts: [{ optionId: 1 }, { optionId: 2 }] },
              { ...SAMPLE_QUESTION, questionId: 'pitch-2' },
            ]}
            tracking={{ assignment_id: '1' }}
            onSubmit={ignore}
            onAnalyticsRecord={ignore}
          />,
        ),
    },
  },
  {
    component: 'Icons of the practice widget',
    states: {
      'each of them': () =>
        show(
          <>
            <MoreVerticalIcon color="currentColor" /> <AiTutorIcon /> <ReadingIcon />{' '}
            <AiChatAvatarIcon width={36} height={36} />{' '}
            <StatusTag label="Great" backgroundColor="#ebf9f0" color="#006632" />
          </>,
        ),
    },
  },
];
