import type { ComponentStates } from '@velmora/framework/components';

import { PageTexts } from '../../foundation/texts/PageTexts.tsx';
import { DifficultQuestion } from './DifficultQuestion.tsx';
import { DifficultTopicDetailsContainer } from './DifficultTopicDetailsContainer.tsx';
import { McqPopUp } from './McqPopUp.tsx';
import { McqReviewCard } from './McqReviewCard.tsx';
import { StudentAssignmentPerformanceContainer } from './StudentAssignmentPerformanceContainer.tsx';

const nothing = () => {};
const STEM = 'How long is a wave of \\(f = 2\\) Hz that runs at 6 m/s?';
const ANSWERS = ['12 m', '3 m', '8 m'];
const OPTIONS = ANSWERS.map((label, index) => ({
  id: `o${index}`,
  value: index,
  label,
  correct: index === 1,
}));
const SECTIONS = [
  { id: 'Needs review', label: 'Needs review' },
  { id: 'Okay', label: 'Okay' },
  { id: 'Great', label: 'Great' },
];
const TOPIC = {
  assignmentName: 'Waves on a rope',
  config: { showBackNav: true },
  questions: {
    chapterTitle: '1.4 How fast is a wave?',
    question_stem: STEM,
    questionNumber: '3',
    isFlagged: true,
    options: ANSWERS.map((distractor, index) => ({
      id: `o${index}`,
      distractor,
      correct_choice: index === 1 ? 'Yes' : 'No',
      is_most_common_incorrect_response: index === 0,
    })),
  },
  textInfo: {
    flaggedQuestionLabel: 'Reported by students',
    reviewItLabel: 'Review it',
    correctAnswer: 'Correct answer',
    incorrectAnswer: 'Most common wrong answer',
    reportQuestionTitle: 'Report this question',
    reportQuestionLabel: 'What is wrong with it?',
    placeholderText: 'Say more',
    studentReports: 'student reports',
    showComments: 'Show comments',
    cancelButtonLabel: 'Cancel',
    reportAsInaccurateButtonText: 'Report as inaccurate',
  },
  reviewCount: 3,
  reportQuestionReasons: [
    { id: 'notRelevant', label: 'Not relevant', value: 'not-relevant' },
    { id: 'notCorrect', label: 'Not correct', value: 'not-correct' },
  ],
  difficultTopicReviewData: {
    question: { id: 'q1' },
    totalStudentReports: 3,
    reportBreakdown: { notRelevant: 1, notCorrect: 2 },
    studentComments: ['Is it not 12?'],
  },
  behaviorTrends: [
    { percentage: 42, value: 'Right at the first try' },
    { percentage: 31, value: 'Opened help', description: 'Mostly the reading' },
  ],
};

export const componentStates: ComponentStates[] = [
  {
    component: 'McqReviewCard',
    states: {
      "a student's own": () => (
        <PageTexts>
          <McqReviewCard
            parentApp="dalvo"
            fromStudent
            assignmentName="Waves on a rope"
            question={STEM}
            questionNumber="3"
            chapterTitle="1.4 How fast is a wave?"
            options={OPTIONS}
            selectedOptions={[{ id: ' O0 ' }]}
            status="Okay"
            sections={SECTIONS}
            threeDotMenuItems={[{ id: 'read', label: 'Open the section', iconName: 'OpenBookIcon' }]}
            footer="Written by the authors of the book"
            footerDialogDetails={{ title: 'Questions', content: 'They come with the book.' }}
            footerCTALinks={[
              { id: 'ask-ai', label: 'Ask AI', iconName: 'MessageIcon' },
              { id: 'more', title: 'More like this' },
            ]}
          />
        </PageTexts>
      ),
      'in a dialog': () => (
        <PageTexts>
          <McqPopUp
            open
            onClose={nothing}
            data={{
              questionStem: STEM,
              options: OPTIONS,
              selectedOptions: [{ id: 'o0' }],
              attempts: 2,
              isShowAttempt: true,
            }}
          />
        </PageTexts>
      ),
    },
  },
  {
    component: 'DifficultTopicDetailsContainer',
    states: {
      'a question that many got wrong': () => <DifficultTopicDetailsContainer {...TOPIC} />,
      'before it is reported': () => <DifficultTopicDetailsContainer {...TOPIC} open />,
    },
  },
  {
    component: 'DifficultQuestion',
    states: {
      'with its most common mistake': () => (
        <DifficultQuestion
          difficultQuestion={{
            question_type: 'multiple_choice',
            question_stem: 'What does a rope carry away?',
            options: [
              { id: 'a', feedback: 'The rope itself', is_most_common_incorrect_response: true },
              { id: 'b', feedback: 'Energy', correct_choice: 'Yes' },
            ],
          }}
          metaData={{ user: {}, topics: ['1.1 Strings'], totalQuestions: 12, totalGradedQuestions: 3 }}
        />
      ),
    },
  },
  {
    component: 'StudentAssignmentPerformanceContainer',
    states: {
      'half done': () => (
        <StudentAssignmentPerformanceContainer
          name="Amara Osei"
          assignmentName="Waves on a rope"
          status="warning"
          remainingTime="3 days left"
          totalQuestions={12}
          firstAttemptCorrect={5}
          wrongAnswers={2}
          helpTopics={[{ topic: '1.1 Strings', badges: ['The reading'] }]}
          topics={['1.1 Strings', '1.4 How fast is a wave?']}
          config={{ showBackButton: true }}
          backButtonText="All students"
        />
      ),
      'nothing asked': () => <StudentAssignmentPerformanceContainer name="Amara Osei" />,
    },
  },
];
