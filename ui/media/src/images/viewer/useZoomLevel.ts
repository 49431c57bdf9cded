import { useSyncExternalStore } from 'react';

import type { PictureZoom } from './PictureZoom.ts';

export const useZoomLevel = (zoom: PictureZoom): number =>
  useSyncExternalStore(zoom.subscribe, zoom.getLevel);
