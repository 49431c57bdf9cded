import { cloneElement, type ReactElement } from 'react';

import { AudioTooltip, type AudioTooltipProps } from './AudioTooltip.tsx';

export interface SwitchableTooltipProps extends AudioTooltipProps {
  children: ReactElement<{ title?: string }>;
  /** The browser's own tooltip in place of the styled one. */
  showNativeTooltip?: boolean;
}

export function SwitchableTooltip({ children, showNativeTooltip, ...tooltip }: SwitchableTooltipProps) {
  if (showNativeTooltip) return cloneElement(children, { title: tooltip.value });
  return <AudioTooltip {...tooltip}>{children}</AudioTooltip>;
}
