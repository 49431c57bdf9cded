import { ChevronDown } from 'lucide-react';
import type { ReactNode } from 'react';

import type { ConfidenceKey } from '../pieces/confidence.table.ts';
import { useMessage } from '../pieces/WidgetContext.tsx';
import { ConfidenceDropdown } from './ConfidenceDropdown.tsx';

interface McqFeedbackRowProps {
  assignmentId?: string;
  confidenceKey?: string;
  questionLabelId: string;
  helpPanelId?: string;
  frameDoc?: Document;
  className?: string;
  isHelpExpanded?: boolean;
  showConfidence?: boolean;
  showGetHelp?: boolean;
  trailingContent?: ReactNode;
  onToggleHelp?: () => void;
  onConfidenceKeySelected: (key: ConfidenceKey) => void;
  onConfidenceDropdownOpened?: () => void;
  onConfidenceDropdownDismissed?: () => void;
}

/** Stands under a question: help, and how sure the student is. */
export function McqFeedbackRow({
  assignmentId,
  confidenceKey,
  questionLabelId,
  helpPanelId = 'mcq-help-cards-panel',
  frameDoc,
  className = 'study-plan-feedback',
  isHelpExpanded = true,
  showConfidence = true,
  showGetHelp = true,
  trailingContent,
  onToggleHelp,
  onConfidenceKeySelected,
  onConfidenceDropdownOpened,
  onConfidenceDropdownDismissed,
}: McqFeedbackRowProps) {
  const say = useMessage();
  const classes = [
    className,
    trailingContent && 'study-plan-feedback--with-actions',
    !showGetHelp && 'study-plan-feedback--no-help',
  ];
  return (
    <div className={classes.filter(Boolean).join(' ')}>
      {showGetHelp && (
        <div className="mcq-get-help-button-wrapper">
          <button
            type="button"
            className={`mcq-get-help-button${isHelpExpanded ? ' mcq-get-help-button--expanded' : ''}`}
            aria-expanded={isHelpExpanded}
            aria-controls={helpPanelId}
            aria-describedby={questionLabelId}
            onClick={() => onToggleHelp?.()}
          >
            {say('mcqWidget.getHelpButton')}
            <ChevronDown size={16} color="var(--theme-button-text)" aria-hidden="true" />
          </button>
        </div>
      )}
      {showConfidence && (
        <div className="mcq-confidence-dropdown-section">
          <p>{say('mcqWidget.rateYourConfidence')}</p>
          <ConfidenceDropdown
            assignmentId={assignmentId}
            confidenceKey={confidenceKey}
            questionLabelId={questionLabelId}
            frameDoc={frameDoc}
            onSelect={onConfidenceKeySelected}
            onOpened={onConfidenceDropdownOpened}
            onDismissed={onConfidenceDropdownDismissed}
          />
        </div>
      )}
      {trailingContent}
    </div>
  );
}
