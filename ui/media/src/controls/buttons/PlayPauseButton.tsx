import { Utilities } from '@velmora/framework/utilities';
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
import { type PlayButtonLook, standardPlayButton } from './playButtonLook.ts';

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
  look?: PlayButtonLook;
  color?: string;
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
  const { isPlaying, onClick, look = standardPlayButton, color, className, tabIndex, onKeyDown } = props;
  const { showNativeTooltip, tooltipStyle, tooltipPlacement, theme, audioPlayAction } = props;
  const text = useMediaText();
  const { spokenAudioControls } = useMediaBuild();
  const spoken = spokenAudioControls ? look.spoken : undefined;
  const tooltip = text(isPlaying ? 'Pause' : 'Play');
  const element = useRef<HTMLButtonElement>(null);
  useImperativeHandle(audioPlayAction, () => ({ focusVisible: () => element.current?.focus() }), []);

  const button = (
    <button
      ref={element}
      type="button"
      className={joinClasses(css.round, 'play-pause', className, isPlaying ? 'pause' : 'play')}
      style={{ width: look.button, height: look.button }}
      tabIndex={tabIndex}
      aria-label={spoken?.[isPlaying ? 'pause' : 'play'] ?? describe(tooltip, look, props)}
      onClick={onClick}
      onKeyDown={onKeyDown}
    >
      {look.Glyph ? (
        <look.Glyph isPlaying={isPlaying} />
      ) : (
        <PlayPauseGlyph isPlaying={isPlaying} size={look.glyph} color={color} />
      )}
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
      {spoken && !showNativeTooltip && (
        <span className="sr-only" aria-live="polite" aria-atomic>
          {isPlaying ? '' : spoken.paused}
        </span>
      )}
    </>
  );
}

function describe(label: string, look: PlayButtonLook, props: PlayPauseButtonProps): string {
  const { isPlaying, duration = '' } = props;
  const title = Utilities.stripHtml(props.title);
  if (isPlaying) return look.titleWhilePlaying ? `${label} ${title}` : label;
  return look.durationWhilePaused ? `${label} ${title} ${duration}` : `${label} ${title}`;
}

interface PlayPauseGlyphProps {
  isPlaying: boolean;
  size: number;
  color?: string;
  style?: CSSProperties;
}

export function PlayPauseGlyph({ isPlaying, size, color, style }: PlayPauseGlyphProps) {
  const Glyph = isPlaying ? Pause : Play;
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
