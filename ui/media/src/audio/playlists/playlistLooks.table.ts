/** Given classes of a playlist's rows. */
interface PlaylistLook {
  tree: string;
  parent: string;
  parentPlayed: string;
  parentPlaying: string;
  parentContent: string;
  parentMain: string;
  parentContentPlaying: string;
  parentTitle: string;
  parentTitleSelected: string;
  nestedChildren: string;
  iconWrapper: string;
  playingIconContainer: string;
  leaf: string;
  leafPlayed: string;
  leafPlaying: string;
  leafContentPlaying: string;
  leafTitle: string;
  leafTitleSelected: string;
  playIcon: string;
  pauseIcon: string;
  audioPlayIcon: string;
}

export const playlistLooks = {
  pellum: {
    tree: 'audio-playlist_items__tree-view',
    parent: 'audio-playlist__parent-node',
    parentPlayed: 'audio-playlist__parent-node--previously-played',
    parentPlaying: 'audio-playlist__parent-node--playing',
    parentContent: 'audio-playlist__parent-node__content',
    parentMain: 'audio-playlist__parent-node__main',
    parentContentPlaying: 'audio-playlist__parent-node__playing_icon',
    parentTitle: 'audio-playlist__parent-node__title',
    parentTitleSelected: 'audio-playlist__parent-node__title_selected',
    nestedChildren: 'audio-playlist__parent-node__nested-children root-nested-children-element',
    iconWrapper: 'audio-playlist__icon-wrapper',
    playingIconContainer: 'audio-playlist__playing-icon-container',
    leaf: 'audio-playlist__leaf-node',
    leafPlayed: 'audio-playlist__leaf-node--previously-played',
    leafPlaying: 'audio-playlist__leaf-node--playing',
    leafContentPlaying: 'audio-playlist__leaf-node__playing_icon',
    leafTitle: 'audio-playlist__leaf-node__title',
    leafTitleSelected: 'audio-playlist__leaf-node__title_selected',
    playIcon: 'audio-playlist__leaf-node__play-icon',
    pauseIcon: 'audio-playlist__leaf-node__pause-icon audio-playlist__leaf-node-icon',
    audioPlayIcon: 'audio-playlist__leaf-node__audio-play-icon audio-playlist__leaf-node-icon',
  },
  default: {
    tree: 'default-audio-playlist_items__tree-view',
    parent: 'default-audio-playlist__parent-node',
    parentPlayed: 'default-audio-playlist__parent-node--previously-played',
    // Spelt so in the library's style sheet.
    parentPlaying: 'default-default-audio-playlist__parent-node--playing',
    parentContent: 'default-audio-playlist__parent-node__content',
    parentMain: 'default-audio-playlist__parent-node__main',
    parentContentPlaying: 'default-audio-playlist__parent-node__playing_icon',
    parentTitle: 'default-audio-playlist__parent-node__title',
    parentTitleSelected: 'default-audio-playlist__parent-node__title_selected',
    nestedChildren: 'default-audio-playlist__parent-node__nested-children root-nested-children-element',
    iconWrapper: 'default-audio-playlist__icon-wrapper',
    playingIconContainer: 'default-audio-playlist__playing-icon-container',
    leaf: 'default-audio-playlist__leaf-node',
    leafPlayed: 'default-audio-playlist__leaf-node--previously-played',
    leafPlaying: 'default-audio-playlist__leaf-node--playing',
    leafContentPlaying: 'default-audio-playlist__leaf-node__playing_icon',
    leafTitle: 'default-audio-playlist__leaf-node__title',
    leafTitleSelected: 'default-audio-playlist__leaf-node__title_selected',
    playIcon: 'default-audio-playlist__leaf-node__play-icon',
    pauseIcon: 'default-audio-playlist__leaf-node__pause-icon default-audio-playlist__leaf-node-icon',
    audioPlayIcon:
      'default-audio-playlist__leaf-node__audio-play-icon default-audio-playlist__leaf-node-icon',
  },
} satisfies Record<string, PlaylistLook>;

export type PlaylistLookName = keyof typeof playlistLooks;
