import { CorrectMark, IncorrectMark } from '../pieces/marks.tsx';
import { MarkupText } from '../pieces/MarkupText.tsx';
import { useMessage } from '../pieces/WidgetContext.tsx';
import type { OptionId, OptionRecord } from '../widgetContract.ts';
import { isSameId, toLetter } from './answers.ts';

interface PerfMcqOptionListProps {
  options: readonly OptionRecord[];
  correctOptionId?: OptionId;
  /** What the student checked and got wrong. */
  incorrectSelectedOptionIds: readonly OptionId[];
}

/** The answers of a question that is done, with the right one and the mistakes marked. */
export function PerfMcqOptionList({
  options,
  correctOptionId,
  incorrectSelectedOptionIds,
}: PerfMcqOptionListProps) {
  const say = useMessage();
  return (
    <ul className="perf-mcq-options" aria-label="MCQ answer options">
      {options.map(({ id, distractor }, position) => {
        const isCorrect = isSameId(id, correctOptionId);
        const isIncorrect = incorrectSelectedOptionIds.some((other) => isSameId(other, id));
        const classes = ['perf-mcq-option', isCorrect && 'is-correct', isIncorrect && 'is-incorrect'];
        return (
          <li key={id} className="perf-mcq-option-item">
            <div className={classes.filter(Boolean).join(' ')}>
              <span className="perf-mcq-option-badge">{toLetter(position)}</span>
              <div className="perf-mcq-option-content">
                <MarkupText className="perf-mcq-option-text" text={distractor} />
                {isCorrect && (
                  <div className="perf-mcq-correct-answer-text">
                    {say('recommendationWidget.mcq.correctAnswer')}
                  </div>
                )}
                {isIncorrect && <span className="sr-only">{say('mcqWidget.feedback.incorrect')}</span>}
              </div>
              <span className="perf-mcq-option-icon" aria-hidden="true">
                {isIncorrect ? <IncorrectMark /> : isCorrect && <CorrectMark />}
              </span>
            </div>
          </li>
        );
      })}
    </ul>
  );
}
