import { Captions } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { flushSync } from 'react-dom';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { IconButton } from '../buttons/IconButton.tsx';
import { joinClasses } from '../place/themes.ts';
import type { TooltipStyle } from '../tooltips/AudioTooltip.tsx';
import { SwitchableTooltip } from '../tooltips/SwitchableTooltip.tsx';
import { CaptionsMenu, type CaptionsMenuProps } from './CaptionsMenu.tsx';
import type { Choice } from './ChoiceMenu.tsx';

export interface CaptionsActionProps<Option extends Choice> extends Pick<
  CaptionsMenuProps<Option>,
  | 'captionOptions'
  | 'captionLanguage'
  | 'onCaptionLanguageChange'
  | 'zIndex'
  | 'classes'
  | 'applyThemeClasses'
> {
  /** Class of the area that holds button and menu. */
  className?: string;
  buttonClassName?: string;
  size?: number;
  glyph?: ReactNode;
  /** Accessible name, where it is not the tooltip's text. */
  label?: string;
  tooltip?: string;
  tooltipStyle?: TooltipStyle;
  showNativeTooltip?: boolean;
  isDisabled?: boolean;
  /** For players that have other menus: whether this one is open, and who wants to know. */
  isOpen?: boolean;
  onOpenChange?: (isOpen: boolean) => void;
  /** Whether the menu stays after a choice, until the pointer leaves. */
  staysOpen?: boolean;
}

/** The captions button with its menu, in which "None" comes first. It goes when the pointer leaves. */
export function CaptionsAction<Option extends Choice>(props: CaptionsActionProps<Option>) {
  const { captionOptions, captionLanguage, onCaptionLanguageChange, zIndex, classes, applyThemeClasses } =
    props;
  const { onOpenChange, staysOpen, size, isDisabled, showNativeTooltip, tooltipStyle } = props;
  const text = useMediaText();
  const [anchor, setAnchor] = useState<HTMLDivElement | null>(null);
  const [isOpenHere, setIsOpenHere] = useState(false);
  const isOpen = props.isOpen ?? isOpenHere;
  const tooltip = props.tooltip ?? text('Captions');

  const change = (next: boolean) => {
    setIsOpenHere(next);
    onOpenChange?.(next);
  };
  const close = () => isOpen && change(false);
  const closeToButton = () => {
    flushSync(close);
    anchor?.querySelector('button')?.focus();
  };

  const button = (
    <IconButton
      className={joinClasses('caption', props.buttonClassName)}
      size={size}
      disabled={isDisabled}
      aria-label={props.label ?? tooltip}
      aria-haspopup="menu"
      aria-expanded={isOpen}
      onClick={() => change(true)}
    >
      {props.glyph ?? <Captions aria-hidden size={18} />}
    </IconButton>
  );
  return (
    <div ref={setAnchor} className={props.className} onMouseLeave={close}>
      {isDisabled ? (
        button
      ) : (
        <SwitchableTooltip
          value={tooltip}
          // Below stands the caption that was just chosen.
          placement="top"
          isHidden={isOpen}
          {...{ showNativeTooltip, tooltipStyle }}
        >
          {button}
        </SwitchableTooltip>
      )}
      <CaptionsMenu
        captionOptions={[{ title: text('None') } as Option, ...captionOptions]}
        captionLanguage={captionLanguage}
        anchorEl={anchor}
        open={isOpen}
        zIndex={zIndex}
        classes={classes}
        applyThemeClasses={applyThemeClasses}
        handleCaptionClose={close}
        onEscape={closeToButton}
        onCaptionLanguageChange={(option) => {
          if (!staysOpen) closeToButton();
          onCaptionLanguageChange(option);
        }}
      />
    </div>
  );
}
