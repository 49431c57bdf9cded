import { statusColorUtils } from '@velmora/framework/assignments';
import { ChevronDown } from 'lucide-react';

import { CONFIDENCE_TAGS, type ConfidenceKey } from '../pieces/confidence.table.ts';
import { PopupMenu } from '../pieces/PopupMenu.tsx';
import { StatusTag } from '../pieces/StatusTag.tsx';
import { useMessage } from '../pieces/WidgetContext.tsx';

interface ConfidenceDropdownProps {
  assignmentId?: string;
  confidenceKey?: string;
  /** What the trigger is described by. */
  questionLabelId: string;
  frameDoc?: Document;
  onSelect: (key: ConfidenceKey) => void;
  onOpened?: () => void;
  onDismissed?: () => void;
}

/** How sure the student is of an answer. */
export function ConfidenceDropdown({
  assignmentId,
  confidenceKey,
  questionLabelId,
  frameDoc,
  onSelect,
  onOpened,
  onDismissed,
}: ConfidenceDropdownProps) {
  const say = useMessage();
  const keys = Object.keys(CONFIDENCE_TAGS) as ConfidenceKey[];
  const chosen = keys.find((key) => key === confidenceKey);
  const draw = (key: ConfidenceKey) => {
    const { message, status } = CONFIDENCE_TAGS[key];
    const { backgroundColor, color } = statusColorUtils.getStatusStyles(status);
    return <StatusTag label={say(message)} backgroundColor={backgroundColor} color={color} />;
  };
  const label = say('mcqWidget.rateYourConfidence');
  return (
    <span data-assignment-id={assignmentId}>
      <PopupMenu
        label={chosen ? `${label}: ${say(CONFIDENCE_TAGS[chosen].message)}` : label}
        describedBy={questionLabelId}
        className="mcq-confidence-button"
        heading={chosen && say('confidenceTag.changeTo')}
        frameDoc={frameDoc}
        entries={keys.map((key) => ({
          key,
          content: draw(key),
          isChosen: key === chosen,
          onSelect: () => onSelect(key),
        }))}
        onOpened={onOpened}
        onDismissed={onDismissed}
      >
        {chosen ? draw(chosen) : <span className="mcq-confidence-open">–</span>}
        <ChevronDown size={16} aria-hidden="true" />
      </PopupMenu>
    </span>
  );
}
