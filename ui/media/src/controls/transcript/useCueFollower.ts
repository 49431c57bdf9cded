import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';

import { moveMedium } from '../timeline/moveMedium.ts';
import { findCurrentCue, type TranscriptCue } from './cue.ts';

/** Where the button stands that brings the playing cue back; nowhere while that is in view. */
export type ReturnPlace = 'top' | 'bottom' | undefined;

/** In milliseconds. */
const SETTLING = 150;

interface CueFollowerOptions {
  cues: readonly TranscriptCue[];
  media: HTMLMediaElement;
  /** Marks the row of the playing cue. */
  currentClass: string;
  /** Told that the list has been scrolled, by whomever. */
  onScroll?: () => void;
}

/**
 * Keeps the playing cue marked and, unless the listener has scrolled away, in view. Times come several times
 * a second, so the mark moves between rows that are there: nothing is drawn again.
 */
export function useCueFollower({ cues, media, currentClass, onScroll }: CueFollowerOptions) {
  const starts = useMemo(() => cues.map(({ start }) => start), [cues]);
  /** The scrolling box. */
  const box = useRef<HTMLDivElement>(null);
  /** The element whose children are the rows, by position. */
  const rows = useRef<HTMLDivElement>(null);
  const current = useRef(0);
  const isAway = useRef(false);
  /** The row that the list was led to last, and until when its scrolling comes from that. */
  const led = useRef({ index: 0, until: 0 });
  /** A cue counts as playing only past its start, where a click on it leads. */
  const picked = useRef<{ index: number; time: number }>(undefined);
  const [returnPlace, setReturnPlace] = useState<ReturnPlace>();

  const findRow = (index: number) => rows.current?.children[index] as HTMLElement | undefined;

  /** Whether the keys are on a row that the listener hasn't picked: it must not leave the view. */
  const isReadByKeys = () => {
    const row = rows.current?.ownerDocument.activeElement;
    if (row?.parentElement !== rows.current || !row?.matches(':focus-visible')) return false;
    return row !== findRow(picked.current?.index ?? -1);
  };

  /** With `isElsewhere` the list stays there, though another cue is playing. */
  const scrollTo = (index: number, isElsewhere = false) => {
    const row = findRow(index);
    isAway.current = isElsewhere;
    const view = box.current;
    if (!row || !view) return;
    const before = view.scrollTop;
    view.scrollTop += topOf(row) - topOf(view);
    if (view.scrollTop !== before) led.current = { index, until: performance.now() + SETTLING };
  };

  /** Playback may find the list scrolled away, but only the listener scrolls it so. */
  const placeReturn = (index: number, isFromPlayback: boolean) => {
    const row = findRow(index)?.getBoundingClientRect();
    const view = box.current?.getBoundingClientRect();
    if (!row || !view) return;
    const place = row.top > view.bottom ? 'bottom' : row.bottom < view.top ? 'top' : undefined;
    setReturnPlace(place);
    if (!place) isAway.current = false;
    else if (!isFromPlayback) isAway.current = true;
  };

  /** Rows are measured when they come into view, and may push away the one that was meant. */
  const settleScroll = (): boolean => {
    const { index, until } = led.current;
    if (performance.now() > until || isReadByKeys()) return false;
    requestAnimationFrame(() => {
      const row = findRow(index);
      // By now the keys may be on another one.
      if (row && box.current && !isReadByKeys() && Math.abs(topOf(row) - topOf(box.current)) >= 1) {
        scrollTo(index, isAway.current);
      }
      placeReturn(current.current, true);
    });
    return true;
  };

  const mark = (index: number) => {
    const row = findRow(index);
    if (!row) return;
    const before = findRow(current.current);
    before?.classList.remove(currentClass);
    before?.removeAttribute('aria-current');
    row.classList.add(currentClass);
    row.setAttribute('aria-current', 'true');
    current.current = index;
  };

  const findPlaying = () => {
    const time = media.currentTime;
    const pick = picked.current;
    return pick && Math.abs(pick.time - time) < 0.001 ? pick.index : findCurrentCue(starts, time);
  };

  const follow = useEffectEvent(() => {
    if (Number.isNaN(media.duration) || starts.length === 0) return;
    const index = findPlaying();
    const isHeld = isReadByKeys() || (box.current && holdsSelection(box.current));
    if (!isAway.current && !isHeld) scrollTo(index);
    mark(index);
    placeReturn(index, true);
  });
  const noticeScroll = useEffectEvent(() => {
    if (settleScroll()) return;
    isAway.current = true;
    if (media.paused) placeReturn(current.current, false);
    onScroll?.();
  });
  useEffect(() => {
    follow();
    const listeners = new AbortController();
    const { signal } = listeners;
    media.addEventListener('timeupdate', () => follow(), { signal });
    box.current?.addEventListener('scroll', () => noticeScroll(), { signal, passive: true });
    return () => listeners.abort();
  }, [media, cues]);

  return {
    box,
    rows,
    returnPlace,
    scrollTo,
    /** Back to the playing cue; the button goes with the next time. */
    showCurrent: () => {
      const index = findPlaying();
      scrollTo(index);
      mark(index);
    },
    pick: (index: number, time: number) => {
      isAway.current = false;
      picked.current = { index, time };
      moveMedium(media, time);
    },
  };
}

/** Whether words of the list are selected, or are just being selected. */
export function holdsSelection(list: Element): boolean {
  const selection = list.ownerDocument.getSelection();
  return selection?.type === 'Range' && list.contains(selection.anchorNode);
}

function topOf(element: Element): number {
  return element.getBoundingClientRect().top;
}
