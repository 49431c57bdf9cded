import { cloneElement, type ReactElement } from 'react';

import { AudioTooltip, type AudioTooltipProps } from './AudioTooltip.tsx';

export interface SwitchableTooltipProps extends AudioTooltipProps {
  children: ReactElement<{ title?: string }>;
  /** The browser's own tooltip in place of the styled one. */
  showNativeTooltip?: boolean;
}

/** What a control tells its tooltip, whichever its player has. */
export interface ControlTooltipProps extends SwitchableTooltipProps {
  /** What the tooltip stays within; none for `null`. */
  boundariesElement?: Element | null;
  zOffset?: number;
  /** Where it would cover its neighbour. */
  withNoMarginTop?: boolean;
}

export function SwitchableTooltip({ children, showNativeTooltip, ...tooltip }: SwitchableTooltipProps) {
  if (showNativeTooltip) return cloneElement(children, { title: tooltip.value });
  return <AudioTooltip {...tooltip}>{children}</AudioTooltip>;
}
