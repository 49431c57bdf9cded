import type { MouseEvent } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { MediaTooltip } from '../../controls/tooltips/MediaTooltip.tsx';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { HeaderButtonLook } from './headerButtons.table.ts';

export interface HeaderButtonProps {
  look: HeaderButtonLook;
  onClick?: (event: MouseEvent) => void;
  enableNewUI?: boolean;
  hasTooltip?: boolean;
  isDisabled?: boolean;
  isMobile?: boolean;
  tabIndex?: number;
  className?: string | false;
}

export function HeaderButton(props: HeaderButtonProps) {
  const {
    onClick,
    enableNewUI = false,
    hasTooltip = enableNewUI,
    isDisabled = false,
    isMobile,
    tabIndex = 0,
    className,
  } = props;
  const text = useMediaText();
  const { classNames, label, tooltip, Glyph } = props.look;
  const button = (
    <IconButton
      size={40}
      aria-label={text(label)}
      // A button that is switched off would drop the focus.
      aria-disabled={isDisabled}
      tabIndex={isDisabled ? -1 : tabIndex}
      className={joinClasses(
        'nav-btns',
        isMobile && 'isMobile',
        classNames[enableNewUI ? 1 : 0],
        isDisabled && 'disabled',
        className,
      )}
      onClick={isDisabled ? undefined : onClick}
    >
      <Glyph size={20} />
    </IconButton>
  );
  if (!hasTooltip) return button;
  return (
    <MediaTooltip value={text(tooltip)} placement="bottom" zIndex={15_000}>
      {button}
    </MediaTooltip>
  );
}
