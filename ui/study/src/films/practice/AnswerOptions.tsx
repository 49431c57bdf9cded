import type { CSSProperties } from 'react';

import type { StudyAsset } from '../../assets/studyAsset.ts';
import type { StylesOf } from '../../plan/stylesOf.ts';
import { useText } from '../texts/index.ts';
import { MathHtml } from './MathHtml.tsx';

import css from './practice.module.css';

interface AnswerOptionsProps {
  answers: NonNullable<NonNullable<StudyAsset['params']>['answers']>;
  /** What the user answered before. */
  given?: string;
  selected?: string;
  classes: StylesOf<'multipleChoiceContainer' | 'optionContainer' | 'optionText' | 'optionLetter'>;
  /** Without it they are only read. */
  onSelect?: (answerId: string) => void;
}

const A = 'A'.codePointAt(0)!;

export function AnswerOptions(props: AnswerOptionsProps) {
  const { answers, given, selected, classes, onSelect } = props;
  const say = useText();
  const toOption = (markup: string | undefined, place: number) => (
    <>
      <span className={css.letter} style={classes.optionLetter}>
        {String.fromCodePoint(A + place)}
      </span>
      <MathHtml markup={markup} className={css.optionText} style={classes.optionText} />
    </>
  );
  const shared: { className?: string; style?: CSSProperties } = {
    className: css.option,
    style: classes.optionContainer,
  };
  return (
    <ul aria-label={say('Example-options')} className={css.options} style={classes.multipleChoiceContainer}>
      {answers.map(({ answer }, place) => (
        <li key={answer.id}>
          {onSelect ? (
            <button
              type="button"
              aria-pressed={answer.id === selected}
              onClick={() => onSelect(answer.id)}
              {...shared}
            >
              {toOption(answer.params?.rtext, place)}
              {answer.id === given && <span className={css.given}>{say('Your-answer')}</span>}
            </button>
          ) : (
            <div {...shared}>{toOption(answer.params?.rtext, place)}</div>
          )}
        </li>
      ))}
    </ul>
  );
}
