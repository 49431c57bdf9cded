import type { AttemptRecord, OptionId, OptionRecord } from '../widgetContract.ts';
import { AttemptFeedback, toFeedbackStyle } from './AttemptFeedback.tsx';
import { CheckAnswerButton } from './CheckAnswerButton.tsx';
import { mcqA11yIds } from './mcqA11yIds.ts';
import { McqOptionList } from './McqOptionList.tsx';
import { McqQuestionText } from './McqQuestionText.tsx';

interface McqQuestionContentProps {
  questionId: string | number;
  topicLabel?: string;
  questionStem: string;
  selectedOption?: OptionRecord;
  allOptions: readonly OptionRecord[];
  /** The latest check. */
  currentAttempt?: AttemptRecord;
  lastIncorrectOptionId?: OptionId;
  selectedOptionId: OptionId | null;
  isRestoredIncorrect?: boolean;
  isAssignedQuestion?: boolean;
  assignedQuestionLabel?: string;
  onOptionSelect: (optionId: OptionId) => void;
  onCheckAnswer: (optionId: OptionId) => void;
}

/** A question that waits for the right answer. */
export function McqQuestionContent({
  questionId,
  topicLabel,
  questionStem,
  selectedOption,
  allOptions,
  currentAttempt,
  lastIncorrectOptionId,
  selectedOptionId,
  isRestoredIncorrect = false,
  isAssignedQuestion = false,
  assignedQuestionLabel,
  onOptionSelect,
  onCheckAnswer,
}: McqQuestionContentProps) {
  const { questionTextId, questionLabelId, incorrectStateLabelId } = mcqA11yIds(questionId);
  return (
    <div
      className="content-wrapper"
      {...(isRestoredIncorrect && { role: 'region', 'aria-labelledby': incorrectStateLabelId })}
    >
      <div id={incorrectStateLabelId} hidden lang="en">
        Previous selection was incorrect. Select a different option and check your answer again.
      </div>
      <McqQuestionText id={questionTextId} labelId={questionLabelId} stem={questionStem} />
      <McqOptionList
        questionId={questionId}
        topicLabel={topicLabel}
        questionStem={questionStem}
        options={allOptions}
        selectedOptionId={selectedOptionId}
        onOptionSelect={onOptionSelect}
        disabled={false}
        showIncorrectIcon
        lastIncorrectOptionId={lastIncorrectOptionId}
        disableIncorrectOption
        errorDescriptionId={incorrectStateLabelId}
        autoFocusFirstOption={isRestoredIncorrect}
        isAssignedQuestion={isAssignedQuestion}
        assignedQuestionLabel={assignedQuestionLabel}
      />
      <CheckAnswerButton selectedOptionId={selectedOptionId} onCheckAnswer={onCheckAnswer} />
      <div className="incorrect-footer-container">
        <AttemptFeedback
          className="incorrect-feedback-wrapper"
          style={toFeedbackStyle(currentAttempt)}
          currentAttempt={currentAttempt}
          selectedOption={selectedOption}
        />
      </div>
    </div>
  );
}
