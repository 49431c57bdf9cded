import { Utilities } from '@velmora/framework/utilities';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { moveMedium } from '../../controls/timeline/moveMedium.ts';
import { MEDIA_VERSION } from '../../core/build.ts';
import { useEventManager } from '../../core/useEventManager.ts';

import css from './LinearProgressBar.module.css';

interface LinearProgressBarHandle {
  /** Seeks, and reports it. */
  updateCurrentTime: (time: number) => void;
}

export interface LinearProgressBarProps {
  media: HTMLMediaElement;
  /** Reported with a seek. */
  title?: string;
  ref?: Ref<LinearProgressBarHandle>;
}

/** A seek past the end leaves these last seconds to be heard. */
const REST = 5;

/** How far a medium has come, as a line between two times. */
export function LinearProgressBar({ media, title, ref }: LinearProgressBarProps) {
  const eventManager = useEventManager();
  const [{ time, length }, setClock] = useState({ time: 0, length: NaN });

  const follow = useEffectEvent(() => {
    const { currentTime, duration } = media;
    if (!Number.isNaN(duration)) setClock({ time: currentTime, length: duration });
  });
  useEffect(() => {
    const listeners = new AbortController();
    media.addEventListener('timeupdate', () => follow(), listeners);
    media.addEventListener('ended', () => setClock((clock) => ({ ...clock, time: 0 })), listeners);
    return () => listeners.abort();
  }, [media]);

  useImperativeHandle(ref, () => ({
    updateCurrentTime: (wanted) => {
      const last = Math.max(media.duration - REST, 0);
      const seek = wanted > media.duration ? last : Math.max(wanted, 0);
      moveMedium(media, seek);
      eventManager.dispatch({
        category: media.tagName,
        action: 'Seek',
        data: { Title: title, seek },
        componentVersion: MEDIA_VERSION,
      });
    },
  }));

  const percent = Math.floor((time / (length || 100)) * 100);
  return (
    <div className={joinClasses(css.bar, 'progress-bar')}>
      <span>{Utilities.formatTime(time)}</span>
      <div
        // Drawn alike by all hosts, which a progress element isn't.
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
        role="progressbar"
        aria-label={title ?? 'Progress Bar'}
        aria-valuenow={percent}
        className={joinClasses(css.track, 'player-progress-container')}
      >
        <div className={css.fill} style={{ width: `${percent}%` }} />
      </div>
      <span>{Utilities.formatTime(length || 0)}</span>
    </div>
  );
}
