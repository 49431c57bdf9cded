/** What the library offers, by the name that hosts ask for. Each entry loads when it is wanted. */
export const mediaComponents = {
  AudioPlayer: async () => (await import('./audio/default/AudioPlayer.tsx')).AudioPlayer,
  AudioPlayerComponent: async () => (await import('./audio/AudioPlayerComponent.tsx')).AudioPlayerComponent,
  PlayPauseButton: async () => (await import('./controls/buttons/PlayPauseButton.tsx')).PlayPauseButton,
  PlaylistEvents: async () => (await import('./core/playlistEvents.ts')).PlaylistEvents,
  ProgressBar: async () => (await import('./controls/timeline/ProgressBar.tsx')).ProgressBar,
  VideoPlayerSmartLinkWrapper: async () =>
    (await import('./core/links/VideoPlayerSmartLinkWrapper.tsx')).VideoPlayerSmartLinkWrapper,
  VolumeControl: async () => (await import('./controls/volume/VolumeControl.tsx')).VolumeControl,
};
