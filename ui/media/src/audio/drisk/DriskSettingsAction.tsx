/*
 * Pairs the settings button with its menu and keeps the open state for both. The button opens, the
 * menu asks to be closed through its callback, and the remaining props go through to the menu
 * untouched.
 */
import { EllipsisVertical } from 'lucide-react';
import { useState } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import type { Choice } from '../../controls/menus/ChoiceMenu.tsx';
import { AudioTooltip } from '../../controls/tooltips/AudioTooltip.tsx';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { DriskSettingsMenu, type DriskSettingsMenuProps } from './DriskSettingsMenu.tsx';

/**
 * The props this component supplies itself; they are taken out of its own props so that a caller
 * cannot pass them.
 */
type MenuPlace = 'anchorEl' | 'open' | 'handleMoreOptionsClose';

/** The settings button with its menu. */
export function DriskSettingsAction<Caption extends Choice>(
  props: Omit<DriskSettingsMenuProps<Caption>, MenuPlace>,
) {
  const text = useMediaText();
  // Held as state and not as a ref, because setting it renders again and so gives the menu its
  // anchor after mounting.
  const [area, setArea] = useState<HTMLDivElement | null>(null);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <div ref={setArea} className="new-audio-caption-action">
      <AudioTooltip value={text('Settings')} tooltipStyle={props.tooltipStyle}>
        <IconButton
          size={40}
          className={isOpen ? 'selected' : undefined}
          aria-label={text('Settings')}
          aria-haspopup="dialog"
          aria-expanded={isOpen}
          onClick={() => setIsOpen(true)}
        >
          <EllipsisVertical aria-hidden size={22} />
        </IconButton>
      </AudioTooltip>
      <DriskSettingsMenu
        {...props}
        anchorEl={area}
        open={isOpen}
        handleMoreOptionsClose={() => setIsOpen(false)}
      />
    </div>
  );
}
