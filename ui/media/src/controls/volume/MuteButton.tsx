import { Volume1, Volume2, VolumeX } from 'lucide-react';
import type { CSSProperties, KeyboardEvent, MouseEvent } from 'react';

import { useMediaBuild } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { joinClasses } from '../place/themes.ts';
import { QoltTooltip } from '../tooltips/QoltTooltip.tsx';
import { SwitchableTooltip, type SwitchableTooltipProps } from '../tooltips/SwitchableTooltip.tsx';
import { findVolumeLook, type VolumeLookName } from './volumeLooks.table.ts';

import css from './VolumeControl.module.css';

export interface MuteButtonProps extends Pick<SwitchableTooltipProps, 'showNativeTooltip' | 'tooltipStyle'> {
  volume: number;
  type?: string;
  color?: string;
  showSmallIcons?: boolean;
  /** In place of the size that the type gives. */
  muteIconBtnStyles?: CSSProperties;
  className?: string;
  tabIndex?: number;
  isDisabled?: boolean;
  /** Whether the volume bar is shown, which the Qolt player's button opens. */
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
  const { volume, type, color, showSmallIcons, muteIconBtnStyles, className, tabIndex, isDisabled } = props;
  const { volumeBarState = false, boundariesElementForTooltip, zOffset, onMouseOver, onClick } = props;
  const { onVolumeUp, onVolumeDown, handleKeyDownInSmallMuteButton } = props;
  const { showNativeTooltip, tooltipStyle, tooltipPlacement } = props;
  const text = useMediaText();
  const { spokenAudioControls } = useMediaBuild();
  const look = findVolumeLook(type);
  const isQolt = look.name === 'qoltaudioplayer';
  const [louder, quieter] = look.keys;
  const size = showSmallIcons ? look.smallButton : look.button;
  const tooltip = text(volume === 0 ? 'Unmute' : 'Mute');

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
      aria-label={isQolt ? text(volume === 0 ? 'QoltUnmute' : 'QoltMute') : tooltip}
      {...(look.name === 'driskaudioplayer' &&
        spokenAudioControls && { 'aria-label': describeDrisk(volume) })}
      {...(isQolt && { 'aria-keyshortcuts': 'm', 'aria-pressed': volumeBarState })}
      onMouseOver={isQolt || isDisabled ? undefined : onMouseOver}
      onFocus={isQolt ? undefined : onMouseOver}
      onClick={onClick}
      onKeyDown={changeByKey}
    >
      <SpeakerGlyph
        look={look.name}
        volume={volume}
        size={showSmallIcons ? look.smallGlyph : look.glyph}
        color={color}
      />
    </button>
  );
  if (isDisabled) return button;
  if (!isQolt)
    return (
      <SwitchableTooltip
        value={tooltip}
        placement={tooltipPlacement}
        {...{ showNativeTooltip, tooltipStyle }}
      >
        {button}
      </SwitchableTooltip>
    );
  return (
    <QoltTooltip
      value={text('Volume')}
      placement="top"
      boundariesElement={boundariesElementForTooltip}
      zOffset={zOffset}
    >
      {button}
    </QoltTooltip>
  );
}

interface SpeakerGlyphProps {
  look: VolumeLookName;
  volume: number;
  size: number;
  color?: string;
}

export function SpeakerGlyph({ look, volume, size, color }: SpeakerGlyphProps) {
  // Two of the players only tell silence from sound.
  const hasLowGlyph = look !== 'qoltaudioplayer' && look !== 'driskaudioplayer';
  const Loud = volume < 0.7 && hasLowGlyph ? Volume1 : Volume2;
  const Glyph = volume === 0 ? VolumeX : Loud;
  return <Glyph aria-hidden size={size} color={color} />;
}

/** Spoken in place of the label; it is English in every language. */
function describeDrisk(volume: number): string {
  const [state, action] = volume === 0 ? ['mute.', 'unmute'] : ['sound on.', 'mute'];
  return `Adjust volume, ${state} To ${action} audio, press Control-Option-Space.`;
}
