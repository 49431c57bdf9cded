import type { ReactElement } from 'react';

import { useAudioContextIfAny } from '../../controls/place/audioContext.ts';
import { LIGHT_SKIN } from '../../controls/tooltips/AudioTooltip.tsx';
import {
  MediaTooltip,
  type MediaTooltipProps,
  type TooltipSkin,
} from '../../controls/tooltips/MediaTooltip.tsx';

export interface QoltTooltipProps {
  children: ReactElement;
  value: string;
  placement?: MediaTooltipProps['placement'];
  boundariesElement?: Element | null;
  open?: boolean;
  /** It would lie over what its control has opened. */
  isHidden?: boolean;
  withNoMarginTop?: boolean;
  with13pxMarginTop?: boolean;
  zOffset?: number;
  isMobile?: boolean;
  isPortrait?: boolean;
  ariaHidden?: boolean;
}

const WHITE: TooltipSkin = {
  paper: '#ffffff',
  ink: '#000000',
  border: '1.5px solid #447FFF',
  fontSize: '16px',
  shadow: '0 2px 8px rgb(0 0 0 / 25%)',
};

export function QoltTooltip(props: QoltTooltipProps) {
  const { children, value, placement, boundariesElement, zOffset, ariaHidden = false } = props;
  const { theme } = useAudioContextIfAny();
  return (
    <MediaTooltip
      value={value}
      placement={placement}
      boundary={boundariesElement}
      open={props.isHidden ? false : props.open}
      skin={findSkin(props, theme === 'dark')}
      zIndex={zOffset || 1500}
      textClassName="qolt-tooltip"
      isHiddenFromScreenReaders={ariaHidden}
    >
      {children}
    </MediaTooltip>
  );
}

function findSkin(props: QoltTooltipProps, isDarkPage: boolean): TooltipSkin {
  const { withNoMarginTop, with13pxMarginTop, isMobile, isPortrait } = props;
  if (with13pxMarginTop) return { ...WHITE, pull: isMobile && isPortrait ? 27 : 13 };
  if (withNoMarginTop) return WHITE;
  return isDarkPage ? LIGHT_SKIN : { ...WHITE, pull: 11 };
}
