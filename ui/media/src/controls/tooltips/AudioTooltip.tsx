import type { ReactElement } from 'react';

import { useMediaBuild } from '../../core/build.ts';
import { useAudioContextIfAny } from '../place/audioContext.ts';
import { joinClasses } from '../place/themes.ts';
import { MediaTooltip, type MediaTooltipProps, type TooltipSkin } from './MediaTooltip.tsx';

export interface TooltipStyle {
  bgColor?: string;
  color?: string;
  padding?: string;
}

export interface AudioTooltipProps {
  children: ReactElement;
  value: string;
  placement?: MediaTooltipProps['placement'];
  tooltipStyle?: TooltipStyle;
  /** While a menu is open, the tooltip of its button would lie over it. */
  isHidden?: boolean;
}

/** On dark pages tooltips are light, whatever the player asks for. */
export const LIGHT_SKIN: TooltipSkin = { paper: '#E8EEFA', ink: '#05112A' };

/** The tooltip of most buttons of the audio players. */
export function AudioTooltip({ children, value, placement, tooltipStyle, isHidden }: AudioTooltipProps) {
  const { theme } = useAudioContextIfAny();
  const { spokenAudioControls } = useMediaBuild();
  const { bgColor = '#1C222E', color = '#F7F9FD', padding = '8px 12px' } = tooltipStyle ?? {};
  return (
    <MediaTooltip
      value={value}
      placement={placement}
      open={isHidden ? false : undefined}
      skin={theme === 'dark' ? LIGHT_SKIN : { paper: bgColor, ink: color, padding }}
      zIndex={2500}
      isInteractive
      textClassName={joinClasses(
        'audioplaylist-tooltip__container',
        tooltipStyle && 'drisk-tooltip-container',
      )}
      isHiddenFromScreenReaders={spokenAudioControls}
    >
      {children}
    </MediaTooltip>
  );
}
