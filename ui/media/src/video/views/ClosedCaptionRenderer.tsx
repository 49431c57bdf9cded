import { Utilities } from '@velmora/framework/utilities';
import { type CSSProperties, type MouseEvent, useEffect, useMemo, useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { pressable } from '../../controls/press.ts';
import { findCurrentCue, type TranscriptCue } from '../../controls/transcript/cue.ts';
import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';

import css from './ClosedCaptionRenderer.module.css';

export interface ClosedCaptionRendererProps {
  media: HTMLMediaElement;
  /** The cues of the chosen track. */
  currentTranscription: readonly TranscriptCue[];
  seek: (time: number) => void;
  /** The film knows where it was left, its element only once it has loaded. */
  getCurrentTime: () => number;
  miniPlayer?: boolean;
  fullScreenMode?: boolean;
  closedCaptionStyleObject?: CSSProperties | false;
  /** Over the picture; else in a band below it. */
  closedCaptionOverlay?: boolean;
  showControlPanel?: boolean;
  enableNewCCUI?: boolean;
  skin?: string;
}

/** The caption of the present time, which stays until the next one begins. */
export function ClosedCaptionRenderer(props: ClosedCaptionRendererProps) {
  const { media, getCurrentTime, closedCaptionOverlay = true, enableNewCCUI } = props;
  const cues = props.currentTranscription;
  const starts = useMemo(() => cues.map(({ start }) => start), [cues]);
  const [time, setTime] = useState(getCurrentTime);
  useEffect(() => {
    const listeners = new AbortController();
    const follow = () => setTime(getCurrentTime());
    follow();
    for (const type of ['timeupdate', 'seeked']) media.addEventListener(type, follow, listeners);
    return () => listeners.abort();
  }, [media, getCurrentTime]);

  const cue = cues[findCurrentCue(starts, time)];
  if (!cue) return null;
  return (
    <div
      className={joinClasses(
        css.strap,
        closedCaptionOverlay ? css.over : props.showControlPanel && css.low,
        'closed-caption-strap',
      )}
      style={
        closedCaptionOverlay ? { bottom: findBottom(props), zIndex: LAYERS.closedCaptionOverlay } : undefined
      }
    >
      {/* The transcript leads there as well, also by keys. */}
      <div
        className="transcriptItemShow"
        {...pressable((event) => {
          const button = findButtonBelow(event);
          if (button) button.click();
          // A caption counts only past its start, also in a film that is paused.
          else props.seek(cue.start + 0.001);
        })}
      >
        <span
          dir="auto"
          className={joinClasses(
            css.text,
            props.fullScreenMode && css.large,
            enableNewCCUI && 'newClosedCaptionListWrapper',
            props.miniPlayer && `${css.small} mini-player-caption-style`,
          )}
          style={props.closedCaptionStyleObject || undefined}
        >
          {Utilities.textFromContent(cue.text)}
        </span>
      </div>
    </div>
  );
}

/** Long captions reach up to the big button, which is still what is pressed there. */
function findButtonBelow({ currentTarget, clientX, clientY }: MouseEvent): HTMLButtonElement | undefined {
  const film = currentTarget.closest('.video-player-wrapper-v3');
  const below = currentTarget.ownerDocument.elementsFromPoint(clientX, clientY);
  return below.find(
    (element): element is HTMLButtonElement =>
      // The film itself may lie over others.
      element.matches('button') && Boolean(film?.contains(element)),
  );
}

const LAYERS = MediaConstants.ZINDEX_STACK;

/** Captions give way to the bar, in pixels. */
function findBottom({
  miniPlayer,
  fullScreenMode,
  showControlPanel,
  skin,
}: Pick<ClosedCaptionRendererProps, 'miniPlayer' | 'fullScreenMode' | 'showControlPanel' | 'skin'>): number {
  if (fullScreenMode && showControlPanel) return 119;
  if (miniPlayer) return 44;
  if (!showControlPanel) return 0;
  return skin === 'skin0' ? 60 : 75;
}
