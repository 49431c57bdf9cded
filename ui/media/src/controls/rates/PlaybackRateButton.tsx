import { useMediaText } from '../../core/MediaTexts.tsx';
import { SwitchableTooltip } from '../tooltips/SwitchableTooltip.tsx';
import { playbackRates } from './playbackRates.table.ts';
import { useRateSteps } from './useRateSteps.ts';

import css from '../buttons/buttons.module.css';

export interface PlaybackRateButtonProps {
  currentPlaybackRate?: number;
  handlePlaybackRate?: (rate: number) => void;
  showNativeTooltip?: boolean;
}

/** Each click takes the next speed of the list. */
export function PlaybackRateButton(props: PlaybackRateButtonProps) {
  const { currentPlaybackRate, handlePlaybackRate, showNativeTooltip } = props;
  const text = useMediaText();
  const { rate, cycle } = useRateSteps(playbackRates.default, currentPlaybackRate, handlePlaybackRate);
  return (
    <SwitchableTooltip value={text('PlaybackSpeed')} showNativeTooltip={showNativeTooltip}>
      <button type="button" className={css.label} aria-label={rate.label} onClick={cycle}>
        {rate.label}
      </button>
    </SwitchableTooltip>
  );
}
