import { Utilities } from '@velmora/framework/utilities';
import { RotateCcw, RotateCw } from 'lucide-react';

import { useMediaBuild } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { ReportAction } from '../analytics.ts';
import { joinClasses } from '../place/themes.ts';
import { type Clip, getClipLength, toClipTime } from '../timeline/clip.ts';
import { AudioTooltip, type TooltipStyle } from '../tooltips/AudioTooltip.tsx';
import { useAnnouncement } from '../useAnnouncement.ts';
import { IconButton } from './IconButton.tsx';
import { type SkipLook, standardSkip } from './skipLook.ts';

/** By how much audio players skip; their texts say the number, too. */
export const SKIP_SECONDS = 10;

export interface SkipButtonProps extends Clip {
  type: 'forward' | 'rewind';
  media: HTMLMediaElement;
  onAnalyticsDispatchCall: ReportAction;
  look?: SkipLook;
  isDisabled?: boolean;
  className?: string;
  tooltipStyle?: TooltipStyle;
}

/** Moves the audio by ten seconds, within its clip. */
export function SkipButton(props: SkipButtonProps) {
  const { type, media, onAnalyticsDispatchCall, isDisabled, className, tooltipStyle } = props;
  const { look = standardSkip } = props;
  const text = useMediaText();
  const { spokenAudioControls } = useMediaBuild();
  const { announcement, announce } = useAnnouncement();
  const isForward = type === 'forward';
  const label = text(look[type]);

  const skip = () => {
    moveBy(media, isForward ? SKIP_SECONDS : -SKIP_SECONDS, props);
    onAnalyticsDispatchCall(isForward ? 'Forward Ten Seconds' : 'Rewind Ten Seconds', {
      event_value: media.currentTime,
    });
    const time = Utilities.formatTime(toClipTime(media.currentTime, props));
    const length = Utilities.formatTime(getClipLength(media.duration, props));
    announce(`Audio skipped ${isForward ? 'forward' : 'back'} by 10 seconds, ${time} of ${length}.`);
  };
  const button = (
    <IconButton
      size={look.button}
      className={joinClasses(look.className, className)}
      disabled={isDisabled}
      aria-label={label.trim()}
      onClick={skip}
    >
      <SkipGlyph isForward={isForward} size={look.glyph} />
    </IconButton>
  );
  return (
    <>
      {isDisabled ? (
        button
      ) : (
        <AudioTooltip value={label} tooltipStyle={tooltipStyle}>
          {button}
        </AudioTooltip>
      )}
      {look.isAnnounced && spokenAudioControls && (
        <span className="sr-only" aria-live="polite">
          {announcement}
        </span>
      )}
    </>
  );
}

/** An arrow that turns around the number of seconds. */
export function SkipGlyph({ isForward, size }: { isForward: boolean; size: number }) {
  const Arrow = isForward ? RotateCw : RotateCcw;
  return (
    <Arrow aria-hidden size={size}>
      <text
        x="12"
        y="14.8"
        fontSize="7.5"
        fontWeight="700"
        textAnchor="middle"
        fill="currentColor"
        stroke="none"
      >
        {SKIP_SECONDS}
      </text>
    </Arrow>
  );
}

function moveBy(media: HTMLMediaElement, seconds: number, { startTime, endTime }: Clip): void {
  const time = Math.max(media.currentTime + seconds, startTime || 0);
  media.currentTime = endTime ? Math.min(time, endTime) : time;
}
