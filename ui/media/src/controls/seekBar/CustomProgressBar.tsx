import { Utilities } from '@velmora/framework/utilities';
import type { CSSProperties } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { joinClasses } from '../place/themes.ts';
import { BarMarks } from './BarMarks.tsx';
import { isWideBar, toShare } from './markPlaces.ts';
import type { BarMarker, SeekBarView } from './ProgressBarController.tsx';
import { type SeekBarLook, seekBarLooks } from './seekBarLooks.table.ts';

import css from './CustomProgressBar.module.css';

/**
 * Draws what the controller tells, in the look of its player. The controller finds the pieces by their class names and
 * fills them by itself.
 */
export function CustomProgressBar<Marker extends BarMarker>(bar: SeekBarView<Marker>) {
  const { interactive, miniPlayer, skin = 'skin0', sections } = bar;
  const look = seekBarLooks[skin];
  const hasSections = look.hasSections && sections !== false && isWideBar(bar);
  const isOff = look.canBeDisabled && bar.disableSeeking;
  const slider = useSliderTexts(bar);
  return (
    <div
      ref={bar.getProgressRef}
      {...(interactive && {
        // It holds more than a range could.
        role: 'slider',
        tabIndex: isOff ? -1 : 0,
        ...slider,
        onKeyDown: bar.handleKeyDown,
      })}
      className={joinClasses(
        css.bar,
        css[skin],
        'custom-progress-bar',
        !interactive && 'static-bar',
        miniPlayer && 'mini-player',
        hasSections && 'with-sections',
      )}
      style={isOff ? { pointerEvents: 'none' } : undefined}
      onFocus={bar.handleTimeLineFromKeyFocus}
      onBlur={bar.handleTimeLineFromBlur}
    >
      {bar.pointedTimeInState !== false && look.showsHover(bar) && <PointedMoment bar={bar} look={look} />}
      <div className="actual-duration" />
      <div className="actual-buffered" />
      <div ref={bar.getCurrentDurationElementRef} className="current-duration">
        <div
          ref={bar.getThumbRef}
          className="thumb"
          // Where the bar is off, the keys still find the moment that it shows.
          // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
          tabIndex={interactive && look.hasThumbStop ? 0 : undefined}
        />
      </div>
      <BarMarks bar={bar} look={look} hasSections={hasSections} />
    </div>
  );
}

/** The time now and in all, in words. */
function useSliderTexts({ currentTime, duration }: Pick<SeekBarView, 'currentTime' | 'duration'>) {
  const text = useMediaText();
  const speak = (seconds: number) => Utilities.secondsTo24ForAlly(seconds || 0).trim();
  const parts = [
    text('Seekbar'),
    text('CurrentDuration'),
    speak(currentTime),
    text('TotalDuration'),
    speak(duration),
  ];
  return {
    'aria-label': parts.join('\n'),
    'aria-valuetext': parts.join(' '),
    'aria-valuemin': 0,
    'aria-valuemax': Math.round(duration || 0),
    'aria-valuenow': Math.round(currentTime || 0),
  };
}

interface PointedMomentProps {
  bar: Omit<SeekBarView, 'onMarkerClick'>;
  look: SeekBarLook;
}

/** The moment under the pointer: its picture, its mark and its time. */
function PointedMoment({ bar, look }: PointedMomentProps) {
  const { duration, thumbnail, markerLabel } = bar;
  const pointed = Number(bar.pointedTimeInState);
  const time = pointed >= 0 && pointed <= duration ? pointed : 0;
  const { isFramed, ...size } = look.thumbnail;
  return (
    <div
      aria-hidden
      className={joinClasses(
        css.moment,
        (thumbnail || markerLabel) && css.wide,
        'timeline',
        markerLabel && 'timeline-with-marker',
        bar.isMobile && 'isMobile',
        bar.fullScreenMode && 'fullScreenMode',
      )}
      style={{ '--place': toShare(time, duration || 1) } as CSSProperties}
    >
      {thumbnail && <img src={thumbnail} alt="" {...size} className={isFramed ? css.framed : css.bordered} />}
      {markerLabel && <div className="marker-label">{markerLabel}</div>}
      <div className="pointed-time">{Utilities.formatTime(time, true)}</div>
      {!thumbnail && <span className="pointer" />}
    </div>
  );
}
