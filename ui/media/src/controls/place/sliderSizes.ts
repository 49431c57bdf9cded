import type { CSSProperties } from 'react';

/** What a slider measures, in pixels; what is absent is as its control has it. */
export interface SliderSizes {
  thumb?: number;
  track?: number;
  length?: number;
}

export function styleSlider({ thumb, track, length }: SliderSizes = {}): CSSProperties {
  return {
    ...(thumb !== undefined && { '--slider-thumb': `${thumb}px` }),
    ...(track !== undefined && { '--slider-track': `${track}px` }),
    minWidth: length,
  } as CSSProperties;
}
