import type { CSSProperties } from 'react';

import type { VideoSkin } from './videoRecords.ts';

interface Layout {
  skin: VideoSkin;
  miniPlayer: boolean;
  fitToParent: boolean;
  videoElementWrapperHeight?: string | boolean;
  showOnlyEssential: boolean;
  showOnlyPlayPause: boolean;
  /** The host's size classes tell of a small player, which isn't in its full view. */
  isSmall: boolean;
  closedCaptionOverlay: boolean;
  controlOverlay: boolean;
  showControlPanel: boolean;
  /** A caption track is on, and its cues are there. */
  hasCaption: boolean;
  hasCues: boolean;
  hasSectionNavigation: boolean;
}

/** By the host's name for the size. In the full view every player is large. */
export function isSmallPlayer(fullScreenMode: boolean, sizeClass: string): boolean {
  return !fullScreenMode && /size-(100-177|188-300|200-350)/.test(sizeClass);
}

type Heights = readonly [normal: string, full: string];

const below = (pixels: number) => `calc(100% - ${pixels}px)`;

/** How much of the player's height the picture takes: what stands below it needs its own. */
export function findHeights(layout: Layout): Heights {
  const { videoElementWrapperHeight: height, fitToParent, miniPlayer } = layout;
  if (miniPlayer) return [below(44), '100%'];
  if (!height || fitToParent) return findFreeHeights(layout);
  return height === '100%' ? findFilledHeights(layout) : findFixedHeights(layout, String(height));
}

function findFilledHeights({ closedCaptionOverlay, showControlPanel, hasCaption }: Layout): Heights {
  if (closedCaptionOverlay) return showControlPanel ? [below(113), below(99)] : ['100%', '100%'];
  return hasCaption ? [below(113), below(175)] : [below(102), below(112)];
}

function findFixedHeights(layout: Layout, height: string): Heights {
  const { skin, closedCaptionOverlay, showControlPanel, controlOverlay, hasCaption } = layout;
  if (closedCaptionOverlay) return [height, showControlPanel && !controlOverlay ? below(135) : '100%'];
  const normal = `${Number.parseInt(height, 10) - (hasCaption ? 113 : 102)}px`;
  // What is said stays below the picture also when the controls go.
  if (!showControlPanel && !hasCaption) return [normal, '100%'];
  if (skin === 'skin1' && layout.hasSectionNavigation) return [normal, below(hasCaption ? 165 : 85)];
  return [normal, below(hasCaption ? 175 : 112)];
}

function findFreeHeights(layout: Layout): Heights {
  const { skin, closedCaptionOverlay, controlOverlay, showControlPanel, hasCues } = layout;
  const isFree = !showControlPanel && (closedCaptionOverlay || !hasCues);
  if (isFree || layout.showOnlyPlayPause) return ['100%', '100%'];
  if (layout.showOnlyEssential || layout.isSmall) {
    if (closedCaptionOverlay) return ['100%', '100%'];
    return hasCues ? [below(60), below(203)] : ['100%', below(99)];
  }
  const isSkin1 = skin === 'skin1';
  if (closedCaptionOverlay) {
    return controlOverlay ? ['100%', '100%'] : [below(isSkin1 ? 100 : 77), below(127)];
  }
  if (hasCues) return [below(133), below(203)];
  return isSkin1 ? [below(100), below(94)] : [below(77), below(127)];
}

export function getVideoElementStyles(layout: Layout): {
  videoElementStyle: CSSProperties;
  videoElementFullscreenStyle: CSSProperties;
  chapterListHeight: string;
} {
  const [normal, full] = findHeights(layout);
  return {
    videoElementStyle: { height: normal },
    videoElementFullscreenStyle: { height: full },
    chapterListHeight: normal,
  };
}
