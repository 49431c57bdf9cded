import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useTimer } from '../../controls/useTimer.ts';
import type { PlayerViewProps } from '../container/AudioContainer.tsx';
import type { AudioPlayerProps } from '../container/audioPlayerProps.ts';
import type { AudioPlace } from '../container/playlistWalk.ts';
import { measureRow, usePlaylistSteps } from './usePlaylistSteps.ts';

export interface AudioPlaylistProps extends AudioPlayerProps {
  /** The look. */
  ui?: 'PELLUM' | 'DEFAULT';
  /** Deepest level that is drawn. */
  depth?: number;
  /** Made current as the list appears. */
  playAudio?: AudioPlace;
  renderAudioInfo?: boolean;
  /** Told that the list was scrolled down from its top. */
  onScrolledPastAudioControls?: (isInView: boolean) => void;
}

const SCROLL_PAUSE = 250;

/** What both looks of a playlist do beside drawing it. */
export function usePlaylistTree(props: PlayerViewProps<AudioPlaylistProps>) {
  const { playAudio, scrollToAudio, isMinimized = false, onAnalyticsDispatchCall } = props;
  const items = useRef<HTMLDivElement>(null);
  const steps = usePlaylistSteps(props, items, ({ audio }) => audio?.id);
  const [isPinned, setIsPinned] = useState(false);
  const scroll = useRef({ top: 0, isFollowed: false });
  const [scrollLater, revealLater] = [useTimer(), useTimer()];
  const [isScrolledByHost] = useState(Boolean(scrollToAudio?.audioId));

  const begin = useEffectEvent(() => {
    if (playAudio?.id) props.selectAudioByID(playAudio);
    else if (!props.hasPlayed && !props.isPlaying && !props.url) props.selectFirstAudio();
  });
  const hasList = Boolean(props.playlistData.list?.length);
  useEffect(() => {
    if (hasList) begin();
  }, [hasList]);

  const wanted = isScrolledByHost && scrollToAudio?.updateScroll ? scrollToAudio.audioId : undefined;
  const showWanted = useEffectEvent((audioId: string) => {
    props.expandParentNodeByAudioId(audioId);
    revealLater.start(0, () => items.current?.scrollBy(0, measureRow(items.current, audioId)));
  });
  useEffect(() => {
    if (wanted) showWanted(wanted);
  }, [wanted]);

  const wasMinimized = useRef(isMinimized);
  const reportSize = useEffectEvent(() => {
    if (isMinimized) {
      onAnalyticsDispatchCall('Collapse Playlist', { event_label: 'Collapse Mode: Partial' });
    } else {
      onAnalyticsDispatchCall('Open Playlist');
    }
  });
  useEffect(() => {
    if (wasMinimized.current !== isMinimized) reportSize();
    wasMinimized.current = isMinimized;
  }, [isMinimized]);

  const follow = () => {
    scroll.current.isFollowed = false;
    if (!items.current) return;
    const { scrollTop, clientHeight, scrollHeight } = items.current;
    // Pinned controls are lower, which alone moves the end of a list.
    if (isPinned && scrollTop + clientHeight >= scrollHeight) return;
    const isUp = scrollTop < scroll.current.top;
    scroll.current.top = scrollTop;
    if (isUp) {
      setIsPinned(false);
    } else if (scrollTop > 0 && !isPinned) {
      setIsPinned(true);
      props.onScrolledPastAudioControls?.(false);
    }
  };
  const handleScroll = () => {
    if (scroll.current.isFollowed) return;
    scroll.current.isFollowed = true;
    scrollLater.start(SCROLL_PAUSE, follow);
  };
  return { ...steps, items, isPinned, handleScroll };
}
