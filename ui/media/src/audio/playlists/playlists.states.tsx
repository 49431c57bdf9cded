import type { ComponentStates } from '@velmora/framework/components';

import { makePlaylist } from '../../samples/playlist.ts';
import type { AudioPlayback } from '../container/audioPlayback.ts';
import { AudioPlaylist } from './AudioPlaylist.tsx';
import { AudioPlaylistDrawer } from './AudioPlaylistDrawer.tsx';
import type { AudioPlaylistProps } from './usePlaylistTree.ts';

const playAudio = { id: 'audio-pluck', offset: 12 };

const showList = (properties: Partial<AudioPlaylistProps> = {}, isPlaying = false) =>
  function List() {
    const standAt = (playback: AudioPlayback) => playback.setState({ isPlaying, hasPlayed: isPlaying });
    return (
      <div style={{ height: 420, width: 400 }}>
        <AudioPlaylist data={makePlaylist()} playAudio={playAudio} getRef={standAt} {...properties} />
      </div>
    );
  };

const showDrawer = (properties: Partial<AudioPlaylistProps> = {}) =>
  function Drawer() {
    return (
      <div style={{ height: 420 }}>
        <AudioPlaylistDrawer data={makePlaylist()} playAudio={playAudio} {...properties} />
      </div>
    );
  };

export const componentStates: ComponentStates[] = [
  {
    component: 'AudioPlaylist',
    states: {
      'before the first play': showList(),
      playing: showList({}, true),
      minimised: showList({ isMinimized: true }),
      'on a dark page': showList({ theme: 'dark' }, true),
      'in sepia': showList({ theme: 'sepia' }, true),
      'in the default look': showList({ ui: 'DEFAULT', playAudio: undefined }, true),
    },
  },
  {
    component: 'AudioPlaylistDrawer',
    states: { expanded: showDrawer(), 'on a dark page': showDrawer({ theme: 'dark' }) },
  },
];
