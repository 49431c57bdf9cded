import { Pause, Play } from 'lucide-react';
import {
  type CSSProperties,
  type KeyboardEventHandler,
  type MouseEventHandler,
  type Ref,
  useImperativeHandle,
  useRef,
} from 'react';

import { useMediaBuild } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { joinClasses, type MediaTheme } from '../place/themes.ts';
import type { TooltipStyle } from '../tooltips/AudioTooltip.tsx';
import type { MediaTooltipProps } from '../tooltips/MediaTooltip.tsx';
import { SwitchableTooltip } from '../tooltips/SwitchableTooltip.tsx';
import { ThemedTooltip } from '../tooltips/ThemedTooltip.tsx';
import { findPlayButtonLook, type PlayButtonLook, type PlayButtonType } from './playButtonLooks.table.ts';

import css from './buttons.module.css';

/** Lets a host show the button's focus ring. */
export interface ButtonAction {
  focusVisible: () => void;
}

export interface PlayPauseButtonProps {
  isPlaying: boolean;
  onClick?: MouseEventHandler<HTMLButtonElement>;
  title?: string;
  /** As it is to be read out. */
  duration?: string;
  playerType?: PlayButtonType;
  color?: string;
  showSmallIcons?: boolean;
  className?: string;
  tabIndex?: number;
  audioPlayAction?: Ref<ButtonAction>;
  onKeyDown?: KeyboardEventHandler;
  tooltipStyle?: TooltipStyle;
  tooltipPlacement?: MediaTooltipProps['placement'];
  theme?: MediaTheme;
  showNativeTooltip?: boolean;
  autoFocus?: boolean;
}

export function PlayPauseButton(props: PlayPauseButtonProps) {
  const { isPlaying, onClick, playerType, color, showSmallIcons, className, tabIndex, onKeyDown } = props;
  const { showNativeTooltip, tooltipStyle, tooltipPlacement, theme, audioPlayAction } = props;
  const text = useMediaText();
  const { spokenAudioControls } = useMediaBuild();
  const look = findPlayButtonLook(playerType, showSmallIcons);
  const isSpoken = Boolean(look.isDrisk && spokenAudioControls);
  const tooltip = text(isPlaying ? 'Pause' : 'Play');
  const element = useRef<HTMLButtonElement>(null);
  useImperativeHandle(audioPlayAction, () => ({ focusVisible: () => element.current?.focus() }), []);

  const button = (
    <button
      ref={element}
      type="button"
      className={joinClasses(
        css.round,
        look.isDrisk && css.ringed,
        'play-pause',
        className,
        isPlaying ? 'pause' : 'play',
      )}
      style={{ width: look.button, height: look.button }}
      tabIndex={tabIndex}
      aria-label={isSpoken ? describeDrisk(isPlaying) : describe(tooltip, look, props)}
      onClick={onClick}
      onKeyDown={onKeyDown}
    >
      <PlayPauseGlyph isPlaying={isPlaying} size={look.glyph} hasDisc={look.hasDisc} color={color} />
    </button>
  );

  if (look.hasThemedTooltip) {
    return (
      <ThemedTooltip title={tooltip} theme={theme}>
        {button}
      </ThemedTooltip>
    );
  }
  return (
    <>
      <SwitchableTooltip
        value={tooltip}
        placement={tooltipPlacement}
        tooltipStyle={tooltipStyle}
        showNativeTooltip={showNativeTooltip}
      >
        {button}
      </SwitchableTooltip>
      {isSpoken && !showNativeTooltip && (
        <span className="sr-only" aria-live="polite" aria-atomic>
          {isPlaying ? '' : 'Audio paused'}
        </span>
      )}
    </>
  );
}

function describe(label: string, look: PlayButtonLook, props: PlayPauseButtonProps): string {
  const { isPlaying, title = '', duration = '' } = props;
  if (isPlaying) return look.titleWhilePlaying ? `${label} ${title}` : label;
  return look.durationWhilePaused ? `${label} ${title} ${duration}` : `${label} ${title}`;
}

/** Spoken in place of the label; it is English in every language. */
function describeDrisk(isPlaying: boolean): string {
  return isPlaying
    ? 'Pause, To pause audio, press Control-Option-Space.'
    : 'Play, To play audio, press Control-Option-Space.';
}

interface PlayPauseGlyphProps {
  isPlaying: boolean;
  size: number | string;
  /** White on a filled disc, which takes the whole size. */
  hasDisc?: boolean;
  color?: string;
  style?: CSSProperties;
}

export function PlayPauseGlyph({ isPlaying, size, hasDisc, color, style }: PlayPauseGlyphProps) {
  const Glyph = isPlaying ? Pause : Play;
  if (!hasDisc) {
    return (
      <Glyph
        aria-hidden
        size={size}
        color={color}
        fill={color ?? 'currentColor'}
        strokeWidth={1.5}
        style={style}
      />
    );
  }
  return (
    <svg
      aria-hidden
      viewBox="0 0 56 56"
      width="100%"
      className={isPlaying ? 'qolt-pause-icon' : 'qolt-play-icon'}
    >
      <circle
        cx="28"
        cy="28"
        r="28"
        fill="#005a70"
        className={isPlaying ? 'pause-icon-rect' : 'play-icon-rect'}
      />
      <path d={isPlaying ? 'M19 17h6v22h-6zM31 17h6v22h-6z' : 'M22 16.5v23L40 28z'} fill="#ffffff" />
    </svg>
  );
}
