/*
 * Pairs the transcript button with its menu and owns the open state. A click opens the menu;
 * leaving the area, the menu's own request or Escape closes it, and Escape also returns the focus
 * to the button.
 */
import { FileText } from 'lucide-react';
import { useState } from 'react';
import { flushSync } from 'react-dom';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { AudioTooltip, type TooltipStyle } from '../../controls/tooltips/AudioTooltip.tsx';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { DriskTranscriptMenu, type DriskTranscriptMenuProps } from './DriskTranscriptMenu.tsx';

interface DriskTranscriptActionProps extends Pick<
  DriskTranscriptMenuProps,
  'transcriptOptions' | 'selectedTranscript' | 'openTranscript' | 'applyThemeClasses'
> {
  /**
   * Highlights the button while a transcript is on show, independent of whether the menu is open.
   */
  isTranscriptShown: boolean;
  tooltipStyle: TooltipStyle;
}

/** The transcript button with its menu, which goes when the pointer leaves. */
export function DriskTranscriptAction(props: DriskTranscriptActionProps) {
  const { isTranscriptShown, tooltipStyle, ...menu } = props;
  const text = useMediaText();
  // State and not a ref, so that the menu is rendered again with the mounted element as its
  // anchor.
  const [area, setArea] = useState<HTMLDivElement | null>(null);
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <div ref={setArea} className="drisk-audio-caption" onMouseLeave={close}>
      <AudioTooltip value={text('Transcript')} tooltipStyle={tooltipStyle} isHidden={isOpen}>
        <IconButton
          size={40}
          className={isTranscriptShown ? 'selected' : undefined}
          aria-label="Transcript"
          aria-haspopup="menu"
          aria-expanded={isOpen}
          onClick={() => setIsOpen(true)}
        >
          <FileText aria-hidden size={22} />
        </IconButton>
      </AudioTooltip>
      <DriskTranscriptMenu
        {...menu}
        anchorEl={area}
        open={isOpen}
        handleTranscriptClose={close}
        onEscape={() => {
          // flushSync renders the closed state before the next line runs, so the focus moves after
          // the menu has been told to close. The first button inside the area is the transcript
          // button.
          flushSync(close);
          area?.querySelector('button')?.focus();
        }}
      />
    </div>
  );
}
