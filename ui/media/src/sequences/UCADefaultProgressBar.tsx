import { Utilities } from '@velmora/framework/utilities';
import { SkipBack, SkipForward } from 'lucide-react';

import { IconButton } from '../controls/buttons/IconButton.tsx';
import { PlayPauseButton } from '../controls/buttons/PlayPauseButton.tsx';
import { joinClasses } from '../controls/place/themes.ts';
import { MediaTooltip } from '../controls/tooltips/MediaTooltip.tsx';
import { useMediaText } from '../core/MediaTexts.tsx';
import { hasContent, plainText } from '../images/contentTexts.ts';
import { sequencePlayButtons } from './sequenceLook.ts';
import { SequenceTimeline } from './SequenceTimeline.tsx';
import { useText } from './texts/index.ts';
import type { Sequence } from './useSequence.ts';
import { useStrip } from './useStrip.ts';

import css from './sequences.module.css';

/** Longer captions are cut, and shown whole beside them. */
const LONG = 120;

/** The bar of the default player, whose last dot stands for its end. */
export function UCADefaultProgressBar({ sequence }: { sequence: Sequence }) {
  const { data, current, isPlaying } = sequence;
  const text = useMediaText();
  const say = useText();
  const strip = useStrip(sequence.value);
  const { title, caption } = current ?? {};
  const whole = Utilities.textFromContent(caption);
  return (
    <div className={joinClasses(css.bar, 'uca-progress-v2')}>
      {(hasContent(title) || hasContent(caption)) && (
        <div className={joinClasses(css.texts, 'uca-title-caption-container')}>
          {hasContent(title) && (
            <div className={joinClasses(css.title, 'uca-img-title')} dir="auto">
              {Utilities.textFromContent(title)}
            </div>
          )}
          {hasContent(caption) && plainText(caption).length <= LONG && (
            <div className="uca-img-caption" dir="auto">
              {whole}
            </div>
          )}
          {hasContent(caption) && plainText(caption).length > LONG && (
            <MediaTooltip
              value={<div className={joinClasses(css.popover, 'uca-img-caption-popover')}>{whole}</div>}
              isInteractive
              isHiddenFromScreenReaders={false}
            >
              <button type="button" className={joinClasses(css.teaser, 'uca-img-caption')}>
                <span className={css.cut} dir="auto">
                  {whole}
                </span>
                <span className={css.more}>{say('seeMore')}</span>
              </button>
            </MediaTooltip>
          )}
        </div>
      )}
      <div className={joinClasses(css.controls, 'uca-progress-container-v2')}>
        <div className={joinClasses(css.buttons, 'uca-play-controls-v2')}>
          <IconButton aria-label={text('Prev')} className="uca-rewind" onClick={sequence.handleRewindClick}>
            <SkipBack aria-hidden size={18} />
          </IconButton>
          <PlayPauseButton
            isPlaying={isPlaying}
            onClick={sequence.handlePlay}
            title={plainText(data.title)}
            look={sequencePlayButtons.default}
          />
          <IconButton aria-label={text('Next')} className="uca-forward" onClick={sequence.handleForwardClick}>
            <SkipForward aria-hidden size={18} />
          </IconButton>
        </div>
        <div ref={strip.element} className={joinClasses(css.stripBox, css.strip, 'uca-slider-container-v2')}>
          <SequenceTimeline
            sequence={sequence}
            // English in every language, as the slides' numbers say more.
            nameDot={(index, name) => name || (index < sequence.max ? `image ${index + 1}` : 'blank')}
          />
        </div>
      </div>
    </div>
  );
}
