import { ChevronDown, ChevronLeft, ChevronUp, Search } from 'lucide-react';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { IconButton } from '../buttons/IconButton.tsx';
import { useMediaPlace } from '../place/mediaPlace.ts';
import { joinClasses } from '../place/themes.ts';
import { AudioTooltip, type TooltipStyle } from '../tooltips/AudioTooltip.tsx';

import css from './SearchableTranscriptPanel.module.css';

export const PANEL_TOOLTIP: TooltipStyle = { bgColor: '#354A53', color: '#FFF', padding: '4px 8px' };

interface TranscriptSearchFieldProps {
  selected: number;
  total: number;
  onSearch: (text: string, field: HTMLInputElement) => void;
  onJump: (isForward: boolean) => void;
  onLeave: () => void;
  /** The host's key handler, which rests while a text is typed. */
  handleKeyDown?: (event: KeyboardEvent) => void;
  outlineClass?: string;
  isNarrow: boolean;
}

/** The panel's header while its listener searches. */
export function TranscriptSearchField(props: TranscriptSearchFieldProps) {
  const { selected, total, onSearch, onJump, onLeave, handleKeyDown, outlineClass, isNarrow } = props;
  const text = useMediaText();
  const { page } = useMediaPlace();
  const field = useRef<HTMLInputElement>(null);
  useEffect(() => field.current?.focus(), []);

  const [isTyped, setIsTyped] = useState(false);
  // A field that goes with the focus tells of no blur. The host takes its handler away later than that.
  useLayoutEffect(() => {
    const view = page.defaultView;
    if (!isTyped || !handleKeyDown || !view) return undefined;
    view.removeEventListener('keyup', handleKeyDown, true);
    return () => view.addEventListener('keyup', handleKeyDown, true);
  }, [isTyped, handleKeyDown, page]);

  const size = isNarrow ? 35 : 40;
  return (
    <>
      <AudioTooltip value={text('TranscriptExitSearch')} tooltipStyle={PANEL_TOOLTIP}>
        <IconButton
          className={joinClasses(css.newTranscriptBackBtn, outlineClass)}
          size={40}
          aria-label="search"
          onClick={onLeave}
        >
          <ChevronLeft aria-hidden size={20} />
        </IconButton>
      </AudioTooltip>
      <div
        className={joinClasses(
          css.transcriptSearchBtn,
          isNarrow && css.newTranscriptSearchBtnForMobileSmallContainer,
        )}
      >
        <Search aria-hidden size={16} />
        <input
          ref={field}
          className={joinClasses(css.searchField, outlineClass)}
          placeholder="Find.."
          aria-label="search transcript"
          onChange={({ currentTarget }) => onSearch(currentTarget.value, currentTarget)}
          onKeyDown={({ key, currentTarget }) =>
            currentTarget.classList.toggle('search-transcript', key !== 'Tab')
          }
          onClick={({ currentTarget }) => currentTarget.classList.add('search-transcript')}
          onFocus={() => setIsTyped(true)}
          onBlur={() => setIsTyped(false)}
        />
        <span className={css.endAdornmentStyle} aria-live="polite">
          {selected}/{total}
        </span>
      </div>
      <AudioTooltip value={text('TranscriptJumpToNext')} tooltipStyle={PANEL_TOOLTIP}>
        <IconButton
          className={outlineClass}
          size={size}
          aria-label="Jump to Next"
          onClick={() => onJump(true)}
        >
          <ChevronDown aria-hidden size={20} />
        </IconButton>
      </AudioTooltip>
      <AudioTooltip value={text('TranscriptJumpToPrevious')} tooltipStyle={PANEL_TOOLTIP}>
        <IconButton
          className={outlineClass}
          size={size}
          aria-label="Jump to Previous"
          onClick={() => onJump(false)}
        >
          <ChevronUp aria-hidden size={20} />
        </IconButton>
      </AudioTooltip>
    </>
  );
}
