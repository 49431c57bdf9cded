import { useState } from 'react';

import { getThemeClasses, joinClasses } from '../../controls/place/themes.ts';
import { useTimer } from '../../controls/useTimer.ts';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import type { PlayerViewProps } from '../container/AudioContainer.tsx';
import { DefaultAudioView } from '../default/DefaultAudioView.tsx';
import { PlaylistItems } from './PlaylistItems.tsx';
import { type AudioPlaylistProps, usePlaylistTree } from './usePlaylistTree.ts';

import css from './DefaultPlaylistTree.module.css';

/** The default player with a button that opens the list below it. */
export function DefaultPlaylistTree(props: PlayerViewProps<AudioPlaylistProps>) {
  const { playlistTitle, title, play, pause, fitToParent, tolskRendering, beta } = props;
  const { items, handleScroll } = usePlaylistTree(props);
  const [isOpen, setIsOpen] = useState(false);
  const later = useTimer();

  const openOrClose = () => {
    setIsOpen(!isOpen);
    later.start(0, isOpen ? play : pause);
  };
  return (
    <div
      className={joinClasses(
        css.wrapper,
        fitToParent && css.wide,
        getThemeClasses('default-audio-playlist', props),
        'default-audio-playlist-wrapper',
        beta && 'beta-version',
        DeviceDetection.isMac() && 'mac',
        tolskRendering && 'tolsk-rendering',
      )}
    >
      <DefaultAudioView
        {...props}
        title={playlistTitle ?? title}
        displayTitle={undefined}
        hasPlaylist
        playlistOpened={isOpen}
        openPlaylistHandler={openOrClose}
      />
      <div className={joinClasses('default-audio-playlist', !isOpen && joinClasses(css.hidden, 'hidden'))}>
        <div className={joinClasses(css.list, 'default-audio-playlist_container')}>
          <div
            ref={items}
            className={joinClasses(css.items, 'default-audio-playlist_items')}
            onScroll={handleScroll}
          >
            <PlaylistItems {...props} look="default" />
          </div>
        </div>
      </div>
    </div>
  );
}
