import { eventBus } from '@velmora/framework/bus';
import type { Content, ContentItem } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { PlaylistPlayback } from './playlistPlayback.ts';
import { RipplePulseIcon } from './RipplePulseIcon.tsx';

import css from './AudioButton.module.css';

export interface AudioButtonProps {
  id: string | number;
  /** Id of the chapter, whose row also plays while one of its items does. */
  nodeId?: string;
  src: string | string[];
  title?: Content;
  displayTitle?: ContentItem[];
  /** Milliseconds. */
  duration?: number;
  isPlaying?: boolean;
  /** Seconds. */
  startTime?: number;
  beta?: boolean;
}

/** A row of a list of recordings. It asks the playlist player to play, and follows what that tells. */
export function AudioButton(props: AudioButtonProps) {
  const { id, nodeId, src, title, displayTitle, duration, beta = false } = props;
  const [missed] = useState(() => PlaylistPlayback.current?.recall(id, nodeId));
  const [isPlaying, setIsPlaying] = useState(props.isPlaying ?? missed?.isPlaying ?? false);
  const startTime = useRef(props.startTime ?? missed?.startTime ?? 0);
  /** Whether the player's latest report was about this row. */
  const isMeant = useRef(false);

  const hearStatus = useEffectEvent((status: BusTopics['PLAYLIST-PLAYPAUSE-UPDATE'][0]) => {
    isMeant.current = status.id === id || (nodeId !== undefined && status.parentId === nodeId);
    if (isMeant.current) setIsPlaying(status.isPlaying);
    else if (status.isPlaying) setIsPlaying(false);
  });
  const hearEnd = useEffectEvent((item: BusTopics['PLAYLIST-PLAYPEND'][0]) => {
    if (item.id !== id || isMeant.current) return;
    setIsPlaying(false);
    startTime.current = 0;
  });
  const hearTime = useEffectEvent((seconds: number, itemId: unknown) => {
    if (itemId === id) startTime.current = seconds;
  });
  useEffect(() => {
    const subscriptions = [
      eventBus.on('PLAYLIST-PLAYPAUSE-UPDATE', (status) => hearStatus(status)),
      eventBus.on('PLAYLIST-PLAYPEND', (item) => hearEnd(item)),
      eventBus.on('PLAYLIST-UPDATETIME', (seconds, itemId) => hearTime(seconds, itemId)),
    ];
    return () => subscriptions.forEach((cancel) => cancel());
  }, []);

  const toggle = () => {
    setIsPlaying(!isPlaying);
    eventBus.publish('PLAYLIST-PLAYPAUSE', {
      id,
      title: title as string,
      displayTitle,
      src,
      duration,
      startTime: startTime.current,
      isPlaying: !isPlaying,
    });
  };
  return (
    <button type="button" aria-pressed={isPlaying} className={css.row} onClick={toggle}>
      {isPlaying && <RipplePulseIcon color={beta ? '#7c3aa3' : undefined} />}
      <span className={joinClasses(css.text, isPlaying && 'active', beta && 'beta-playlist-item')}>
        <span>{Utilities.textFromContent(title)}</span>
        {duration !== undefined && (
          <span className={css.duration}>
            {Utilities.formatTime(Utilities.formatMillisecondsToSeconds(duration))}
          </span>
        )}
      </span>
    </button>
  );
}
