import Slider from '@mui/material/Slider';
import { Utilities } from '@velmora/framework/utilities';
import type { KeyboardEvent, ReactElement } from 'react';

import { useAudioContext } from '../place/audioContext.ts';
import { GripThumb, type ThumbProps } from '../place/GripThumb.tsx';
import { joinClasses } from '../place/themes.ts';
import { LIGHT_SKIN } from '../tooltips/AudioTooltip.tsx';
import { MediaTooltip } from '../tooltips/MediaTooltip.tsx';

import slider from '../place/slider.module.css';
import css from './ProgressBar.module.css';

export interface VerticalSliderProps {
  /** Seconds. */
  max: number;
  value: number;
  tabIndex?: number;
  /** Role of the element that takes the keys. */
  role?: string;
  'aria-label': string;
  'aria-valuetext': string;
  onChange: (event: Event, time: number) => void;
  onChangeCommitted: (event: Event, time: number) => void;
  onDragStart?: () => void;
  onDragEnd?: () => void;
}

/** Time that runs downwards. The platform's slider runs upwards, so it works on negative times. */
export function VerticalSlider(props: VerticalSliderProps) {
  const { max, value, onChange, onChangeCommitted, onDragStart, onDragEnd, role, ...attributes } = props;
  /** These keys don't lead up or down, and would run backwards through negative times. */
  const changeByKey = (event: KeyboardEvent) => {
    const right = getComputedStyle(event.currentTarget).direction === 'rtl' ? -1 : 1;
    const wanted = { ArrowLeft: value - right, ArrowRight: value + right, Home: 0, End: max }[event.key];
    if (wanted === undefined) return;
    event.preventDefault();
    event.stopPropagation();
    onChangeCommitted(event.nativeEvent, Math.min(Math.max(wanted, 0), max));
  };
  return (
    <div className={joinClasses(css.verticalBox, 'vertical-slider-container')}>
      <Slider
        {...attributes}
        className={joinClasses(slider.slider, css.slider, 'audio-playlist-vertical-slider')}
        orientation="vertical"
        min={-max}
        max={0}
        value={-value}
        scale={(time) => -time}
        valueLabelDisplay="auto"
        slots={{ thumb: VerticalSliderThumb, valueLabel: VerticalSliderValueLabel }}
        slotProps={{ input: { role, 'aria-valuemin': 0, 'aria-valuemax': max } }}
        onPointerDown={onDragStart}
        onKeyDownCapture={changeByKey}
        onChange={(event, time) => onChange(event, -(time as number))}
        onChangeCommitted={(event, time) => {
          onChangeCommitted(event as Event, -(time as number));
          if (event.type !== 'keydown') onDragEnd?.();
        }}
      />
    </div>
  );
}

function VerticalSliderThumb(thumb: ThumbProps) {
  return (
    <GripThumb
      {...thumb}
      name="MuiSlider-thumb scrubber-bar-thumb pellum-thumb-vertical"
      lines={['mb-3', 'mb-3', '']}
    />
  );
}

interface ValueLabelProps {
  /** The thumb. */
  children: ReactElement;
  value: number;
}

function VerticalSliderValueLabel({ children, value }: ValueLabelProps) {
  const { theme, playlistTitle } = useAudioContext();
  if (!playlistTitle) return children;
  return (
    <MediaTooltip
      value={<SliderTimeLabel value={value} />}
      placement="right"
      enterDelay={500}
      leaveDelay={1000}
      skin={theme === 'dark' ? LIGHT_SKIN : undefined}
      isHiddenFromScreenReaders={false}
    >
      {children}
    </MediaTooltip>
  );
}

/** The time under the thumb; in a minimised player, where nothing else tells it, with the title. */
function SliderTimeLabel({ value }: { value: number }) {
  const { theme, masterTheme, playlistTitle, isMinimized } = useAudioContext();
  return (
    <span
      className={`pellum-thumb-vertical-tooltip__container ${theme}-audio-playlist-theme ${masterTheme}-audio-playlist-master-theme`}
    >
      <span aria-live="assertive">
        {isMinimized && (
          <>
            {Utilities.textFromContent(playlistTitle)} <span className="separator">|</span>{' '}
          </>
        )}
        {Utilities.formatTime(value)}
      </span>
    </span>
  );
}
