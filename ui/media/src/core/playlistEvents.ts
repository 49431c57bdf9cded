/** Topics of the audio playlist on the event bus. */
export const PlaylistEvents = {
  PlayPause: 'PLAYLIST-PLAYPAUSE',
  PlayPauseUpdate: 'PLAYLIST-PLAYPAUSE-UPDATE',
  End: 'PLAYLIST-PLAYPEND',
  Close: 'PLAYLIST-PLAYERCLOSE',
  Open: 'PLAYLIST-PLAYEROPEN',
  UpdateTime: 'PLAYLIST-UPDATETIME',
} as const;
