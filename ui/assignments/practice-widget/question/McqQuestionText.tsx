import { MarkupText } from '../pieces/MarkupText.tsx';
import { toSpeakableMath } from './toSpeakableMath.ts';

interface McqQuestionTextProps {
  id: string;
  /** Of the text by which other parts of the question are described. */
  labelId: string;
  stem: string;
}

export function McqQuestionText({ id, labelId, stem }: McqQuestionTextProps) {
  return (
    <div className="mcq-question-text">
      <h3 id={id}>
        <MarkupText text={stem} />
      </h3>
      <span id={labelId} hidden>
        {toSpeakableMath(stem)}
      </span>
    </div>
  );
}
