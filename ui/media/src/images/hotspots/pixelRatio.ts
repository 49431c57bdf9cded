import { useSyncExternalStore } from 'react';

/** Pixels of the display for each pixel of a page: a denser display, or a larger zoom of the window. */
export const usePixelRatio = (): number => useSyncExternalStore(hearResize, () => window.devicePixelRatio);

export function hearResize(hear: () => void): () => void {
  window.addEventListener('resize', hear);
  return () => window.removeEventListener('resize', hear);
}

/** Where a window has little room for a picture, and its marks would be too small. Macs are dense by nature. */
export function isDense(ratio: number, isMac: boolean): boolean {
  return isMac ? ratio > 2 && ratio <= 3.5 : ratio > 1.25 && ratio <= 2.5;
}
