import type { CSSProperties, ReactElement } from 'react';

import { joinClasses } from '../place/themes.ts';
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

/** What every button of a film player wears. It lies within the player while that fills the screen. */
export function VideoTooltip({ children, value, position = 'bottom', ...props }: VideoTooltipProps) {
  const isSkin1 = props.skin === 'skin1';
  return (
    <MediaTooltip
      value={value}
      placement={position}
      popperClassName={props.className}
      textClassName={joinClasses(isSkin1 && 'skin1')}
      textStyle={{ ...(isSkin1 && { fontWeight: 600 }), ...props.tooltipStyle }}
      disableHoverListener={props.disableHoverListener}
    >
      {children}
    </MediaTooltip>
  );
}
