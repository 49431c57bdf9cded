import { type ComponentType, lazy } from 'react';

import type { VideoSkin } from './core/videoRecords.ts';
import type { VideoViewProps } from './core/videoViewProps.ts';

const PlainView = lazy(async () => ({ default: (await import('./plain/PlainView.tsx')).PlainView }));

/** The view that draws the player in each skin. */
export const skinViews: Record<VideoSkin, ComponentType<VideoViewProps>> = {
  skin0: PlainView,
  skin1: PlainView,
};
