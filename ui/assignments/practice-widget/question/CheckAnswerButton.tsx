import { useMessage } from '../pieces/WidgetContext.tsx';
import type { OptionId } from '../widgetContract.ts';

interface CheckAnswerButtonProps {
  selectedOptionId: OptionId | null;
  onCheckAnswer: (optionId: OptionId) => void;
}

export function CheckAnswerButton({ selectedOptionId, onCheckAnswer }: CheckAnswerButtonProps) {
  const say = useMessage();
  return (
    <button
      type="button"
      className="mcq-check-answer"
      disabled={selectedOptionId === null}
      onClick={() => selectedOptionId !== null && onCheckAnswer(selectedOptionId)}
    >
      {say('mcqWidget.checkAnswer')}
    </button>
  );
}
