import Slider from '@mui/material/Slider';
import type { ElementType, KeyboardEvent, ReactElement } from 'react';
import { useRef } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import type { ReportAction } from '../analytics.ts';
import { styleSlider } from '../place/sliderSizes.ts';
import { joinClasses } from '../place/themes.ts';
import { SwitchableTooltip, type SwitchableTooltipProps } from '../tooltips/SwitchableTooltip.tsx';
import type { VolumeLook } from './volumeLook.ts';

import slider from '../place/slider.module.css';
import css from './VolumeControl.module.css';

interface ThumbTooltipOptions extends Pick<SwitchableTooltipProps, 'showNativeTooltip' | 'tooltipStyle'> {
  boundariesElementForTooltip?: Element | null;
  zOffset?: number;
}

export interface VolumeBarSliderProps extends ThumbTooltipOptions {
  /** From 0 to 1; the slider shows a hundred times as much. */
  volume: number;
  look: VolumeLook;
  tabIndex?: number;
  /** Replaces the thumb's element; it has to draw its children. */
  ThumbComponent?: ElementType;
  onChange: (volume: number) => void;
  handleChangeCommitted: () => void;
  onAnalyticsDispatchCall: ReportAction;
  hideVolumeBar: () => void;
}

export function VolumeBarSlider(props: VolumeBarSliderProps) {
  const { volume, look, tabIndex, ThumbComponent, onChange, handleChangeCommitted, hideVolumeBar } = props;
  const { onAnalyticsDispatchCall, boundariesElementForTooltip, zOffset, showNativeTooltip, tooltipStyle } =
    props;
  const text = useMediaText();
  /** What was shown before the present adjustment. */
  const before = useRef<number | false>(false);
  const value = volume * 100;

  const change = (newValue: number) => {
    if (before.current === false) before.current = value;
    onChange(newValue / 100);
  };
  const commit = (newValue: number) => {
    onAnalyticsDispatchCall('Change Volume', {
      newValue,
      previousVolume: before.current,
      event_label: 'Change Volume',
    });
    before.current = false;
    handleChangeCommitted();
  };

  return (
    <Slider
      className={joinClasses(slider.slider, css.slider)}
      style={styleSlider(look.sizes)}
      orientation={look.isHorizontal ? 'horizontal' : 'vertical'}
      value={value}
      tabIndex={tabIndex}
      aria-label={text('AdjustVolume')}
      aria-valuetext={`${Math.round(value)}% volume`}
      onChange={(_event, newValue) => change(newValue as number)}
      onChangeCommitted={(_event, newValue) => commit(newValue as number)}
      onKeyDown={(event: KeyboardEvent) => {
        if (event.key === 'Tab' && !event.shiftKey) hideVolumeBar();
      }}
      valueLabelDisplay="auto"
      slots={{
        valueLabel: ThumbTooltip,
        ...(ThumbComponent && { thumb: ThumbComponent }),
      }}
      slotProps={{
        valueLabel: {
          boundariesElementForTooltip,
          zOffset,
          showNativeTooltip,
          tooltipStyle,
          look,
        } as object,
      }}
    />
  );
}

interface ThumbTooltipProps extends ThumbTooltipOptions {
  /** The thumb. */
  children: ReactElement<{ title?: string }>;
  look: VolumeLook;
}

function ThumbTooltip(props: ThumbTooltipProps) {
  const { children, look, boundariesElementForTooltip, zOffset, showNativeTooltip, tooltipStyle } = props;
  const text = useMediaText();
  const Tooltip = look.Tooltip ?? SwitchableTooltip;
  return (
    <Tooltip
      value={text('AdjustVolume')}
      placement={look.thumbTooltip}
      withNoMarginTop
      boundariesElement={boundariesElementForTooltip}
      {...{ zOffset, showNativeTooltip, tooltipStyle }}
    >
      {children}
    </Tooltip>
  );
}
