import {
  QuestionTopicsModal,
  type QuestionTopicsModalState,
  selectQuestionTopicsModalTopic,
  useAuthoringTexts,
} from '@velmora/assignments/authoring';
import { type ClassAssignment, type ClassFacts, dueAt } from '@velmora/assignments/classes';
import type { TocNode } from '@velmora/assignments/foundation';
import { useCallback, useState } from 'react';
import { useIntl } from 'react-intl';

import { useText } from '../texts/index.ts';
import { describeQuestions } from './questionTopics.ts';

const DUE = {
  year: 'numeric',
  month: 'short',
  day: 'numeric',
  hour: 'numeric',
  minute: '2-digit',
  timeZoneName: 'short',
} as const;

/** The dialog with the questions of an assignment or a chapter, and what opens it. */
export function useQuestionTopics(facts: ClassFacts) {
  const say = useText();
  const texts = useAuthoringTexts();
  const intl = useIntl();
  const [state, setState] = useState<QuestionTopicsModalState | null>(null);
  const close = useCallback(() => setState(null), []);
  const select = useCallback(
    (pageId: string) => setState((known) => selectQuestionTopicsModalTopic(known, pageId)),
    [],
  );
  return {
    showQuestions: (subject: ClassAssignment | TocNode) =>
      setState(
        describeQuestions(subject, facts, texts, {
          nameQuestion: (number) => say('question', { number }),
          // On the clocks for which it was written.
          formatDue: (assignment) =>
            intl.formatDate(dueAt(assignment), { ...DUE, timeZone: assignment.timeZone }),
        }),
      ),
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
