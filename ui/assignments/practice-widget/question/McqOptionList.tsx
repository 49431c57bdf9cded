import { findByKey } from '@velmora/framework/keys';
import { type KeyboardEvent, useEffect, useRef, useState } from 'react';

import type { OptionId, OptionRecord } from '../widgetContract.ts';
import { isSameId, toLetter } from './answers.ts';
import { mcqA11yIds } from './mcqA11yIds.ts';
import { McqOption } from './McqOption.tsx';

interface McqOptionListProps {
  questionId: string | number;
  topicLabel?: string;
  questionStem: string;
  options: readonly OptionRecord[];
  selectedOptionId: OptionId | null;
  onOptionSelect: (optionId: OptionId) => void;
  disabled: boolean;
  showIncorrectIcon: boolean;
  lastIncorrectOptionId?: OptionId;
  disableIncorrectOption: boolean;
  errorDescriptionId: string;
  autoFocusFirstOption: boolean;
  isAssignedQuestion: boolean;
  assignedQuestionLabel?: string;
}

/** The answers, of which one is chosen: by the arrow keys as by a press. */
export function McqOptionList(props: McqOptionListProps) {
  const { questionId, topicLabel, questionStem, options, selectedOptionId, lastIncorrectOptionId } = props;
  const { autoFocusFirstOption, errorDescriptionId, isAssignedQuestion, assignedQuestionLabel } = props;
  const { radiogroupLabelId, radiogroupHelpId, topicId, questionTextId, assignedQuestionLabelId } =
    mcqA11yIds(questionId);
  const elements = useRef(new Map<OptionId, HTMLElement>());
  const [focused, setFocused] = useState<OptionId>();

  const isWrong = ({ id }: OptionRecord) => isSameId(id, lastIncorrectOptionId);
  const isClosed = (option: OptionRecord) =>
    props.disabled || (props.disableIncorrectOption && isWrong(option));
  const open = options.filter((option) => !isClosed(option));
  const firstId = open[0]?.id;
  const stop = [selectedOptionId, focused].find((id) => open.some((option) => isSameId(option.id, id)));

  useEffect(() => {
    if (autoFocusFirstOption && firstId !== undefined) elements.current.get(firstId)?.focus();
    // Once for each question: another answer that is closed moves no focus.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [autoFocusFirstOption, questionId]);

  const steer = (event: KeyboardEvent, option: OptionRecord) => {
    if (event.ctrlKey || event.metaKey || event.altKey) return;
    const isPress = event.key === ' ' || event.key === 'Enter';
    const next = findByKey(event.key, open.indexOf(option), open.length, { arrows: 'both', isRound: true });
    const target = isPress && !isClosed(option) ? option : next === undefined ? undefined : open[next];
    if (!target) return;
    event.preventDefault();
    elements.current.get(target.id)?.focus();
    props.onOptionSelect(target.id);
  };
  const labels = [
    radiogroupLabelId,
    isAssignedQuestion && assignedQuestionLabel && assignedQuestionLabelId,
    topicLabel && topicId,
    questionStem && questionTextId,
  ];
  return (
    <div
      role="radiogroup"
      className="mcq-options"
      aria-labelledby={labels.filter(Boolean).join(' ')}
      aria-describedby={[radiogroupHelpId, lastIncorrectOptionId !== undefined && errorDescriptionId]
        .filter(Boolean)
        .join(' ')}
    >
      <span id={radiogroupHelpId} className="sr-only" lang="en">
        Use the arrow keys to choose an answer.
      </span>
      {options.map((option, index) => {
        const isSelected = isSameId(option.id, selectedOptionId);
        const isMarked = props.showIncorrectIcon && isWrong(option);
        const classes = [
          'mcq-option',
          isSelected && 'mcq-option--selected',
          isMarked && 'mcq-option--incorrect',
        ];
        return (
          <McqOption
            key={option.id}
            questionId={questionId}
            option={option}
            index={index}
            optionsLength={options.length}
            optionLetter={toLetter(index)}
            isIncorrect={isMarked}
            isCorrect={false}
            isSelected={isSelected}
            isDisabled={isClosed(option)}
            tabIndex={isSameId(option.id, stop ?? firstId) ? 0 : -1}
            optionClassName={classes.filter(Boolean).join(' ')}
            onSelect={() => !isClosed(option) && props.onOptionSelect(option.id)}
            onKeyDown={(event) => steer(event, option)}
            onFocus={() => setFocused(option.id)}
            setOptionRef={(element) => {
              if (element) elements.current.set(option.id, element);
              else elements.current.delete(option.id);
            }}
          />
        );
      })}
    </div>
  );
}
