import { Utilities } from '@velmora/framework/utilities';
import { type KeyboardEvent, type PointerEvent, useEffect, useEffectEvent, useRef, useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { type Clip, getClipLength, toClipTime, toMediaTime } from '../../controls/timeline/clip.ts';
import { moveMedium } from '../../controls/timeline/moveMedium.ts';
import { findPointedPart } from '../../controls/timeline/pointedPart.ts';
import { seekMedium, type SeekTarget } from '../../controls/timeline/seekMedium.ts';

import css from './QoltCustomProgressBar.module.css';

/** Pixels around the end of the fill in which the pointer brings the thumb up. */
const NEAR = 20;

export interface QoltCustomProgressBarProps extends Clip, SeekTarget {
  /** Milliseconds; 0 until it is known. */
  currentDuration: number;
  pendingCurrentTimeUpdate?: boolean;
  currentTimeToBeUpdated?: number;
  pendingCurrentTimePercentageUpdate?: boolean;
  /** Without sections, Tab goes on to the player's header. */
  chapteringMarkupSectionAvailable: boolean;
  handleSetFocus: (event: KeyboardEvent) => void;
  onSeekEvent?: (time: number) => void;
}

/** A time bar that follows the pointer while it drags, and steps by seconds. */
export function QoltCustomProgressBar(props: QoltCustomProgressBarProps) {
  const { media, currentDuration, pendingCurrentTimeUpdate, currentTimeToBeUpdated, onSeekEvent } = props;
  const slider = useRef<HTMLDivElement>(null);
  const readLength = () =>
    getClipLength(
      currentDuration ? Utilities.formatMillisecondsToSeconds(currentDuration) : media.duration,
      props,
    );
  const readPosition = () => toClipTime(media.currentTime, props);

  /** In the clip's time. */
  const [time, setTime] = useState(readPosition);
  const [isDragging, setIsDragging] = useState(false);
  const [isFocused, setIsFocused] = useState(false);
  const [isNear, setIsNear] = useState(false);

  const follow = useEffectEvent(() => {
    if (isDragging || props.pendingCurrentTimePercentageUpdate) return;
    const [length, position] = [readLength(), readPosition()];
    if (Number.isNaN(length) || Number.isNaN(position)) return;
    setTime(position >= length ? 0 : position);
  });
  const reset = useEffectEvent(() => {
    setTime(0);
    setIsDragging(false);
  });
  useEffect(() => {
    const listeners = new AbortController();
    const { signal } = listeners;
    for (const type of ['loadedmetadata', 'timeupdate'])
      media.addEventListener(type, () => follow(), { signal });
    for (const type of ['ended', 'loadstart']) media.addEventListener(type, () => reset(), { signal });
    return () => listeners.abort();
  }, [media]);

  const length = readLength();
  const pending = pendingCurrentTimeUpdate && currentTimeToBeUpdated;
  const shown = pending ? toClipTime(pending, props) : time;
  const progress = length > 0 ? Math.min(shown / length, 1) : 0;
  const currentText = Utilities.formatTime(shown || 0);
  const totalText = Number.isFinite(length) ? Utilities.formatTime(length) : '00:00';

  const seek = (clipTime: number) => {
    const target = toMediaTime(clipTime, props);
    seekMedium(props, target, (reached) => setTime(toClipTime(reached, props)));
    setTime(clipTime);
    onSeekEvent?.(target);
  };
  // An unknown length counts as a second.
  const findTime = (event: PointerEvent) => findPointedPart(slider.current!, event) * (length || 1);
  const move = (event: PointerEvent) => {
    const pointed = findTime(event);
    if (isDragging) {
      setTime(pointed);
      moveMedium(media, toMediaTime(pointed, props));
      return;
    }
    const { width } = slider.current!.getBoundingClientRect();
    setIsNear((Math.abs(pointed - shown) / (length || 1)) * width <= NEAR);
  };
  const changeByKey = (event: KeyboardEvent) => {
    const by = { ArrowLeft: -1, ArrowDown: -1, ArrowRight: 1, ArrowUp: 1 }[event.key];
    if (!by) {
      if (!props.chapteringMarkupSectionAvailable) props.handleSetFocus(event);
      return;
    }
    event.preventDefault();
    const target = readPosition() + by;
    // The last part of a second is heard, not skipped.
    if (by < 0 || target <= length) seek(Math.max(target, 0));
  };

  return (
    <div className={joinClasses(css.bar, 'qolt-audio-progress-bar')}>
      <span className={joinClasses(css.time, 'current-duration')}>{currentText}</span>
      <div
        ref={slider}
        // The platform's slider would not show its thumb by the pointer's distance.
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
        role="slider"
        tabIndex={0}
        aria-label="Progress Bar"
        aria-valuemin={0}
        aria-valuemax={length || 0}
        aria-valuenow={shown}
        aria-valuetext={`${currentText} of ${totalText}`}
        className={joinClasses(css.slider, 'qolt-audio-progress-slider-container')}
        onPointerDown={(event) => {
          setIsDragging(true);
          setTime(findTime(event));
        }}
        onPointerMove={move}
        onPointerUp={(event) => {
          if (isDragging) seek(findTime(event));
          setIsDragging(false);
        }}
        onPointerLeave={() => {
          // Moves from outside no longer seek, until the next press.
          setIsDragging(false);
          setIsNear(false);
        }}
        onFocus={(event) => setIsFocused(event.currentTarget.matches(':focus-visible'))}
        onBlur={() => setIsFocused(false)}
        onKeyDown={changeByKey}
      >
        <div
          className={joinClasses(css.fill, 'audio-current-progress')}
          style={{ width: `${Math.floor(progress * 100)}%` }}
        />
        {(isNear || isDragging || isFocused) && (
          <div
            className={joinClasses(
              css.thumb,
              'qolt-audio-progress-slider-thumb',
              isFocused && !isDragging && 'qolt-audio-progress-slider-thumb-focus-outline',
            )}
            style={{ insetInlineStart: `${progress * 100}%` }}
          />
        )}
      </div>
      <span className={joinClasses(css.time, 'total-duration')}>{totalText}</span>
    </div>
  );
}
