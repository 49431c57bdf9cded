import { Volume1, Volume2, VolumeX } from 'lucide-react';
import type { CSSProperties, KeyboardEvent, MouseEvent } from 'react';

import { useMediaBuild } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { joinClasses } from '../place/themes.ts';
import { SwitchableTooltip, type SwitchableTooltipProps } from '../tooltips/SwitchableTooltip.tsx';
import type { VolumeLook } from './volumeLook.ts';

import css from './VolumeControl.module.css';

export interface MuteButtonProps extends Pick<SwitchableTooltipProps, 'showNativeTooltip' | 'tooltipStyle'> {
  volume: number;
  look: VolumeLook;
  color?: string;
  showSmallIcons?: boolean;
  /** In place of the size that the look gives. */
  muteIconBtnStyles?: CSSProperties;
  className?: string;
  tabIndex?: number;
  isDisabled?: boolean;
  /** Whether the volume bar is shown. */
  volumeBarState?: boolean;
  boundariesElementForTooltip?: Element | null;
  zOffset?: number;
  tooltipPlacement?: SwitchableTooltipProps['placement'];
  onMouseOver?: () => void;
  onClick: (event: MouseEvent) => void;
  onVolumeUp: () => void;
  onVolumeDown: () => void;
  handleKeyDownInSmallMuteButton: (event: KeyboardEvent) => void;
}

export function MuteButton(props: MuteButtonProps) {
  const { volume, look, color, showSmallIcons, muteIconBtnStyles, className, tabIndex, isDisabled } = props;
  const { volumeBarState = false, boundariesElementForTooltip, zOffset, onMouseOver, onClick } = props;
  const { onVolumeUp, onVolumeDown, handleKeyDownInSmallMuteButton } = props;
  const { showNativeTooltip, tooltipStyle, tooltipPlacement } = props;
  const text = useMediaText();
  const { spokenAudioControls } = useMediaBuild();
  const opensBar = look.opening === 'click';
  const [louder, quieter] = look.keys;
  const size = showSmallIcons ? look.smallButton : look.button;
  const label = text(volume === 0 ? look.unmute : look.mute);
  const Tooltip = look.Tooltip ?? SwitchableTooltip;

  const changeByKey = (event: KeyboardEvent) => {
    if (event.key === louder || event.key === quieter) {
      event.preventDefault();
      event.stopPropagation();
      if (event.key === louder) onVolumeUp();
      else onVolumeDown();
    }
    handleKeyDownInSmallMuteButton(event);
  };

  const button = (
    <button
      type="button"
      className={joinClasses(css.muteButton, 'mute-button', className, isDisabled && 'disabled')}
      style={muteIconBtnStyles ?? { width: size, height: size }}
      disabled={isDisabled}
      tabIndex={tabIndex}
      aria-label={(spokenAudioControls && look.spoken?.(volume)) || label}
      {...(opensBar && { 'aria-keyshortcuts': 'm', 'aria-pressed': volumeBarState })}
      onMouseOver={opensBar || isDisabled ? undefined : onMouseOver}
      onFocus={opensBar ? undefined : onMouseOver}
      onClick={onClick}
      onKeyDown={changeByKey}
    >
      <SpeakerGlyph
        look={look}
        volume={volume}
        size={showSmallIcons ? look.smallGlyph : look.glyph}
        color={color}
      />
    </button>
  );
  if (isDisabled) return button;
  return (
    <Tooltip
      value={opensBar ? text('Volume') : label}
      placement={opensBar ? 'top' : tooltipPlacement}
      isHidden={opensBar && volumeBarState}
      boundariesElement={boundariesElementForTooltip}
      {...{ zOffset, showNativeTooltip, tooltipStyle }}
    >
      {button}
    </Tooltip>
  );
}

interface SpeakerGlyphProps {
  look: Pick<VolumeLook, 'hasLowGlyph'>;
  volume: number;
  size: number;
  color?: string;
}

export function SpeakerGlyph({ look, volume, size, color }: SpeakerGlyphProps) {
  const Loud = volume < 0.7 && look.hasLowGlyph ? Volume1 : Volume2;
  const Glyph = volume === 0 ? VolumeX : Loud;
  return <Glyph aria-hidden size={size} color={color} />;
}
