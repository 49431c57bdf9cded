import { Download, Search, X } from 'lucide-react';
import { useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import { useMediaBuild } from '../../core/build.ts';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';
import { IconButton } from '../buttons/IconButton.tsx';
import { joinClasses } from '../place/themes.ts';
import { useFocusReturn } from '../place/useFocusReturn.ts';
import { useIsPortrait } from '../place/useIsPortrait.ts';
import { useKeyboardMode } from '../place/useKeyboardMode.ts';
import { useText } from '../texts/index.ts';
import { AudioTooltip } from '../tooltips/AudioTooltip.tsx';
import { useTimer } from '../useTimer.ts';
import type { TranscriptCue } from './cue.ts';
import { CueList } from './CueList.tsx';
import { ReturnButton } from './ReturnButton.tsx';
import { findTranscriptLook } from './transcriptLooks.ts';
import { PANEL_TOOLTIP, TranscriptSearchField } from './TranscriptSearchField.tsx';
import { useCueFollower } from './useCueFollower.ts';
import { useCueSearch } from './useCueSearch.ts';

import css from './SearchableTranscriptPanel.module.css';

/** After the last scroll event a scroll counts as ended. */
const SCROLL_END = 500;
const FOCUS_DELAY = 100;

export interface SearchableTranscriptPanelProps {
  /** Another transcript takes another panel: give it a key. */
  currentTranscription: readonly TranscriptCue[];
  /** The track's WebVTT text, for saving. */
  currentTranscriptionOriginal?: string | null;
  /** The host's name of the track, which a saved file carries. */
  selectedTranscript?: string;
  media: HTMLMediaElement;
  startTime?: number | false;
  onClose: () => void;
  fullScreenMode?: boolean;
  enableTranscriptSearchField?: boolean;
  /** Least length of a text to search for. */
  numberOfTranscriptSearchCharaters?: number;
  enableTranscriptDownload?: boolean;
  showTranscriptAsRunningText?: boolean;
  enableTranscriptWithOutTimestamp?: boolean;
  /** The host's outer element, which says how narrow it is. */
  tooltipContainer?: Element | null;
  /** The host's key handler, which rests while a text is typed. */
  handleKeyDown?: (event: KeyboardEvent) => void;
  /** Names the button that brings the playing cue back. */
  returnText?: MediaMessageId;
  className?: string;
}

/** The light panel: what is said beside a player, to be searched and saved. */
export function SearchableTranscriptPanel(props: SearchableTranscriptPanelProps) {
  const { currentTranscription: cues, media, startTime, onClose, fullScreenMode, handleKeyDown } = props;
  const text = useMediaText();
  const { phoneLayouts } = useMediaBuild();
  const [isSearching, setIsSearching] = useState(false);
  const [isReturnWaiting, setIsReturnWaiting] = useState(false);
  const panel = useRef<HTMLElement>(null);
  useFocusReturn(panel);
  const isScrolling = useRef(false);
  const scrollEnd = useTimer();
  const refocus = useTimer();
  const isPortrait = useIsPortrait();
  const isIOS = DeviceDetection.IsIOS();
  const isPhone = DeviceDetection.isMobile();
  const isNarrow = isPhone && Boolean(props.tooltipContainer?.classList.contains('size-width-less-than-350'));
  const outlineClass = useKeyboardMode() ? 'new-ux-outline-style' : undefined;
  const look = findTranscriptLook(props, { isPhone: isPhone && phoneLayouts, isIOS });

  const noticeScroll = () => {
    isScrolling.current = true;
    scrollEnd.start(SCROLL_END, () => {
      isScrolling.current = false;
      if (!isReturnWaiting) return;
      setIsReturnWaiting(false);
      showCurrent();
    });
  };
  const { box, rows, returnPlace, scrollTo, showCurrent, pick } = useCueFollower({
    cues,
    media,
    currentClass: look.currentClass,
    onScroll: noticeScroll,
  });
  const { selected, total, search, jump, leave, holds } = useCueSearch({
    cues,
    rows,
    textClass: 'inner-text-parent-div',
    leastLength: props.numberOfTranscriptSearchCharaters,
    scrollTo: (index) => scrollTo(index, true),
  });
  if (cues.length === 0) return null;

  const returnToCurrent = () => {
    // That system drops a scroll which is asked for during another.
    if (isIOS && isScrolling.current) setIsReturnWaiting(true);
    else showCurrent();
  };
  const searchFor = (wanted: string, field: HTMLInputElement) => {
    if (!search(wanted) || media.paused) return;
    media.pause();
    refocus.start(FOCUS_DELAY, () => {
      field.focus();
      field.classList.add('search-transcript');
    });
  };
  const pickCue = (index: number) => {
    const { start, end } = cues[index]!;
    if (Number.isNaN(start) || Number.isNaN(end)) return;
    // A paused position has to lie within the cue that it marks.
    pick(index, media.paused ? (start + end) / 2 : start);
    if (holds(index)) media.play().catch(() => undefined);
  };

  return (
    <section
      ref={panel}
      aria-label={text('Transcript')}
      className={joinClasses(
        css.newTranscriptContainer,
        isPhone && !fullScreenMode && css.newTranscriptContainerForMobile,
        props.className,
      )}
    >
      <header className={css.newTranscriptHeader}>
        {isSearching ? (
          <TranscriptSearchField
            {...{ selected, total, handleKeyDown, outlineClass, isNarrow }}
            onSearch={searchFor}
            onJump={jump}
            onLeave={() => {
              leave();
              flushSync(() => setIsSearching(false));
              panel.current?.querySelector('button')?.focus();
            }}
          />
        ) : (
          <div className={css.heading}>{text('Transcript')}</div>
        )}
        {!isSearching && props.enableTranscriptSearchField && !isPortrait && (
          <AudioTooltip value={text('SearchTranscript')} tooltipStyle={PANEL_TOOLTIP}>
            <IconButton
              className={outlineClass}
              size={40}
              aria-label="search"
              onClick={() => setIsSearching(true)}
            >
              <Search aria-hidden size={20} />
            </IconButton>
          </AudioTooltip>
        )}
        {props.enableTranscriptDownload && props.currentTranscriptionOriginal && (
          <SaveLink
            text={props.currentTranscriptionOriginal}
            name={props.selectedTranscript ?? ''}
            className={outlineClass}
          />
        )}
        {!isSearching && (
          <AudioTooltip value={text('Close')} tooltipStyle={PANEL_TOOLTIP}>
            <IconButton
              className={outlineClass}
              size={40}
              aria-label={text('TranscriptionClose')}
              onClick={onClose}
            >
              <X aria-hidden size={20} />
            </IconButton>
          </AudioTooltip>
        )}
      </header>
      {!isReturnWaiting && (
        <ReturnButton
          place={returnPlace}
          label={text(props.returnText ?? 'TranscriptSyncToAudio')}
          fullScreenMode={fullScreenMode}
          className={css.newTranscriptShowCurrentButton}
          onClick={returnToCurrent}
        />
      )}
      <CueList
        box={box}
        rows={rows}
        cues={cues}
        classes={look.classes}
        hasTimes={look.hasTimes}
        className={css.newTranscriptInnerContainer!}
        startTime={startTime}
        onPick={pickCue}
      />
    </section>
  );
}

interface SaveLinkProps {
  text: string;
  name: string;
  className?: string;
}

function SaveLink({ text, name, className }: SaveLinkProps) {
  const label = useText()('saveTranscript');
  const address = `data:text/vtt;charset=utf-8,${encodeURIComponent(text)}`;
  return (
    <AudioTooltip value={label} tooltipStyle={PANEL_TOOLTIP}>
      <a
        className={joinClasses(css.saveLink, className)}
        aria-label={label}
        href={address}
        download
        onClick={(event) => {
          // The frame of a book's page may save nothing; the window around it may.
          event.preventDefault();
          const link = document.createElement('a');
          link.href = address;
          link.download = `transcript_${name}_${Date.now()}.vtt`;
          link.click();
        }}
      >
        <Download aria-hidden size={20} />
      </a>
    </AudioTooltip>
  );
}
