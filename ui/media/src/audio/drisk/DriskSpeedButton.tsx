/*
 * Draws a single button that steps through the default playback rates. The current rate comes from
 * the player, the step hook matches it to an entry and reports changes through the callback, and
 * the build setting decides whether the spoken texts are rendered.
 */
import { joinClasses } from '../../controls/place/themes.ts';
import { playbackRates } from '../../controls/rates/playbackRates.table.ts';
import { useRateSteps } from '../../controls/rates/useRateSteps.ts';
import { AudioTooltip, type TooltipStyle } from '../../controls/tooltips/AudioTooltip.tsx';
import { useAnnouncement } from '../../controls/useAnnouncement.ts';
import { useMediaBuild } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';

import buttons from '../../controls/buttons/buttons.module.css';

interface DriskSpeedButtonProps {
  currentPlaybackRate: number;
  handlePlaybackRate: (rate: number) => void;
  tooltipStyle: TooltipStyle;
}

/** Takes the next speed at each press, and says which. What is spoken is English in every language. */
export function DriskSpeedButton(props: DriskSpeedButtonProps) {
  const { currentPlaybackRate, handlePlaybackRate, tooltipStyle } = props;
  const { spokenAudioControls } = useMediaBuild();
  const { announcement, announce } = useAnnouncement();
  // Holds the entry for the current rate, whose label the button shows, and the function that
  // moves on to the next.
  const { rate, cycle } = useRateSteps(playbackRates.default, currentPlaybackRate, handlePlaybackRate);
  const isNormal = rate.label === '1x';
  return (
    <>
      <AudioTooltip value={useMediaText()('PlaybackSpeed')} tooltipStyle={tooltipStyle}>
        <button
          type="button"
          className={joinClasses(buttons.label, 'drisk-audio-playback-rate')}
          aria-label={
            spokenAudioControls
              ? `Playback speed, selected, ${isNormal ? 'normal speed, 1x' : rate.label}`
              : undefined
          }
          onClick={() => {
            // Uses the label that cycle returns, as the rate of this render is still the one
            // before the press. A label of 1.5x gives "1.5x speed, selected.", while 1x is spoken
            // as "Normal speed, selected."
            const { label } = cycle();
            announce(`${label === '1x' ? 'Normal' : label} speed, selected.`);
          }}
        >
          {rate.label}
        </button>
      </AudioTooltip>
      {spokenAudioControls && (
        <span className="sr-only" aria-live="polite">
          {announcement}
        </span>
      )}
    </>
  );
}
