import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { ChevronDown } from 'lucide-react';

import { joinClasses } from '../../controls/place/themes.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';

import css from './CaptionPanel.module.css';

interface CaptionPanelProps {
  caption: Content;
  /** Whether it is open; in the page it always is. */
  toggleCaption?: boolean;
  toggleCaptionChange?: () => void;
  embeddedMode?: boolean;
}

/** The caption under a picture. It takes a few lines, and scrolls beyond them. */
export function CaptionPanel({
  caption,
  toggleCaption,
  toggleCaptionChange,
  embeddedMode,
}: CaptionPanelProps) {
  const text = useMediaText();
  const isOpen = embeddedMode || Boolean(toggleCaption);
  const content = Utilities.textFromContent(
    typeof caption === 'string' ? Utilities.getMathMlFromCompliedText(caption) : caption,
  );
  const label = text(isOpen ? 'HideCaption' : 'ShowCaption');
  return (
    <div className={joinClasses(css.panel, embeddedMode && css.embedded, 'show-caption')}>
      <div className={css.fold} data-open={isOpen}>
        <div
          className={joinClasses(css.text, 'caption-scroll', !isOpen && 'caption-scroll-close')}
          // Keys scroll it.
          // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
          tabIndex={isOpen && !embeddedMode ? 0 : -1}
          aria-hidden={!isOpen}
          dir="auto"
        >
          {content}
        </div>
      </div>
      {!embeddedMode && (
        <>
          <button
            type="button"
            className={joinClasses(css.toggle, 'toggle-caption-label')}
            aria-label={label}
            aria-expanded={isOpen}
            onClick={toggleCaptionChange}
          >
            <ChevronDown
              aria-hidden
              size={18}
              className={joinClasses(css.arrow, 'caption-arrows', !isOpen && 'animate-arrow')}
            />
            {label.charAt(0).toLocaleUpperCase() + label.slice(1).toLocaleLowerCase()}
          </button>
          {/* Screen readers find the caption although it is closed. */}
          {!isOpen && <div className="sr-only caption-scroll-hidden">{content}</div>}
        </>
      )}
    </div>
  );
}
