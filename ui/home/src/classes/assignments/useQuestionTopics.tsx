import {
  QuestionTopicsModal,
  type QuestionTopicsModalState,
  selectQuestionTopicsModalTopic,
  useAuthoringTexts,
} from '@velmora/assignments/authoring';
import type { ClassAssignment, ClassFacts } from '@velmora/assignments/classes';
import type { TocNode } from '@velmora/assignments/foundation';
import { useCallback, useState } from 'react';

import { useText } from '../texts/index.ts';
import { describeQuestions } from './questionTopics.ts';

/** The dialog with the questions of an assignment or a chapter, and what opens it. */
export function useQuestionTopics(facts: ClassFacts) {
  const say = useText();
  const texts = useAuthoringTexts();
  const [state, setState] = useState<QuestionTopicsModalState | null>(null);
  const close = useCallback(() => setState(null), []);
  const select = useCallback(
    (pageId: string) => setState((known) => selectQuestionTopicsModalTopic(known, pageId)),
    [],
  );
  return {
    showQuestions: (subject: ClassAssignment | TocNode) =>
      setState(describeQuestions(subject, facts, texts, (number) => say('question', { number }))),
    questionsDialog: (
      <QuestionTopicsModal
        open={state !== null}
        view={state?.view}
        onClose={close}
        onDone={close}
        onTopicSelect={select}
      />
    ),
  };
}
