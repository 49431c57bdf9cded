import { Utilities } from '@velmora/framework/utilities';
import {
  ChevronDown,
  ChevronLeft,
  ChevronRight,
  ChevronUp,
  MessageSquareOff,
  MessageSquareText,
  SkipBack,
  SkipForward,
} from 'lucide-react';
import { type MouseEvent, useState } from 'react';

import { PlayPauseButton } from '../controls/buttons/PlayPauseButton.tsx';
import { joinClasses, type MediaTheme } from '../controls/place/themes.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import { hasContent, plainText } from '../images/contentTexts.ts';
import { SequenceButton } from './SequenceButton.tsx';
import { sequencePlayButtons } from './sequenceLook.ts';
import { SequenceTimeline } from './SequenceTimeline.tsx';
import { useText } from './texts/index.ts';
import type { Sequence } from './useSequence.ts';
import { useStrip } from './useStrip.ts';

import css from './sequences.module.css';

interface UCAProgressBarProps {
  sequence: Sequence;
  theme: MediaTheme;
  isFullscreen?: boolean;
  /** Phones have the controls over the slide. */
  isMobile: boolean;
  isLongDescriptionOpen: boolean;
  /** By key, the focus goes on to the text. */
  handleLongDescriptionToggle: (isByKey: boolean) => void;
}

/** From that many dots on, buttons move the row. */
const CHEVRON_THRESHOLD = { phone: 6, page: 9, window: 22 };
/** Pixels by which they move it. */
const STRIDE = 200;

/** The bar of the Drisk player. */
export function UCAProgressBar(props: UCAProgressBarProps) {
  const { sequence, theme, isFullscreen = false, isMobile, isLongDescriptionOpen } = props;
  const { data, max, value, isPlaying, slide } = sequence;
  const [hovered, setHovered] = useState<{ index: number; left: number }>();
  const strip = useStrip(value);
  const hasDescriptions = data.gallery.some(({ longDescription }) => hasContent(longDescription));
  const largeOrSmall = isFullscreen ? 'window' : 'page';
  const hasChevrons = max > CHEVRON_THRESHOLD[isMobile ? 'phone' : largeOrSmall];
  const thumbnail = !isMobile && hovered && data.gallery[hovered.index]?.thumbnail;
  const title = plainText(data.title);
  const text = useMediaText();
  const say = useText();
  /** Whether the sequence goes on when the text closes. */
  const [wasPlaying, setWasPlaying] = useState(false);

  const toggleDescription = (event: MouseEvent) => {
    if (isLongDescriptionOpen ? wasPlaying && !isPlaying : isPlaying) sequence.handlePlay();
    setWasPlaying(!isLongDescriptionOpen && isPlaying);
    props.handleLongDescriptionToggle(event.detail === 0);
  };

  return (
    <div className={joinClasses(css.bar, 'uca-progress-v2')}>
      <div className={joinClasses(css.controls, 'uca-progress-container-v2', hasChevrons && 'showChevron')}>
        <span className="sr-only" aria-live="polite">
          {`Current Image ${Math.min(Math.floor(value) + 1, max)} of ${max}`}
        </span>
        {!isMobile && (
          <div className={joinClasses(css.buttons, 'uca-play-controls-v2')}>
            <SequenceButton
              label="Previous Image"
              tooltip={text('previous')}
              Glyph={SkipBack}
              theme={theme}
              className={joinClasses('uca-rewind', value === 0 && 'disable')}
              isDisabled={value === 0}
              onClick={sequence.handleRewindClick}
            />
            <PlayPauseButton
              isPlaying={isPlaying}
              onClick={sequence.handlePlay}
              title={title}
              look={sequencePlayButtons.drisk}
              theme={theme}
            />
            <SequenceButton
              label="Next Image"
              tooltip={text('Next')}
              Glyph={SkipForward}
              theme={theme}
              className={joinClasses('uca-forward', value === max - 1 && 'last-image')}
              isDisabled={value === max - 1}
              onClick={sequence.handleForwardClick}
            />
          </div>
        )}
        {hasChevrons && (
          <SequenceButton
            label={say('previousImages')}
            Glyph={ChevronLeft}
            theme={theme}
            className={joinClasses('leftChevron', !strip.canScroll.back && 'disabled-chevron')}
            isDisabled={!strip.canScroll.back}
            onClick={() => strip.scrollBy(-STRIDE)}
          />
        )}
        <div className={joinClasses(css.stripBox, 'uca-slider-container-v2')}>
          <div
            ref={strip.element}
            className={joinClasses(css.strip, 'scroll-wrapper')}
            onScroll={strip.measure}
          >
            <SequenceTimeline
              sequence={sequence}
              nameDot={(index, name) => `View ${name || `image ${index + 1}`}`}
              onDotEnter={(index, dot) => setHovered({ index, left: strip.placeOf(dot) })}
              onDotLeave={() => setHovered(undefined)}
            />
          </div>
          {thumbnail && (
            <div
              aria-hidden
              className={joinClasses(css.thumbnail, 'thumbnail-container')}
              style={{ left: hovered.left }}
            >
              <img src={thumbnail.src} alt="" />
              {thumbnail.title && <div className="thumbnail-title">{plainText(thumbnail.title)}</div>}
            </div>
          )}
        </div>
        {hasChevrons && (
          <SequenceButton
            label={say('nextImages')}
            Glyph={ChevronRight}
            theme={theme}
            className={joinClasses('rightChevron', !strip.canScroll.on && 'disabled-chevron')}
            isDisabled={!strip.canScroll.on}
            onClick={() => strip.scrollBy(STRIDE)}
          />
        )}
        {hasDescriptions && (
          <div className={hasContent(slide?.longDescription) ? undefined : css.absent}>
            <SequenceButton
              label="Toggle Current Image Description"
              tooltip={say('description')}
              Glyph={isLongDescriptionOpen ? MessageSquareOff : MessageSquareText}
              theme={theme}
              className="long-description-icon"
              isPressed={isLongDescriptionOpen}
              onClick={toggleDescription}
            />
          </div>
        )}
      </div>
      <SlideCaption sequence={sequence} canFold={!isFullscreen} />
    </div>
  );
}

/** Texts that are longer are cut in the page. */
const LONG = { text: 120, math: 100 };

/** What the slide is called, and what is said of it. */
function SlideCaption({ sequence, canFold }: { sequence: Sequence; canFold: boolean }) {
  const { data, current } = sequence;
  const text = useMediaText();
  const [isExpanded, setExpanded] = useState(false);
  const { title, caption } = current ?? {};
  const hasTexts = data.gallery.some((slide) => hasContent(slide.title) || hasContent(slide.caption));
  if (!hasTexts) return null;
  const isMath = typeof caption === 'string' && caption.includes('</math>');
  const isLong = canFold && plainText(caption).length > (isMath ? LONG.math : LONG.text);
  const Glyph = isExpanded ? ChevronUp : ChevronDown;
  return (
    <div className={joinClasses(css.texts, 'uca-title-caption-container', isExpanded && 'expanded')}>
      {hasContent(title) && (
        <div className={joinClasses(css.title, 'uca-img-title')} dir="auto">
          {Utilities.textFromContent(title)}
        </div>
      )}
      {hasContent(caption) && (
        <div
          className={joinClasses(
            isLong && !isExpanded && css.cut,
            'uca-img-caption',
            isExpanded && 'expanded',
          )}
          dir="auto"
        >
          {Utilities.textFromContent(caption)}
        </div>
      )}
      {isLong && (
        <button
          type="button"
          className={joinClasses(css.more, isExpanded ? 'caption-expanded' : 'caption-collapsed')}
          aria-expanded={isExpanded}
          onClick={() => setExpanded(!isExpanded)}
        >
          {text(isExpanded ? 'ShowLess' : 'ShowMore')}
          <Glyph aria-hidden size={16} />
        </button>
      )}
    </div>
  );
}
