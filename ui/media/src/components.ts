/** What the library offers, by the name that hosts ask for. Each entry loads when it is wanted. */
export const mediaComponents = {
  AudioButton: async () => (await import('./audio/cards/AudioButton.tsx')).AudioButton,
  AudioHotspot: async () => (await import('./audio/hotspot/AudioHotspot.tsx')).AudioHotspot,
  AudioPlayer: async () => (await import('./audio/default/AudioPlayer.tsx')).AudioPlayer,
  AudioPlayerComponent: async () => (await import('./audio/AudioPlayerComponent.tsx')).AudioPlayerComponent,
  AudioPlaylist: async () => (await import('./audio/playlists/AudioPlaylist.tsx')).AudioPlaylist,
  AudioPlaylistDrawer: async () =>
    (await import('./audio/playlists/AudioPlaylistDrawer.tsx')).AudioPlaylistDrawer,
  ContextualAudioPlayer: async () => (await import('./audio/players.table.ts')).ContextualAudioPlayer,
  DriskAudioPlayer: async () => (await import('./audio/players.table.ts')).DriskAudioPlayer,
  ImageSlideshowPreview: async () => (await import('./images/lightbox/previews.tsx')).ImageSlideshowPreview,
  ImageSlideshowPreviewComponent: async () =>
    (await import('./images/lightbox/previews.tsx')).ImageSlideshowPreviewComponent,
  ImageViewerPreview: async () => (await import('./images/lightbox/previews.tsx')).ImageViewerPreview,
  ImageViewerPreviewComponent: async () =>
    (await import('./images/lightbox/previews.tsx')).ImageViewerPreviewComponent,
  LinearProgressBar: async () => (await import('./audio/cards/LinearProgressBar.tsx')).LinearProgressBar,
  NewImageSlideshowPreviewComponent: async () =>
    (await import('./images/cards/NewImageViewerPreview.tsx')).NewImageSlideshowPreviewComponent,
  NewImageViewerPreviewComponent: async () =>
    (await import('./images/cards/NewImageViewerPreview.tsx')).NewImageViewerPreviewComponent,
  NewAudioPlayer: async () => (await import('./audio/players.table.ts')).NewAudioPlayer,
  PlayPauseButton: async () => (await import('./hostControls.tsx')).PlayPauseButton,
  PlaylistAudioPlayerComponent: async () =>
    (await import('./audio/cards/PlaylistAudioPlayerComponent.tsx')).PlaylistAudioPlayerComponent,
  PlaylistEvents: async () => (await import('./core/playlistEvents.ts')).PlaylistEvents,
  ProgressBar: async () => (await import('./hostControls.tsx')).ProgressBar,
  ShowMoreText: async () => (await import('./images/lightbox/ShowMoreText.tsx')).ShowMoreText,
  UCAPreview: async () => (await import('./sequences/UCAPreview.tsx')).UCAPreview,
  UCAPreviewComponent: async () => (await import('./sequences/UCAPreview.tsx')).UCAPreviewComponent,
  VideoPlayer: async () => (await import('./classic-video/VideoPlayer.tsx')).VideoPlayer,
  VideoJSPlayerPreviewComponent: async () =>
    (await import('./previews/streaming/VideoJSPlayerPreviewComponent.tsx')).VideoJSPlayerPreviewComponent,
  VideoJsPlayerPreview: async () =>
    (await import('./previews/streaming/VideoJsPlayerPreview.tsx')).VideoJsPlayerPreview,
  VideoPlayerPreview: async () =>
    (await import('./previews/classic/VideoPlayerPreview.tsx')).VideoPlayerPreview,
  VideoPlayerPreviewComponentForMiniPlayer: async () =>
    (await import('./previews/miniPlayer/VideoPlayerPreviewComponentForMiniPlayer.tsx'))
      .VideoPlayerPreviewComponentForMiniPlayer,
  VideoCoursePlayerComponent: async () =>
    (await import('./galleries/filmGalleries.tsx')).VideoCoursePlayerComponent,
  VideoJSPlayerSlideShowComponent: async () =>
    (await import('./galleries/filmGalleries.tsx')).VideoJSPlayerSlideShowComponent,
  VideoJSPlayerSlideShowComponentNew: async () =>
    (await import('./galleries/filmGalleries.tsx')).VideoJSPlayerSlideShowComponentNew,
  VideoJsCoursePlayerComponent: async () =>
    (await import('./galleries/filmGalleries.tsx')).VideoJsCoursePlayerComponent,
  VideoJsPlayerSlideShow: async () => (await import('./galleries/filmGalleries.tsx')).VideoJsPlayerSlideShow,
  VideoPlayerSlideShow: async () => (await import('./galleries/filmGalleries.tsx')).VideoPlayerSlideShow,
  VideoPlayerSlideShowComponent: async () =>
    (await import('./galleries/filmGalleries.tsx')).VideoPlayerSlideShowComponent,
  VideoResponsive: async () => (await import('./galleries/VideoResponsive.tsx')).VideoResponsive,
  VideoPlayerSmartLinkWrapper: async () =>
    (await import('./core/links/VideoPlayerSmartLinkWrapper.tsx')).VideoPlayerSmartLinkWrapper,
  VideoPlayerPreviewComponent: async () =>
    (await import('./previews/VideoPlayerPreviewComponent.tsx')).VideoPlayerPreviewComponent,
  VolumeControl: async () => (await import('./hostControls.tsx')).VolumeControl,
};
