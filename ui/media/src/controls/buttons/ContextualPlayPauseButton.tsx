import { Utilities } from '@velmora/framework/utilities';
import type { CSSProperties, MouseEvent } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { joinClasses } from '../place/themes.ts';
import { AudioTooltip } from '../tooltips/AudioTooltip.tsx';
import { PlayPauseGlyph } from './PlayPauseButton.tsx';

import css from './buttons.module.css';

export interface ContextualPlayPauseButtonProps {
  isPlaying: boolean;
  onClick: (event: MouseEvent) => void;
  title?: string;
  color?: string;
  /** Larger than in the assessment look. */
  isContextual?: boolean;
  /** In place of the sizes of the look. */
  iconBtnStyle?: CSSProperties;
  iconStyle?: CSSProperties;
}

export function ContextualPlayPauseButton(props: ContextualPlayPauseButtonProps) {
  const { isPlaying, onClick, title, color, isContextual, iconBtnStyle, iconStyle } = props;
  const text = useMediaText();
  const size = isContextual ? 48 : 24;
  const label = isPlaying
    ? text('Pause')
    : [text('Play'), Utilities.stripHtml(title)].filter(Boolean).join(' ');
  return (
    <AudioTooltip value={text(isPlaying ? 'PauseAudio' : 'PlayAudio')}>
      <button
        type="button"
        aria-label={label}
        className={joinClasses(css.round, 'play-pause', isPlaying ? 'pause' : 'play')}
        style={iconBtnStyle ?? { width: size, height: size }}
        onClick={(event) => {
          onClick(event);
          // A pointer leaves no focus behind; the keyboard goes on from here.
          if (event.detail > 0) event.currentTarget.blur();
        }}
      >
        <PlayPauseGlyph isPlaying={isPlaying} size={size / 1.5} color={color} style={iconStyle} />
      </button>
    </AudioTooltip>
  );
}
