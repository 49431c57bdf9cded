import type { ReactNode } from 'react';

import type { AudioPlayback } from './audioPlayback.ts';
import type { DrawTranscript } from './AudioTranscript.tsx';
import type { PlaybackState } from './playbackState.ts';

/** What the views of a player can do, under the names that they and hosts' own views use. */
export type AudioActions = ReturnType<typeof createActions> &
  Pick<
    PlaybackState,
    | 'currentCaption'
    | 'captionLanguage'
    | 'captionOptions'
    | 'transcriptOptions'
    | 'selectedTranscript'
    | 'showTranscript'
    | 'isMiniPlayer'
    | 'isFullMiniPlayer'
  > & {
    /** Draws the chosen transcript, if any, in the view's own panel. */
    renderTranscript: (draw: DrawTranscript) => ReactNode;
  };

export function createActions(playback: AudioPlayback) {
  const { playlist } = playback;
  return {
    togglePlay: playback.togglePlay,
    play: playback.play,
    pause: playback.pause,
    onEnd: playback.onEnd,
    handlePlaybackRate: playback.handlePlaybackRate,
    handleRepeatAudio: playback.handleRepeatAudio,
    clearJustInitatedFlag: playback.clearJustInitatedFlag,
    onAnalyticsDispatchCall: playback.onAnalyticsDispatchCall,

    updateCurrentTimeInMediaElement: playback.seek,
    updateCurrentTimeInMediaElementFromProgressBar: playback.seek,
    updateCurrentTimeInMediaElementFromMarkupAndPlay: playback.seekAndPlay,
    updateCurrentTimeInMediaElementFromFWD: playback.skipForward,
    updateCurrentTimeInMediaElementFromRWD: playback.skipBack,

    onCaptionLanguageChange: playback.handleCaptionLanguageChange,
    handleTranscript: playback.handleTranscript,
    openTranscript: playback.openTranscript,
    handleAudioToggle: playback.handleAudioToggle,
    scrollTranscript: playback.scrollTranscript,

    toggleMiniPlayer: playback.toggleMiniPlayer,
    handleFullMinimizePlayer: playback.handleFullMinimizePlayer,

    setNewUrl: playback.setNewUrl,
    getAudioUrl: playlist.getAudioUrl,
    handlePlaylistLeafNodeSelect: playlist.handleLeafNodeSelect,
    handlePlaylistParentNodeSelect: playlist.handleParentNodeSelect,
    playNextAudio: playlist.playNextAudio,
    playPreviousAudio: playlist.playPreviousAudio,
    selectAudioByID: playlist.selectAudioByID,
    selectFirstAudio: playlist.selectFirstAudio,
    expandParentNodeByAudioId: playlist.expandParentNodeByAudioId,
    getNextPlaylistItemNode: playlist.getNextPlaylistItemNode,
    getPrevPlaylistItemNode: playlist.getPrevPlaylistItemNode,
  };
}
