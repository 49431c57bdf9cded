import type { ComponentStates } from '@velmora/framework/components';
import { useState } from 'react';

import { MediaTexts } from '../../core/MediaTexts.tsx';
import { ExternalQuizDialog } from './ExternalQuizDialog.tsx';
import { QuizPanel } from './QuizPanel.tsx';
import { DEFAULT_MODE, type QuizData, type QuizMode } from './quizRecords.ts';

const question: QuizData = {
  conceptcheck: {
    question: 'How many <b>beats</b> in a second do 440 and 442 hertz make?',
    starttime: '00:00:58',
    answers: [{ answerLabel: 'One' }, { answerLabel: 'Two' }, { answerLabel: '882' }],
  },
};

function Question({ isMandatory }: { isMandatory?: boolean }) {
  const [mode, setMode] = useState<QuizMode>(DEFAULT_MODE);
  return (
    <MediaTexts>
      <div style={{ maxWidth: 360 }}>
        <QuizPanel
          quizData={question}
          mode={mode}
          handleMode={setMode}
          onSubmit={() => undefined}
          mandatoryToAnswer={isMandatory}
        />
      </div>
    </MediaTexts>
  );
}

/** The same question in the look of study films. */
function StudyQuestion({ isFull }: { isFull?: boolean }) {
  return (
    <MediaTexts>
      <div style={{ maxWidth: isFull ? 360 : 680, height: isFull ? 600 : undefined }}>
        <ExternalQuizDialog
          quizData={question}
          chapteringMarkup={{ navigation: { conceptchecks: [question.conceptcheck] } }}
          onSubmit={() => undefined}
          onClose={() => undefined}
          isFull={isFull}
        />
      </div>
    </MediaTexts>
  );
}

export const componentStates: ComponentStates[] = [
  {
    component: 'QuizPanel',
    states: { 'a question': () => <Question />, 'one that must be answered': () => <Question isMandatory /> },
  },
  {
    component: 'ExternalQuizDialog',
    states: {
      'below the film': () => <StudyQuestion />,
      'beside a film that fills the screen': () => <StudyQuestion isFull />,
    },
  },
];
