import { useMemo } from 'react';

import { cleanAnswer } from './cleanAnswer.ts';

import css from './StreamedAnswerView.module.css';

interface StreamedAnswerViewProps {
  /** The answer as far as it has come, as markup. */
  summaryData?: string;
  /** "done" once the answer is complete. */
  streamStatus?: string;
  isStreamingMode?: boolean;
  requestId?: string;
  elementId?: string;
  classes?: Partial<Record<'answer' | 'cursor', string>>;
}

/** An answer with a blinking cursor for as long as more of it comes. */
export function StreamedAnswerView(props: StreamedAnswerViewProps) {
  const {
    summaryData = '',
    streamStatus = '',
    isStreamingMode = false,
    requestId = '',
    elementId = '',
  } = props;
  const { answer = css.answer, cursor = css.cursor } = props.classes ?? {};
  // A piece may complete what an earlier one began, so the whole text is cleaned each time.
  const markup = useMemo(() => ({ __html: cleanAnswer(summaryData) }), [summaryData]);
  return (
    <div id={requestId || undefined} className={answer}>
      <span id={isStreamingMode ? elementId || undefined : undefined} dangerouslySetInnerHTML={markup} />
      {isStreamingMode && streamStatus !== 'done' && (
        <span aria-hidden className={cursor}>
          |
        </span>
      )}
    </div>
  );
}
