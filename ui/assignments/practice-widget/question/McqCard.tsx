import type { ReactNode } from 'react';

import { WidgetCard } from '../pieces/WidgetCard.tsx';
import { useMessage } from '../pieces/WidgetContext.tsx';
import type { GradingInfo, HeaderMenuProps } from '../widgetContract.ts';
import { mcqA11yIds } from './mcqA11yIds.ts';
import { McqHeaderMenu } from './McqHeaderMenu.tsx';
import { useSpeech } from './useSpeech.ts';

interface McqCardProps {
  questionId: string | number;
  headerText: string;
  gradingInfo?: GradingInfo;
  headerMenuProps?: HeaderMenuProps;
  aiDisclaimer?: boolean;
  onAIDisclaimerClick?: () => void;
  children: ReactNode;
}

/** A question under its topic, with its place among the assigned ones. */
export function McqCard({
  questionId,
  headerText,
  gradingInfo,
  headerMenuProps,
  aiDisclaimer,
  onAIDisclaimerClick,
  children,
}: McqCardProps) {
  const say = useMessage();
  const ids = mcqA11yIds(questionId);
  const topic = useSpeech(headerText);
  const { current = 0, total = 0 } = gradingInfo ?? {};
  const indicator =
    current > 0 && total > 0 ? say('mcqWidget.assignedQuestionIndicator', { current, total }) : undefined;
  return (
    <WidgetCard
      className="mcq-card"
      variant="mcq"
      title={headerText}
      isTitleHidden
      headerOrder="after"
      subtitle={indicator}
      trailing={
        <div className="mcq-card-header-trailing">
          {aiDisclaimer && (
            <AiDisclaimerButton className="aiDisclaimerButton" onClick={onAIDisclaimerClick}>
              {say('mcqWidget.createdUsingAI')}
            </AiDisclaimerButton>
          )}
          <McqHeaderMenu {...headerMenuProps} questionLabelId={ids.questionLabelId} />
        </div>
      }
    >
      <div id={ids.radiogroupLabelId} className="sr-only" lang="en">
        Answer options
      </div>
      {indicator && (
        <div id={ids.assignedQuestionLabelId} className="sr-only">
          {indicator}
        </div>
      )}
      <div id={ids.topicId} className="sr-only">
        Topic: {topic}
      </div>
      {children}
    </WidgetCard>
  );
}

interface AiDisclaimerButtonProps {
  className: string;
  onClick?: () => void;
  children: ReactNode;
}

function AiDisclaimerButton({ className, onClick, children }: AiDisclaimerButtonProps) {
  return (
    <button type="button" className={className} onClick={() => onClick?.()}>
      {children}
    </button>
  );
}
