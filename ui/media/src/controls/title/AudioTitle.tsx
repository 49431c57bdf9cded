import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { useRef } from 'react';

import { getScopeClass } from '../../core/build.ts';
import { joinClasses } from '../place/themes.ts';
import { useIsCutOff } from './useIsCutOff.ts';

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
  const isLong = useIsCutOff(
    line,
    `${isPinned} ${typeof title === 'string' ? title : JSON.stringify(title)}`,
  );
  const isScrolling = isLong && isPlaying && scrollAnimation;
  // Markup may bring a heading of its own.
  const Title = typeof title === 'string' && title.includes('<h') ? 'span' : 'h2';
  return (
    <div className={joinClasses(css.info, 'audio-info', getScopeClass())}>
      <div
        ref={line}
        // A title may be in another language than the page.
        dir="auto"
        title={isLong && typeof title === 'string' ? Utilities.stripHtml(title) : undefined}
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
