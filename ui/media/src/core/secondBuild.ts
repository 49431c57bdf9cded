import type { MediaBuild } from './build.ts';
import { secondBuildTranslations } from './messages/secondBuildTranslations.ts';

/** The build of the home dashboard's study videos, for `MediaBuildProvider`. */
export const SECOND_BUILD: MediaBuild = {
  texts: secondBuildTranslations,
  spokenAudioControls: false,
  menuKeys: false,
  phoneLayouts: false,
  persistsPlaybackRate: false,
  playKey: false,
  draggableThumb: true,
  galleryReferenceDimensions: false,
  viewersShareKeys: false,
};
