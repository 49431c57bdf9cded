/** What the library offers, by the name that hosts ask for. Each entry loads when it is wanted. */
export const mediaComponents = {
  PlaylistEvents: async () => (await import('./core/playlistEvents.ts')).PlaylistEvents,
  VideoPlayerSmartLinkWrapper: async () =>
    (await import('./core/links/VideoPlayerSmartLinkWrapper.tsx')).VideoPlayerSmartLinkWrapper,
};
