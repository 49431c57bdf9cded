import type { CSSProperties } from 'react';

import { IncorrectMark } from '../pieces/marks.tsx';
import { useMessage } from '../pieces/WidgetContext.tsx';
import type { AttemptRecord, OptionRecord } from '../widgetContract.ts';

interface AttemptFeedbackProps {
  className: string;
  style: CSSProperties;
  currentAttempt?: AttemptRecord;
  selectedOption?: OptionRecord;
}

/** Says of the latest check that it was wrong, until another answer is chosen. */
export function AttemptFeedback({ className, style, currentAttempt, selectedOption }: AttemptFeedbackProps) {
  const say = useMessage();
  return (
    <div className={className} style={style} aria-hidden="true">
      {currentAttempt && !selectedOption && (
        <>
          <IncorrectMark />
          {say('mcqWidget.feedback.incorrect')}
        </>
      )}
    </div>
  );
}

/** Before the first check the area takes no room. */
export function toFeedbackStyle(attempt: AttemptRecord | undefined): CSSProperties {
  return { display: attempt ? 'flex' : 'none' };
}
