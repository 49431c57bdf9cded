import {
  cloneElement,
  createContext,
  type CSSProperties,
  type ReactElement,
  type Ref,
  useContext,
} from 'react';

import { findFilmSkin } from '../film/filmSkins.table.ts';
import { FrameAwareTooltip } from './FrameAwareTooltip.tsx';
import { MediaTooltip, type MediaTooltipProps } from './MediaTooltip.tsx';

export interface VideoTooltipProps {
  /** The button, which has an accessible name of its own. */
  children: ReactElement;
  value: string | number;
  position?: MediaTooltipProps['placement'];
  skin?: string;
  className?: string;
  tooltipStyle?: CSSProperties;
  disableHoverListener?: boolean;
}

/** Whether the tooltips of a player in a book's page are drawn by the page around it. */
export const TooltipsAroundFrame = createContext(false);

/** What every button of a film player wears. It lies within the player while that fills the screen. */
export function VideoTooltip({ children, value, position = 'bottom', ...props }: VideoTooltipProps) {
  const { tooltip } = findFilmSkin(props.skin);
  if (useContext(TooltipsAroundFrame)) {
    const button = children as ReactElement<{ ref?: Ref<HTMLElement> }>;
    return (
      <FrameAwareTooltip
        value={value}
        isInsideIframe
        renderChildren={(anchor) => cloneElement(button, { ref: joinRefs(anchor, button.props.ref) })}
      />
    );
  }
  return (
    <MediaTooltip
      value={value}
      placement={position}
      popperClassName={props.className}
      textClassName={tooltip?.className}
      textStyle={{ ...tooltip?.style, ...props.tooltipStyle }}
      disableHoverListener={props.disableHoverListener}
    >
      {children}
    </MediaTooltip>
  );
}

function joinRefs(...refs: (Ref<HTMLElement> | undefined)[]) {
  return (element: HTMLElement | null) => {
    for (const ref of refs) {
      if (typeof ref === 'function') ref(element);
      else if (ref) ref.current = element;
    }
  };
}
