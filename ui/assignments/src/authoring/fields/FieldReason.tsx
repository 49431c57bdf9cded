import visuallyHidden from '@mui/utils/visuallyHidden';
import { type ReactElement, useId } from 'react';

import { TextTooltip } from '../../foundation/blocks/tooltips.tsx';

interface FieldReasonProps {
  /** What is wrong with the field; nothing while all is right. */
  reason?: string | null;
  /** Draws the field, whose input the id describes. */
  children: (reasonId?: string) => ReactElement;
}

/** A field that fails has a red border only: whoever points at it or reads it with the ears is told why. */
export function FieldReason({ reason, children }: FieldReasonProps) {
  const id = useId();
  return (
    <>
      <TextTooltip tooltip={reason} placement="bottom-start">
        <div>{children(reason ? id : undefined)}</div>
      </TextTooltip>
      {reason && (
        <span id={id} style={visuallyHidden}>
          {reason}
        </span>
      )}
    </>
  );
}
