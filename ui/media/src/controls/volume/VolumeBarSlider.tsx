import Slider from '@mui/material/Slider';
import type { ElementType, KeyboardEvent, ReactElement } from 'react';
import { useRef } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import type { ReportAction } from '../analytics.ts';
import { joinClasses } from '../place/themes.ts';
import { QoltTooltip } from '../tooltips/QoltTooltip.tsx';
import { SwitchableTooltip, type SwitchableTooltipProps } from '../tooltips/SwitchableTooltip.tsx';
import { findVolumeLook } from './volumeLooks.table.ts';

import slider from '../place/slider.module.css';
import css from './VolumeControl.module.css';

interface ThumbTooltipOptions extends Pick<SwitchableTooltipProps, 'showNativeTooltip' | 'tooltipStyle'> {
  boundariesElementForTooltip?: Element | null;
  zOffset?: number;
}

export interface VolumeBarSliderProps extends ThumbTooltipOptions {
  /** From 0 to 1; the slider shows a hundred times as much. */
  volume: number;
  type?: string;
  tabIndex?: number;
  /** Replaces the thumb's element; it has to draw its children. */
  ThumbComponent?: ElementType;
  onChange: (volume: number) => void;
  handleChangeCommitted: () => void;
  onAnalyticsDispatchCall: ReportAction;
  hideVolumeBar: () => void;
}

export function VolumeBarSlider(props: VolumeBarSliderProps) {
  const { volume, type, tabIndex, ThumbComponent, onChange, handleChangeCommitted, hideVolumeBar } = props;
  const { onAnalyticsDispatchCall, boundariesElementForTooltip, zOffset, showNativeTooltip, tooltipStyle } =
    props;
  const text = useMediaText();
  const look = findVolumeLook(type);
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
      className={joinClasses(slider.slider, css.slider, css[look.name])}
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
        valueLabel: look.name === 'qoltaudioplayer' ? QoltThumbTooltip : ThumbTooltip,
        ...(ThumbComponent && { thumb: ThumbComponent }),
      }}
      slotProps={{
        valueLabel: {
          boundariesElementForTooltip,
          zOffset,
          showNativeTooltip,
          tooltipStyle,
          isHorizontal: look.isHorizontal,
        } as object,
      }}
    />
  );
}

interface ThumbTooltipProps extends ThumbTooltipOptions {
  /** The thumb. */
  children: ReactElement<{ title?: string }>;
  isHorizontal: boolean;
}

/** Beside the bar: below a thumb that stands low it would cover the mute button. */
function ThumbTooltip({ children, isHorizontal, showNativeTooltip, tooltipStyle }: ThumbTooltipProps) {
  const text = useMediaText();
  return (
    <SwitchableTooltip
      value={text('AdjustVolume')}
      placement={isHorizontal ? 'top' : 'right'}
      {...{ showNativeTooltip, tooltipStyle }}
    >
      {children}
    </SwitchableTooltip>
  );
}

function QoltThumbTooltip({ children, boundariesElementForTooltip, zOffset }: ThumbTooltipProps) {
  const text = useMediaText();
  return (
    <QoltTooltip
      value={text('AdjustVolume')}
      placement="bottom"
      withNoMarginTop
      boundariesElement={boundariesElementForTooltip}
      zOffset={zOffset}
    >
      {children}
    </QoltTooltip>
  );
}
