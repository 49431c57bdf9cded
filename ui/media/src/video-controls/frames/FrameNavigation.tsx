import { SkipBack, SkipForward } from 'lucide-react';
import { type KeyboardEvent, type MouseEvent, useEffect, useEffectEvent, useRef, useState } from 'react';

import { FilmButton } from '../../controls/film/FilmButton.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { VideoViewProps } from '../../video/core/videoViewProps.ts';
import { useText } from '../../video/texts/index.ts';
import { FirstFrameGlyph } from './FirstFrameGlyph.tsx';
import { createFrameGrid, moveTime, writeSeconds } from './frameGrid.ts';

import css from '../navigation.module.css';

export interface FrameNavigationProps {
  view: VideoViewProps;
  hide?: boolean;
  isKeyPressed?: boolean;
}

/** A longer way between two reports of the time was a leap, which may have ended between two frames. */
const LEAP = 9;
const MILLISECOND = 0.001;
const STEPS: Record<string, 1 | -1 | undefined> = { ArrowUp: 1, ArrowRight: 1, ArrowDown: -1, ArrowLeft: -1 };

/** Leads through a film frame by frame, and keeps it at whole frames while it is paused. */
export function FrameNavigation({ view, hide, isKeyPressed }: FrameNavigationProps) {
  const { player, video, skin, frameRate, isSafari, isFireFox, getCurrentTime } = view;
  const { jumpToFrame, pauseAndJumpToFrameForFrameNavigation: pauseAndJump } = view;
  const text = useMediaText();
  const say = useText();
  const [grid] = useState(() => createFrameGrid(frameRate, isSafari));
  /** What the fields show, or what is being typed there. */
  const [frame, setFrame] = useState('');
  const [time, setTime] = useState('');
  /** One step each way at a time: a held key asks for more than the film can show. */
  const stepping = useRef({ next: false, previous: false });
  const lastTime = useRef(0);
  const heldKey = useRef('');

  // A clip ends within its film.
  const end = (view.startTime ?? 0) + view.duration;
  const readMoment = () => ({ time: player?.currentTime() ?? Number.NaN, end });
  const refresh = () => {
    const current = grid?.findFrame(readMoment());
    setFrame(current ? String(current - 1) : '');
    setTime(writeSeconds(getCurrentTime()));
  };
  const release = () => {
    stepping.current = { next: false, previous: false };
  };

  const snap = useEffectEvent((way: 'findNext' | 'findPrevious') => {
    if (grid) jumpToFrame(grid[way](readMoment()), refresh, true);
  });
  const followTime = useEffectEvent(() => {
    const now = getCurrentTime();
    const way = now - lastTime.current;
    lastTime.current = now;
    if (Math.abs(way) > LEAP) snap(way > 0 ? 'findNext' : 'findPrevious');
    else refresh();
    if (isSafari) release();
  });
  const estimateStart = useEffectEvent(() => {
    grid?.alignToEnd(end);
    refresh();
  });
  const showTime = useEffectEvent(refresh);
  useEffect(() => {
    if (!player) return undefined;
    const hasFrameEvents = video !== null && 'requestVideoFrameCallback' in video;
    const listeners: Record<string, () => void> = {
      timeupdate: () => followTime(),
      pause: () => snap('findNext'),
      ended: () => showTime(),
      ...(isFireFox && !hasFrameEvents && { loadeddata: () => estimateStart() }),
    };
    for (const [type, listener] of Object.entries(listeners)) player.on(type, listener);
    const request = video?.requestVideoFrameCallback?.((_now, facts) => {
      grid?.alignTo(facts.mediaTime);
      showTime();
    });
    return () => {
      for (const [type, listener] of Object.entries(listeners)) player.off(type, listener);
      if (request !== undefined) video?.cancelVideoFrameCallback(request);
    };
  }, [player, video, grid, isFireFox]);

  if (!grid) return null;

  const step = (way: 'next' | 'previous') => {
    if (stepping.current[way]) return;
    stepping.current[way] = true;
    pauseAndJump(grid[way === 'next' ? 'findNext' : 'findPrevious'](readMoment()), () => {
      refresh();
      if (!isSafari) stepping.current[way] = false;
    });
  };
  /** A held key goes on, step by step. */
  const holdable = (way: 'next' | 'previous') => ({
    onKeyDown({ key, repeat }: KeyboardEvent) {
      heldKey.current = repeat ? key : '';
      if (repeat && (key === 'Enter' || key === ' ')) step(way);
    },
    onClick({ detail }: MouseEvent) {
      // Space clicks when it is let go.
      const isEnd = detail === 0 && heldKey.current === ' ';
      heldKey.current = '';
      if (!isEnd) step(way);
    },
  });
  /** Enter leads to what was typed, the arrows on from there; all else is typed. */
  const takeKeys = (event: KeyboardEvent, go: () => void, move: (way: 1 | -1) => void) => {
    const way = event.shiftKey ? undefined : STEPS[event.key];
    if (event.key !== 'Enter' && !way) return;
    event.preventDefault();
    event.stopPropagation();
    if (way) move(way);
    else go();
  };
  const goToFrame = () => {
    const typed = Number.parseInt(frame.trim() || '0', 10);
    jumpToFrame(Number.isNaN(typed) ? getCurrentTime() : grid.findTime(typed + 1), refresh);
  };
  const goToTime = (by: number) => {
    const target = moveTime(time, by);
    if (target !== undefined) pauseAndJump(target, refresh);
  };

  const isSkin1 = skin === 'skin1';
  const button = { size: 32, skin, isKeyPressed };
  return (
    <div className={joinClasses(css.steps, 'frame-nav-control', hide && 'hidden')}>
      {(!isSkin1 || view.isControllerIconApplicable('SeekFirstFrame')) && (
        <FilmButton
          {...button}
          label={text('GoToFirstFrame')}
          className="skip-to-first"
          onClick={() => pauseAndJump(grid.findTime(1), refresh)}
        >
          <FirstFrameGlyph hasBar={!isSkin1} />
        </FilmButton>
      )}
      <FilmButton
        {...button}
        label={text(isSkin1 ? 'PrevFrame' : 'SkipToPrevFrame')}
        {...holdable('previous')}
      >
        <SkipBack aria-hidden size={18} fill="currentColor" />
      </FilmButton>
      <input
        type="number"
        className={`${css.field} go-to-frame-input`}
        aria-label={say('frameNumber')}
        min={0}
        max={grid.countFrames(end) || undefined}
        value={frame}
        onChange={({ target }) => setFrame(target.value)}
        onKeyDown={(event) =>
          takeKeys(event, goToFrame, (way) =>
            pauseAndJump(grid[way > 0 ? 'findNext' : 'findPrevious'](readMoment()), refresh),
          )
        }
      />
      {view.debugModeApplicable && (
        <input
          type="number"
          className={`${css.field} ${css.seconds} go-to-frame-input`}
          aria-label={say('frameTime')}
          step="any"
          value={time}
          onChange={({ target }) => setTime(target.value)}
          onKeyDown={(event) =>
            takeKeys(
              event,
              () => goToTime(0),
              (way) => goToTime(way * MILLISECOND),
            )
          }
        />
      )}
      <FilmButton {...button} label={text(isSkin1 ? 'NextFrame' : 'SkipToNextFrame')} {...holdable('next')}>
        <SkipForward aria-hidden size={18} fill="currentColor" />
      </FilmButton>
    </div>
  );
}
