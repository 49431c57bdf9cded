import { MarkupText } from '../pieces/MarkupText.tsx';
import { useSpeech } from './useSpeech.ts';

interface McqQuestionTextProps {
  id: string;
  /** Id of the text by which other parts of the question are described. */
  labelId: string;
  stem: string;
}

export function McqQuestionText({ id, labelId, stem }: McqQuestionTextProps) {
  const speech = useSpeech(stem);
  return (
    <div className="mcq-question-text">
      <h3 id={id}>
        <MarkupText text={stem} />
      </h3>
      <span id={labelId} hidden>
        {speech}
      </span>
    </div>
  );
}
