import { useState } from 'react';

import type { PlaybackRate } from './playbackRates.table.ts';

/** Steps through a list of speeds; what the player does meanwhile is not followed. */
export function useRateSteps(
  rates: readonly PlaybackRate[],
  startRate: number | undefined,
  onChange: ((value: number) => void) | undefined,
) {
  const [index, setIndex] = useState(() =>
    Math.max(
      rates.findIndex(({ value }) => value === (startRate ?? 1)),
      0,
    ),
  );

  const go = (next: number): PlaybackRate => {
    setIndex(next);
    onChange?.(rates[next]!.value);
    return rates[next]!;
  };
  return {
    rate: rates[index]!,
    isSlowest: index === 0,
    isFastest: index === rates.length - 1,
    /** To the next one, and from the last back to the first. */
    cycle: () => go((index + 1) % rates.length),
    /** One row down or up; nothing beyond the ends. */
    step: (by: 1 | -1) => (rates[index + by] ? go(index + by) : undefined),
  };
}
