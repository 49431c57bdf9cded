import type { VideoViewProps } from '../video/core/videoViewProps.ts';

/** Whether the bar leads from frame to frame, in place of sections. */
export function hasFrames({ enableFrameNavigation, frameRate, miniPlayer }: VideoViewProps): boolean {
  return Boolean(enableFrameNavigation && frameRate && !miniPlayer);
}

/** Clips have their sections on the seek bar alone. */
export function hasSections({ clipID, enableSectionNavigation, sections }: VideoViewProps): boolean {
  return Boolean(!clipID && enableSectionNavigation && sections);
}
