import { type ReactElement, type RefCallback, useState } from 'react';

import { IframeTooltipAnchor } from './iframeTooltipAnchor.ts';
import { MediaTooltip } from './MediaTooltip.tsx';

export interface FrameAwareTooltipProps {
  value: string | number;
  /** Draws the button and gives it the reference, which a tooltip around a frame needs. */
  renderChildren?: (anchor: RefCallback<HTMLElement>) => ReactElement;
  children?: ReactElement;
  /** The button stands in the page of a book, and its tooltip in the one around it. */
  isInsideIframe?: boolean;
}

/** A tooltip that finds its button also from outside of a book's page. */
export function FrameAwareTooltip(props: FrameAwareTooltipProps) {
  const { value, renderChildren, children, isInsideIframe } = props;
  const [button, setButton] = useState<HTMLElement | null>(null);
  const child = renderChildren?.(setButton) ?? children;
  if (!child) return null;
  return (
    <MediaTooltip value={value} anchorEl={isInsideIframe ? new IframeTooltipAnchor(button) : undefined}>
      {child}
    </MediaTooltip>
  );
}
