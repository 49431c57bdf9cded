import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

import { getScopeClass } from '../../core/build.ts';
import { useMediaPlace } from '../place/mediaPlace.ts';
import { joinClasses } from '../place/themes.ts';

import css from './AudioTitle.module.css';

export interface AudioTitleProps {
  title?: Content;
  /** Stands before the title, as in "Listen to …". */
  action?: string;
  id?: string;
  /** Seconds; shown until the audio has played. */
  duration?: number;
  hasPlayed?: boolean;
  isPlaying?: boolean;
  /** Whether a title that is too long for its line moves through it while the audio plays. */
  scrollAnimation?: boolean;
  isPinned?: boolean;
}

export function AudioTitle(props: AudioTitleProps) {
  const { title, action, id, duration, hasPlayed, isPlaying, scrollAnimation, isPinned } = props;
  const line = useRef<HTMLDivElement>(null);
  const { page } = useMediaPlace();
  const [isLong, setIsLong] = useState(false);

  const measure = useEffectEvent(() => {
    if (line.current) setIsLong(line.current.scrollWidth > line.current.clientWidth);
  });
  useLayoutEffect(() => {
    measure();
    const listeners = new AbortController();
    page.defaultView?.addEventListener('resize', () => measure(), listeners);
    return () => listeners.abort();
  }, [page, title, isPinned]);

  const isScrolling = isLong && isPlaying && scrollAnimation;
  // Markup may bring a heading of its own.
  const Title = typeof title === 'string' && title.includes('<h') ? 'span' : 'h2';
  return (
    <div className={joinClasses(css.info, 'audio-info', getScopeClass())}>
      <div
        ref={line}
        className={joinClasses(
          css.line,
          isScrolling ? 'audio-scroll-title audio-scroll-title--playing' : 'audio-default-title',
          isLong && 'audio-overflowing-title',
        )}
      >
        <div id={id} className={css.text}>
          {action}
          {action && title && ' to '}
          {title && <Title className={css.title}>{Utilities.textFromContent(title)}</Title>}
        </div>
      </div>
      {!hasPlayed && duration !== undefined && (!Number.isFinite(duration) || Number.isInteger(duration)) && (
        <div className={joinClasses(css.duration, 'audio-info-duration')}>
          {Number.isFinite(duration) ? Utilities.formatTime(duration) : '--'}
        </div>
      )}
    </div>
  );
}
