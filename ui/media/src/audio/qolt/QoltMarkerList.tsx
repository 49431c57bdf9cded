import { glide } from '@velmora/framework/theme';
import { Utilities } from '@velmora/framework/utilities';
import { type KeyboardEvent, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import type { ChapterSection } from '../../core/markup/interactiveMarkup.ts';
import { findMarker, readSectionTime } from './markers.ts';

import css from './QoltMarkerList.module.css';

/** Longer names get a line of their own. */
const LONG_NAME = 19;

interface QoltMarkerListProps {
  sections: readonly ChapterSection[];
  media: HTMLMediaElement;
  enableAutoScroll: boolean;
  /** Before the first play or seek nothing is selected. */
  justInitated: boolean;
  pendingCurrentTimeUpdate: boolean;
  currentTimeToBeUpdated: number;
  onPick: (time: number) => void;
  className: string;
  isMobile: boolean;
  /** Keys on the last marker. */
  handleSetFocus: (event: KeyboardEvent) => void;
  onKeyDownCapture: (event: KeyboardEvent) => void;
}

/** The sections of an audio, of which the playing one is marked and kept in view. */
export function QoltMarkerList(props: QoltMarkerListProps) {
  const { sections, media, enableAutoScroll, justInitated, onPick, isMobile } = props;
  const times = useMemo(() => sections.map(readSectionTime), [sections]);
  const list = useRef<HTMLUListElement>(null);
  const [time, setTime] = useState(() => (justInitated ? -1 : Math.floor(media.currentTime)));
  // A seek that waits is shown as if it were done.
  const selected = findMarker(times, props.pendingCurrentTimeUpdate ? props.currentTimeToBeUpdated : time);

  const follow = useEffectEvent(() => {
    if (!justInitated) setTime(Math.floor(media.currentTime));
  });
  useEffect(() => {
    const update = () => follow();
    media.addEventListener('timeupdate', update);
    return () => media.removeEventListener('timeupdate', update);
  }, [media]);

  useEffect(() => {
    const marker = list.current?.children[selected];
    if (!enableAutoScroll || !marker || !list.current) return;
    const distance = marker.getBoundingClientRect().top - list.current.getBoundingClientRect().top;
    list.current.scrollTo({ top: distance + list.current.scrollTop, behavior: glide() });
  }, [selected, enableAutoScroll]);

  return (
    <section
      aria-label="interactive transcript"
      className={joinClasses(props.className, 'qolt-audio-markup-list-container qolt-audio-markup-list')}
      onKeyDownCapture={props.onKeyDownCapture}
    >
      <ul ref={list} className={css.list}>
        {sections.map(({ name = '' }, index) => {
          const start = Utilities.formatTime(times[index]!);
          const plainName = Utilities.stripHtml(name);
          return (
            <li key={index} className={css.item}>
              <button
                type="button"
                aria-label={`timestamp ${start} ${plainName}`}
                aria-pressed={index === selected}
                className={joinClasses(
                  css.marker,
                  'audio-list audio-marker-button',
                  index === selected && 'selected',
                  plainName.length > LONG_NAME && 'long-description',
                  isMobile && 'mobile-view',
                )}
                onClick={() => onPick(times[index]!)}
                onKeyDown={index === sections.length - 1 ? props.handleSetFocus : undefined}
              >
                <span className={joinClasses(css.time, 'audio-duration')}>{start}</span>{' '}
                <span className={joinClasses('audio-description', isMobile && 'mobile-view')}>
                  {Utilities.textFromContent(name)}
                </span>
              </button>
            </li>
          );
        })}
      </ul>
    </section>
  );
}
