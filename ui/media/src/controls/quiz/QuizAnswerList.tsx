import { Utilities } from '@velmora/framework/utilities';
import { useId, useState } from 'react';

import { joinClasses } from '../place/themes.ts';
import type { QuizChoice } from './quizRecords.ts';

import css from './quiz.module.css';

export interface QuizAnswerListProps {
  choices: readonly QuizChoice[];
  onAnswer: (choice: QuizChoice) => void;
  showFeedback?: boolean;
  /** Ids of choices. */
  correctAnswers?: readonly string[];
}

export function QuizAnswerList({
  choices,
  onAnswer,
  showFeedback,
  correctAnswers = [],
}: QuizAnswerListProps) {
  const [selected, setSelected] = useState<string>();
  const name = useId();
  const choose = (choice: QuizChoice) => {
    setSelected(choice.id);
    onAnswer(choice);
  };
  const findFeedback = (id: string) => {
    if (!showFeedback) return undefined;
    if (id !== selected) return 'quiz-rdbtn-disabled';
    return correctAnswers.includes(id) ? 'rightAnswer' : 'wrongAnswer';
  };
  return choices.map((choice) => (
    <label
      key={choice.id}
      className={joinClasses(
        css.answer,
        choice.id === selected && css.selected,
        'quiz-rdbtn',
        findFeedback(choice.id),
      )}
    >
      <input
        type="radio"
        name={name}
        value={choice.id}
        checked={choice.id === selected}
        onChange={() => choose(choice)}
        // Told each time, also of the choice that stands.
        onClick={() => choice.id === selected && onAnswer(choice)}
        onKeyDown={(event) => {
          if (event.key !== 'Enter') return;
          event.preventDefault();
          choose(choice);
        }}
      />
      {Utilities.textFromContent(choice.content)}
    </label>
  ));
}
