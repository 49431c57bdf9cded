import type { KeyboardEvent } from 'react';

import { CorrectMark, IncorrectMark } from '../pieces/marks.tsx';
import { MarkupText } from '../pieces/MarkupText.tsx';
import type { OptionRecord } from '../widgetContract.ts';
import { useSpeech } from './useSpeech.ts';

interface McqOptionProps {
  questionId: string | number;
  option: OptionRecord;
  /** From 0. */
  index: number;
  optionsLength: number;
  optionLetter: string;
  isIncorrect: boolean;
  isCorrect: boolean;
  isSelected: boolean;
  isDisabled: boolean;
  tabIndex: number;
  optionClassName: string;
  onSelect: () => void;
  onKeyDown: (event: KeyboardEvent) => void;
  onFocus: () => void;
  setOptionRef: (element: HTMLElement | null) => void;
}

/** One answer as a radio button. */
export function McqOption({
  questionId,
  option,
  index,
  optionsLength,
  optionLetter,
  isIncorrect,
  isCorrect,
  isSelected,
  isDisabled,
  tabIndex,
  optionClassName,
  onSelect,
  onKeyDown,
  onFocus,
  setOptionRef,
}: McqOptionProps) {
  const id = `mcq-${questionId}-option-${option.id}`;
  const speech = useSpeech(option.distractor);
  const badge = ['optionBadge', isIncorrect && 'optionBadge--incorrect', isCorrect && 'optionBadge--correct'];
  return (
    // No list item: a group of radio buttons holds nothing else.
    <div className="optionItem">
      <span id={`${id}-label`} className="sr-only">
        Option {optionLetter}, {speech}
      </span>
      <div
        id={id}
        ref={setOptionRef}
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- An answer holds formulas and pictures.
        role="radio"
        aria-labelledby={`${id}-label`}
        aria-checked={isSelected}
        aria-disabled={isDisabled || undefined}
        aria-posinset={index + 1}
        aria-setsize={optionsLength}
        className={optionClassName}
        tabIndex={tabIndex}
        onClick={onSelect}
        onKeyDown={onKeyDown}
        onFocus={onFocus}
      >
        <span className="mcq-icon-wrapper" aria-hidden="true">
          <span className={badge.filter(Boolean).join(' ')}>{optionLetter}</span>
        </span>
        <span className="optionTextWrapper" aria-hidden="true">
          <MarkupText className="optionText" text={option.distractor} />
        </span>
        {(isIncorrect || isCorrect) && (
          <span aria-hidden="true">
            {isIncorrect ? (
              <IncorrectMark className="optionStatusIcon optionStatusIcon--incorrect" />
            ) : (
              <CorrectMark className="optionStatusIcon optionStatusIcon--correct" />
            )}
          </span>
        )}
      </div>
    </div>
  );
}
