import { createContext, useContext } from 'react';

import { type MediaTables, mediaTranslations } from './messages/mediaTranslations.ts';

/** Reported by the components' analytics events as `componentVersion`. */
export const MEDIA_VERSION = '8.2.1';

/** What distinguishes the builds of the media library; one code serves them all and reads this record. */
export interface MediaBuild {
  texts: MediaTables;
  /** Audio controls have spoken instructions beyond their tooltips, and announce what they did. */
  spokenAudioControls: boolean;
  /** Arrow keys and Tab move between the entries of the captions and transcript menus. */
  menuKeys: boolean;
  /** Transcripts and image viewers mark their parts `isMobile` on phones and lay them out for these. */
  phoneLayouts: boolean;
  /** `VideoJsPlayer` and its preview know `persistSelectedPlaybackRate`. */
  persistsPlaybackRate: boolean;
  /** K plays and pauses in the "skin1" views. */
  playKey: boolean;
  /** The thumb of the video progress bar is marked as draggable. */
  draggableThumb: boolean;
  /** The older video gallery hands `embeddedLightBoxReferenceDimensions` to its viewer. */
  galleryReferenceDimensions: boolean;
  /** An image viewer over a part of the window lets the keys go to what stands beside it. */
  viewersShareKeys: boolean;
}

const MAIN_BUILD: MediaBuild = {
  texts: mediaTranslations,
  spokenAudioControls: true,
  menuKeys: true,
  phoneLayouts: true,
  persistsPlaybackRate: true,
  playKey: true,
  draggableThumb: false,
  galleryReferenceDimensions: true,
  viewersShareKeys: true,
};

const MediaBuildContext = createContext(MAIN_BUILD);

/** Screens that want another build than the main one wrap their components in this provider. */
export const MediaBuildProvider = MediaBuildContext.Provider;

export function useMediaBuild(): MediaBuild {
  return useContext(MediaBuildContext);
}

/** The class under which the library's style sheets stand, such as "scope-8-2-1". */
export function getScopeClass(prefix = 'scope-'): string {
  return prefix + MEDIA_VERSION.replaceAll(/[._]/g, '-');
}
