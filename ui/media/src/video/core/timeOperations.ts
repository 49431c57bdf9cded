import { Utilities } from '@velmora/framework/utilities';

import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';
import type { Film } from './film.ts';
import type { FilmTime, TimeOperations } from './videoOperations.ts';

const SKIP = MediaConstants.VIDEO_SKIP_DURATION;
/** A leap to the very end would end the film. */
const BEFORE_END = 0.03;

/** Seconds of a time that the markup may have written. */
export function readTime(time: FilmTime): number {
  if (typeof time === 'number') return time;
  return time.includes(':') ? Utilities.convert24ToSeconds(time) : Number.parseFloat(time);
}

/** `lookAt` is told where the viewer points on the seek bar. */
export function createTimeOperations(film: Film, lookAt: (seconds: number) => void): TimeOperations {
  const jumpTo = (time: FilmTime, isQuiet?: boolean) => {
    film.operations.seekReceiver(readTime(time));
    film.seek(readTime(time), isQuiet);
    film.invokeEventCallback('seek');
  };

  /** What lies on the way may end the leap, as a question does. */
  const skip = (target: number, direction: 'Forward' | 'Backward') => {
    const from = film.getCurrentTime();
    film.operations.dispatchEvent(`Scrub ${direction} in Video from Content`, { event_value: target });
    if (film.timestampHandler.executeTimestampListenerBetweenRange(from, target)) return;
    jumpTo(target);
    const words = direction === 'Forward' ? 'Forward 10 seconds' : 'Rewind 10 seconds';
    const spoken = Utilities.secondsTo24ForAlly(film.getCurrentTime()).trim();
    film.setState({ rewindForwordState: `${words} button pressed current Time ${spoken}` });
  };

  return {
    getCurrentTime: film.getCurrentTime,
    getDuration: film.getDuration,
    jumpTo,
    jumpToAndPlay(time) {
      film.setState({ showSelections: false });
      jumpTo(time);
      film.play();
    },
    jumpToAndPause(time) {
      film.pause();
      jumpTo(time, true);
    },
    playForward() {
      const target = findForwardTarget(film.getCurrentTime(), film.state);
      if (target !== null) skip(target, 'Forward');
    },
    playRewind() {
      const start = film.state.startTime ?? 0;
      const now = film.getCurrentTime();
      if (now > start) skip(Math.max(round(now - SKIP), start), 'Backward');
    },
    ...createFrameOperations(film),
    handleTimeUpdate() {
      film.setState({ currentTimeForControlBar: Math.floor(film.getCurrentTime()) });
    },
    handleEnd: film.end,
    handlePointedTimeChange(seconds) {
      if (seconds !== false) lookAt(seconds);
      const { sections } = film.state;
      const section =
        seconds === false ? undefined : (sections || []).findLast(({ time }) => time <= seconds);
      const highlightSectionMarker = section?.sectionIndex ?? null;
      if (highlightSectionMarker === film.state.highlightSectionMarker) return;
      film.setState({ highlightSectionMarker });
    },
    onClickingInProgressbar() {
      film.setState({ showSettings: false, showSpeed: false, showSelections: false });
    },
    onMarkerClick({ time }) {
      const now = film.getCurrentTime();
      if (!film.timestampHandler.executeTimestampListenerBetweenRange(now, time)) jumpTo(time);
    },
  };
}

interface Range {
  startTime?: number;
  endTime?: number;
  duration: number;
}

/** Ten seconds on, or the end; nothing at the end. Of a clip, `duration` is its own length. */
export function findForwardTarget(now: number, { startTime, endTime, duration }: Range): number | null {
  const target = round(now + SKIP);
  if (endTime && target >= endTime) return now < endTime ? endTime : null;
  const end = (startTime ?? 0) + duration;
  if (now >= end) return null;
  return duration > 0 && target > end ? Math.max(end - BEFORE_END, now) : target;
}

function round(seconds: number): number {
  return Math.round(seconds * 10) / 10;
}

/** Steps from frame to frame. */
function createFrameOperations(film: Film) {
  /** While a move that a person asked for is under way, those that follow from it are left out. */
  let isAsked = false;

  const moveTo = (seconds: number, onDone: () => void) => {
    const { video } = film.element ?? {};
    if (!video || video.readyState === 0 || !Number.isFinite(seconds)) {
      onDone();
      return;
    }
    video.addEventListener('seeked', onDone, { once: true });
    film.seek(seconds, true);
    film.invokeEventCallback('seek');
  };
  const jumpToFrame = (seconds: number, onDone?: () => void, auto?: boolean) => {
    // At its end the film stays there, or begins anew.
    const isOver = film.state.isCompleted || film.engine?.ended;
    if (auto && (isAsked || isOver)) {
      onDone?.();
      return;
    }
    if (auto) {
      moveTo(seconds, () => onDone?.());
      return;
    }
    isAsked = true;
    moveTo(seconds, () => {
      onDone?.();
      // The film tells its new time, and that it has paused, about now.
      setTimeout(() => (isAsked = false));
    });
  };
  return {
    jumpToFrame,
    pauseAndJumpToFrameForFrameNavigation(seconds: number, onDone?: () => void) {
      isAsked = true;
      film.pause();
      film.setState({ frameNavigationInProgress: true });
      jumpToFrame(seconds, onDone);
    },
  };
}
