import { type ComponentType, lazy } from 'react';

import type { VideoSkin } from './core/videoRecords.ts';
import type { VideoViewProps } from './core/videoViewProps.ts';

const Skin0View = lazy(async () => ({
  default: (await import('../video-controls/Skin0View.tsx')).Skin0View,
}));
const Skin1View = lazy(async () => ({
  default: (await import('../video-controls/Skin1View.tsx')).Skin1View,
}));

/** The view that draws the player in each skin. */
export const skinViews: Record<VideoSkin, ComponentType<VideoViewProps>> = {
  skin0: Skin0View,
  skin1: Skin1View,
};
