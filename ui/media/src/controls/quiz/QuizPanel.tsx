import { Utilities } from '@velmora/framework/utilities';
import { PanelLeft, PictureInPicture } from 'lucide-react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { IconButton } from '../buttons/IconButton.tsx';
import { joinClasses } from '../place/themes.ts';
import { pressable } from '../press.ts';
import { QuizAnswerList } from './QuizAnswerList.tsx';
import { MODE, type QuizChoice, type QuizData, type QuizMode } from './quizRecords.ts';
import { useQuestion } from './useQuestion.ts';

import css from './quiz.module.css';

export interface QuizPanelProps {
  quizData: QuizData | null;
  mode?: QuizMode;
  /** Asks for the other layout. */
  handleMode: (mode: QuizMode) => void;
  onSubmit: (choice: QuizChoice) => void;
  /** The film goes on after an answer only. */
  mandatoryToAnswer?: boolean;
}

/** A question with answers in words, over the film or beside it. */
export function QuizPanel({ quizData, mode, handleMode, onSubmit, mandatoryToAnswer }: QuizPanelProps) {
  const text = useMediaText();
  const { check, choices, legend, answered, setAnswered } = useQuestion(quizData, mandatoryToAnswer);
  if (!check?.question) return null;

  const isOverlay = mode === MODE.OVERLAY;
  const Icon = isOverlay ? PictureInPicture : PanelLeft;
  return (
    <form
      className={joinClasses(css.panel, isOverlay && css.overlay, 'video-quiz-content quiz')}
      onSubmit={(event) => event.preventDefault()}
    >
      <div className={`${css.header} quiz-header`}>
        <h2 className="quiz-title">Quiz</h2>
        {!mandatoryToAnswer && (
          <IconButton
            aria-label={text('QuizClose')}
            className="icon-holder"
            onClick={() => handleMode(isOverlay ? MODE.SIDEBYSIDE : MODE.OVERLAY)}
          >
            <Icon aria-hidden size={22} />
          </IconButton>
        )}
      </div>
      <div className={`${css.content} quiz-content`}>
        <fieldset className="answers-fieldset">
          <legend ref={legend} tabIndex={-1} className="answers-legend">
            {Utilities.textFromContent(check.question)}
          </legend>
          <QuizAnswerList choices={choices} onAnswer={setAnswered} />
        </fieldset>
      </div>
      <button
        type="button"
        className={`${css.submit} video-quiz-submitbtn`}
        disabled={!answered}
        {...pressable(() => answered && onSubmit(answered))}
      >
        {text('Submit')}
      </button>
    </form>
  );
}
