import { useId, useState } from 'react';

import { MathMarkdownText } from '../../foundation/formulas/MathMarkdownText.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { LetteredAnswer } from '../../foundation/questions/LetteredAnswer.tsx';
import { useQuestionStyles } from './questionStyles.ts';
import type { QuestionOption } from './questionTopics.ts';

interface AssignmentQuestionCardProps {
  questionLabel: string;
  questionStem: string;
  options?: readonly QuestionOption[];
  defaultExpanded?: boolean;
}

/** A question, with its answers once it is opened. */
export function AssignmentQuestionCard(props: AssignmentQuestionCardProps) {
  const { questionLabel, questionStem, options = [], defaultExpanded = false } = props;
  const { classes } = useQuestionStyles();
  const [isOpen, setIsOpen] = useState(defaultExpanded);
  const id = useId();
  return (
    <div className={classes.card}>
      <button
        type="button"
        className={classes.cardHeader}
        aria-expanded={isOpen}
        aria-controls={isOpen ? id : undefined}
        onClick={() => setIsOpen(!isOpen)}
      >
        {questionLabel}
        <LibraryIcon name={isOpen ? 'CaretUpIcon' : 'CaretDownIcon'} size={18} />
      </button>
      {isOpen && (
        <div id={id} className={classes.cardBody}>
          <MathMarkdownText component="p" variant="inherit" text={questionStem} />
          {options.map((option, position) => (
            <LetteredAnswer
              key={option.id}
              position={position}
              label={option.label}
              look={option.correct ? 'correct' : 'plain'}
            />
          ))}
        </div>
      )}
    </div>
  );
}
