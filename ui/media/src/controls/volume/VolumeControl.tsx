import Popper from '@mui/material/Popper';
import { type CSSProperties, type KeyboardEvent, type MouseEvent, useEffect, useEffectEvent } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { joinClasses } from '../place/themes.ts';
import { SwitchableTooltip } from '../tooltips/SwitchableTooltip.tsx';
import { MuteButton, type MuteButtonProps, SpeakerGlyph } from './MuteButton.tsx';
import { useVolume, type VolumeTarget } from './useVolume.ts';
import { useVolumeBar } from './useVolumeBar.ts';
import { VolumeBarSlider, type VolumeBarSliderProps } from './VolumeBarSlider.tsx';
import { standardVolume, type VolumeLook } from './volumeLook.ts';
import { VOLUME_STEP } from './volumeRules.ts';

import css from './VolumeControl.module.css';

/** What players do with the control that `getRef` hands them. */
export interface VolumeControlHandle {
  /** Mutes, or brings the volume back, without opening the bar. */
  toggleMuteForShortcut: (event: Pick<Event, 'preventDefault'>) => void;
}

export interface VolumeControlProps
  extends
    Pick<MuteButtonProps, 'color' | 'tabIndex' | 'showSmallIcons' | 'muteIconBtnStyles' | 'isDisabled'>,
    Pick<
      MuteButtonProps,
      'showNativeTooltip' | 'tooltipStyle' | 'tooltipPlacement' | 'boundariesElementForTooltip'
    >,
    Pick<VolumeBarSliderProps, 'ThumbComponent' | 'onAnalyticsDispatchCall'> {
  media: VolumeTarget;
  look?: VolumeLook;
  /** Players of one scope share their volume. */
  volumeScope?: string;
  /** The bar stacks a thousand above it. */
  zOffset?: number;
  /** The same for the tooltips of some looks; named so by hosts. */
  zOffsetForQOLTTooltip?: number;
  buttonClassName?: string;
  /** On the mute button's holder while the bar is shown. */
  buttonWrapperClassName?: string;
  /** Scope class of the bar. */
  namespace?: string;
  isFullMiniPlayer?: boolean;
  /** For the floating bar, which its player's styles would not reach. */
  applyThemeClasses?: string;
  /** Pixels. */
  volumeBarLength?: number;
  onVolumeChangeEvent?: (volume: number) => void;
  onMouseEnter?: () => void;
  onMouseLeave?: () => void;
  getRef?: (control: VolumeControlHandle) => void;
}

/** A mute button with a bar that holds the volume's slider. */
export function VolumeControl(props: VolumeControlProps) {
  const { media, look = standardVolume, volumeScope, onVolumeChangeEvent, getRef } = props;
  const { onMouseEnter, onMouseLeave, zOffset } = props;
  const { isOpenedByBar = false, isFloating } = look;
  const opensBar = look.opening === 'click';
  const { volume, changeVolume, toggleMute } = useVolume({
    media,
    volumeScope,
    keepsSmallValues: look.keepsSmallValues,
    onVolumeChange: (value) => onVolumeChangeEvent?.(value),
  });
  const bar = useVolumeBar({ opening: look.opening, isOpenedByBar, onMouseEnter, onMouseLeave });

  const change = (value: number) => {
    changeVolume(value);
    bar.hideOnPhone();
  };
  const mute = (event: MouseEvent) => {
    event.preventDefault();
    toggleMute();
    bar.markHovered();
    bar.show();
    bar.hideOnPhone();
  };
  const openOrClose = () => {
    bar.markHovered();
    bar.toggle();
  };
  const hideWhenPassedBack = (event: KeyboardEvent) => {
    if (event.key === 'Tab' && event.shiftKey) bar.hide();
  };

  const muteForShortcut = useEffectEvent((event: Pick<Event, 'preventDefault'>) => {
    event.preventDefault();
    toggleMute();
    bar.markHovered();
    bar.hide();
  });
  const handOver = useEffectEvent(() => {
    getRef?.({ toggleMuteForShortcut: (event) => muteForShortcut(event) });
  });
  useEffect(() => handOver(), []);

  const stacking = zOffset === undefined ? undefined : zOffset + 1000;
  const barClasses = joinClasses(
    css.bar,
    look.barClass,
    look.followsMiniPlayer && props.isFullMiniPlayer && 'full-mini',
    props.showSmallIcons && 'shortSlider',
    isOpenedByBar && !isFloating && 'always-visible',
    !bar.isShown && 'hidden',
    props.namespace,
    bar.placement,
    bar.isHovered && 'hover',
  );
  const barStyle: CSSProperties = {
    zIndex: stacking,
    ...(props.volumeBarLength !== undefined && { width: Math.trunc(props.volumeBarLength) }),
  };
  const barContent = (
    <div className={barClasses} style={barStyle} {...bar.barHandlers}>
      {look.hasBackdrop && <div className="backdrop" />}
      {look.hasEndGlyphs && <SpeakerGlyph look={look} volume={0} size={14} />}
      {opensBar && (
        <SmallMuteButton
          {...props}
          look={look}
          volume={volume}
          onClick={mute}
          onKeyDown={hideWhenPassedBack}
        />
      )}
      <VolumeBarSlider
        {...props}
        look={look}
        volume={volume}
        zOffset={props.zOffsetForQOLTTooltip}
        onChange={change}
        handleChangeCommitted={bar.hideOnPhone}
        hideVolumeBar={bar.hideWhenPassed}
      />
      {look.hasEndGlyphs && <SpeakerGlyph look={look} volume={1} size={14} />}
    </div>
  );

  return (
    <div
      ref={bar.control}
      className={joinClasses(
        css.control,
        'ferrow-volume-control',
        isFloating ? 'drisk-hover-volume-bar' : 'drisk-volume-bar',
      )}
      {...bar.controlHandlers}
    >
      <div className={joinClasses('mute-icon-wrapper', bar.isShown && props.buttonWrapperClassName)}>
        <MuteButton
          {...props}
          look={look}
          volume={volume}
          className={props.buttonClassName}
          volumeBarState={bar.isShown}
          zOffset={props.zOffsetForQOLTTooltip}
          // The bar takes the other side.
          tooltipPlacement={props.tooltipPlacement ?? (bar.placement === 'top' ? 'bottom' : 'left')}
          onMouseOver={bar.enterButton}
          onClick={opensBar ? openOrClose : mute}
          onVolumeUp={() => change(volume + VOLUME_STEP)}
          onVolumeDown={() => change(volume - VOLUME_STEP)}
          handleKeyDownInSmallMuteButton={hideWhenPassedBack}
        />
      </div>
      {isFloating ? (
        <Popper
          open={bar.isShown}
          anchorEl={() => bar.control.current!}
          placement="top"
          disablePortal
          className={props.applyThemeClasses}
          style={{ zIndex: stacking ?? 2501 }}
          modifiers={[{ name: 'offset', options: { offset: [0, 15] } }]}
        >
          {barContent}
        </Popper>
      ) : (
        barContent
      )}
    </div>
  );
}

interface SmallMuteButtonProps extends Pick<
  VolumeControlProps,
  'boundariesElementForTooltip' | 'zOffsetForQOLTTooltip'
> {
  look: VolumeLook;
  volume: number;
  onClick: (event: MouseEvent) => void;
  onKeyDown: (event: KeyboardEvent) => void;
}

/** In a bar that the main button only opens and closes. */
function SmallMuteButton(props: SmallMuteButtonProps) {
  const { look, volume, onClick, onKeyDown, boundariesElementForTooltip, zOffsetForQOLTTooltip } = props;
  const label = useMediaText()(look.mute);
  const Tooltip = look.Tooltip ?? SwitchableTooltip;
  return (
    <Tooltip
      value={label}
      withNoMarginTop
      boundariesElement={boundariesElementForTooltip}
      zOffset={zOffsetForQOLTTooltip}
    >
      <button
        type="button"
        className={css.muteButton}
        style={{ width: 20, height: 20 }}
        aria-label={label}
        aria-pressed={volume === 0}
        onClick={onClick}
        onKeyDown={onKeyDown}
      >
        <SpeakerGlyph look={look} volume={volume} size={16} />
      </button>
    </Tooltip>
  );
}
