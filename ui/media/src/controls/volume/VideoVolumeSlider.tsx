import Slider from '@mui/material/Slider';
import type { ReactElement } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { findFilmSkin } from '../film/filmSkins.table.ts';
import { styleSlider } from '../place/sliderSizes.ts';
import { joinClasses } from '../place/themes.ts';
import { VideoTooltip } from '../tooltips/VideoTooltip.tsx';

import slider from '../place/slider.module.css';
import css from './VideoVolumeControl.module.css';

export interface VideoVolumeSliderProps {
  /** From 0 to 1; the slider shows a hundred times as much. */
  volume: number;
  onChange: (volume: number) => void;
  onDragStop?: (volume: number) => void;
  /** "skin1" lies down. */
  skin?: string;
}

export function VideoVolumeSlider({ volume, onChange, onDragStop, skin }: VideoVolumeSliderProps) {
  const isFlat = findFilmSkin(skin).volumeBar === 'flat';
  return (
    <Slider
      className={joinClasses(slider.slider, css.slider)}
      style={styleSlider(isFlat ? { thumb: 14, track: 8 } : { thumb: 16, track: 10 })}
      orientation={isFlat ? 'horizontal' : 'vertical'}
      value={Math.round(volume * 100)}
      aria-label={useMediaText()('VolumeSlider')}
      onChange={(_event, value) => onChange((value as number) / 100)}
      onChangeCommitted={(_event, value) => onDragStop?.((value as number) / 100)}
      valueLabelDisplay="auto"
      slots={{ valueLabel: ThumbTooltip }}
      slotProps={{ thumb: { 'aria-live': 'assertive' } }}
    />
  );
}

function ThumbTooltip({ children }: { children: ReactElement }) {
  return <VideoTooltip value={useMediaText()('VolumeSlider')}>{children}</VideoTooltip>;
}
