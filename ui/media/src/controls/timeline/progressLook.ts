import type { CSSProperties } from 'react';

import type { SliderSizes } from '../place/sliderSizes.ts';

export type ProgressPart = 'current' | 'slider' | 'divider' | 'total';

/** How a player lays out its time bar. */
export interface ProgressLook {
  className: string;
  parts: readonly ProgressPart[];
  /** In place of these on a screen that stands upright. */
  portraitParts?: readonly ProgressPart[];
  /** Classes of the texts. */
  current?: string;
  divider?: string;
  total?: string;
  /** Class of the slider, and what it measures. */
  slider?: string;
  sizes?: SliderSizes;
  /** Styles of the slider where it stands; of a medium without a length the value is in per cent. */
  shape?: (value: number, length: number) => CSSProperties;
  thumb?: string;
  /** Name of the slider where controls are spoken; English in every language. */
  spoken?: string;
}

export const belowTheSlider: ProgressLook = {
  className: 'progress-bar',
  parts: ['slider', 'current', 'total'],
  current: 'cap-play-time',
  total: 'cap-total-duration progress-bar-duration',
};

export const aroundTheSlider: ProgressLook = {
  className: 'audio-progress-bar',
  parts: ['current', 'slider', 'total'],
  total: 'progress-bar-duration',
};
