import type { ComponentStates } from '@velmora/framework/components';
import { useState } from 'react';

import { PageTexts } from '../../foundation/texts/PageTexts.tsx';
import { useAuthoringTexts } from '../texts/index.ts';
import { selectQuestionTopicsModalTopic } from './questionTopics.ts';
import { QuestionTopicsModal } from './QuestionTopicsModal.tsx';

const QUESTION = {
  questionId: 'q1',
  label: 'Question 1',
  stem: 'How fast is a wave of \\(2\\,\\mathrm{m}\\) that swings three times a second?',
  defaultExpanded: true,
  options: [
    { id: 1, label: '\\(6\\,\\mathrm{m/s}\\)', correct: true },
    { id: 2, label: '\\(1.5\\,\\mathrm{m/s}\\)' },
  ],
};
const CHAPTERS = [
  {
    chapterTitle: '1 Waves',
    topics: [
      { pageId: 's1', label: '1.1 What a wave is', questionCount: 1 },
      { pageId: 's2', label: '1.2 Two kinds of waves', questionCount: 0 },
    ],
  },
  { chapterTitle: '2 Sound' },
];

export const componentStates: ComponentStates = {
  component: 'QuestionTopicsModal',
  states: { 'a topic': () => <Dialog topic="s1" />, 'no topic yet': () => <Dialog topic={null} /> },
};

function Dialog({ topic }: { topic: string | null }) {
  const texts = useAuthoringTexts();
  const [state, setState] = useState({
    questionsByTopicPageId: { s1: [QUESTION] },
    view: {
      title: 'Waves on a rope',
      dueDateLabel: texts.dueDateChip,
      dueDateFormatted: 'Mar 09, 2026',
      questionsTotalLabel: texts.questionsTotalChip,
      totalQuestions: 1,
      chapters: CHAPTERS,
      selectedPageId: topic,
      questions: topic ? [QUESTION] : [],
      textInfo: { ...texts, sectionsNavLabel: texts.topicsNavLabel, questionsLabel: texts.questionsCaption },
    },
  });
  return (
    <PageTexts>
      <QuestionTopicsModal
        open
        view={state.view}
        onClose={() => {}}
        onDone={() => {}}
        onTopicSelect={(pageId) =>
          setState((known) => selectQuestionTopicsModalTopic(known, pageId) ?? known)
        }
      />
    </PageTexts>
  );
}
