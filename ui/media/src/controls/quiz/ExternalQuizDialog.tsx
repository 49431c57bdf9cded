import { Utilities } from '@velmora/framework/utilities';
import { X } from 'lucide-react';

import type { InteractiveMarkup } from '../../core/markup/interactiveMarkup.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { IconButton } from '../buttons/IconButton.tsx';
import { getConceptChecks } from '../conceptChecks/checkPlan.ts';
import { joinClasses } from '../place/themes.ts';
import { pressable } from '../press.ts';
import { VideoTooltip } from '../tooltips/VideoTooltip.tsx';
import { QuizAnswerList } from './QuizAnswerList.tsx';
import type { QuizChoice, QuizData } from './quizRecords.ts';
import { useQuestion } from './useQuestion.ts';

import css from './ExternalQuizDialog.module.css';

export interface ExternalQuizDialogProps {
  quizData: QuizData | null;
  /** Its position among the questions of the film is its number. */
  chapteringMarkup: InteractiveMarkup | null;
  onSubmit: (choice: QuizChoice) => void;
  onClose: (event?: unknown) => void;
  /** An answer is the only way out. */
  mandatoryToAnswer?: boolean;
  /** At the edge of a film that fills the screen; else a card below it. */
  isFull?: boolean;
}

/** A question with answers in words, in the look of study films. */
export function ExternalQuizDialog(props: ExternalQuizDialogProps) {
  const { quizData, chapteringMarkup, onSubmit, onClose, mandatoryToAnswer, isFull } = props;
  const text = useMediaText();
  const { check, choices, legend, answered, setAnswered } = useQuestion(quizData, mandatoryToAnswer);
  if (!check?.question) return null;

  const number =
    getConceptChecks(chapteringMarkup).findIndex(({ question }) => question === check.question) + 1;
  const title = number > 0 ? `${text('Question')} ${number}` : '';
  return (
    <form
      aria-label={title || text('Question')}
      className={joinClasses(css.dialog, isFull ? css.full : css.card, 'externalQuizWrapper')}
      onSubmit={(event) => event.preventDefault()}
    >
      <div className={css.header}>
        <h2>{title}</h2>
        {!mandatoryToAnswer && (
          <VideoTooltip value={text('Close')} skin="skin1">
            <IconButton aria-label={text('Close')} className="quiz_close" onClick={onClose}>
              <X aria-hidden size={24} />
            </IconButton>
          </VideoTooltip>
        )}
      </div>
      {/* A fieldset would not scroll by itself. */}
      <div className={css.answers}>
        <fieldset>
          <legend ref={legend} tabIndex={-1}>
            {Utilities.textFromContent(check.question)}
          </legend>
          <QuizAnswerList choices={choices} onAnswer={setAnswered} />
        </fieldset>
      </div>
      <div className={css.footer}>
        <button type="button" disabled={!answered} {...pressable(() => answered && onSubmit(answered))}>
          {text('Submit')}
        </button>
      </div>
    </form>
  );
}
