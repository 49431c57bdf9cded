import type { PlayerViewProps } from '../container/AudioContainer.tsx';
import { AUDIO_BOOK_EVENT, createAudioPlayer } from '../createAudioPlayer.tsx';
import { DefaultPlaylistTree } from './DefaultPlaylistTree.tsx';
import { PellumPlaylistTree } from './PellumPlaylistTree.tsx';
import type { AudioPlaylistProps } from './usePlaylistTree.ts';

/** Plays an audio book, or any nested list of recordings. */
export const AudioPlaylist = createAudioPlayer<AudioPlaylistProps>({
  View: PlaylistTree,
  defaults: { analyticsEventData: AUDIO_BOOK_EVENT },
});

function PlaylistTree(props: PlayerViewProps<AudioPlaylistProps>) {
  return props.ui === 'DEFAULT' ? <DefaultPlaylistTree {...props} /> : <PellumPlaylistTree {...props} />;
}
