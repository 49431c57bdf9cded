import { Expand, MessageSquareOff, MessageSquareText, Shrink } from 'lucide-react';
import { useState } from 'react';

import { IconButton } from '../controls/buttons/IconButton.tsx';
import { getThemeColors, joinClasses } from '../controls/place/themes.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import { hasContent, plainText } from '../images/contentTexts.ts';
import { LongDescriptionPanel } from '../images/LongDescriptionPanel.tsx';
import { courseRules } from './sequenceCourse.ts';
import { SequenceDialog } from './SequenceDialog.tsx';
import type { PlayerProps } from './sequencePlayers.ts';
import { SequenceSlide } from './SequenceSlide.tsx';
import { UCADefaultProgressBar } from './UCADefaultProgressBar.tsx';
import { UCAImageLoader } from './UCAImageLoader.tsx';
import { useSequence } from './useSequence.ts';

import css from './sequences.module.css';

/** The image-sequence player in its default look. */
export function UCADefaultPlayer(props: PlayerProps) {
  const { data, isOpen, onOpen, onLeave, contentURN } = props;
  const text = useMediaText();
  const sequence = useSequence(props, courseRules.default, isOpen);
  const { slide, imageIndex, isPlaying } = sequence;
  /** The text stands in place of the picture, in the page and in the window each for itself. */
  const [showEmbeddedLongAltText, setEmbedded] = useState(false);
  const [showLongAltText, setLarge] = useState(false);
  const leave = () => onLeave(imageIndex, isPlaying);
  const hasText = hasContent(slide?.longDescription);
  const panel = <LongDescriptionPanel longDescription={slide?.longDescription} />;

  const drawTextButton = (isShown: boolean, toggle: () => void) =>
    hasText && (
      <IconButton
        aria-label={text(isShown ? 'HideLongAltText' : 'ShowLongAltText')}
        aria-pressed={isShown}
        className="long-desciption-button"
        onClick={toggle}
      >
        {isShown ? <MessageSquareOff aria-hidden size={18} /> : <MessageSquareText aria-hidden size={18} />}
      </IconButton>
    );

  return (
    <div
      id="elmDtgDoNotDelete"
      className={joinClasses(css.player, getThemeColors('default'), 'uca-embedded-container-v3')}
      data-contenturn={contentURN}
    >
      <span className="sr-only">{plainText(data.title)}</span>
      <UCAImageLoader data={data} />
      <div className={joinClasses(css.view, 'img-container-v2')}>
        {/* Keeps its room while the text is read. */}
        <div className={showEmbeddedLongAltText && hasText ? css.absent : undefined}>
          <SequenceSlide sequence={sequence} />
        </div>
        {showEmbeddedLongAltText && hasText && <div className={css.text}>{panel}</div>}
        <div className={joinClasses(css.corner, 'topright-icon')}>
          {drawTextButton(showEmbeddedLongAltText, () => setEmbedded(!showEmbeddedLongAltText))}
          <IconButton aria-label={text('FullScreen')} onClick={onOpen}>
            <Expand aria-hidden size={18} />
          </IconButton>
        </div>
      </div>
      <UCADefaultProgressBar sequence={sequence} />
      {isOpen && (
        <SequenceDialog
          label={plainText(data.title)}
          theme="dark"
          id="elmDtgDoNotDelete-fullscr"
          className="data-quad-preview"
          onLeave={leave}
        >
          <header className={css.header}>
            <div className={css.heading} dir="auto">
              {plainText(data.title)}
            </div>
            {drawTextButton(showLongAltText, () => setLarge(!showLongAltText))}
            <IconButton aria-label={text('Close')} className="reduce-on-press-button" onClick={leave}>
              <Shrink aria-hidden size={18} />
            </IconButton>
          </header>
          <div className={css.stage}>
            {showLongAltText && hasText ? (
              <div className={css.sheet}>{panel}</div>
            ) : (
              <SequenceSlide sequence={sequence} isLarge />
            )}
          </div>
          <UCADefaultProgressBar sequence={sequence} />
        </SequenceDialog>
      )}
    </div>
  );
}
