import { getObjectInStorage, keepObject } from '@velmora/framework/storage';
import { useState } from 'react';

import type { OpenBook, PageKind } from './openBook.ts';

/**
 * In per cent of the book's own text size, or of the pages that are seen whole. Pictures of pages can also be as
 * wide as the window, or whole unless their print would then be too small to read.
 */
export type PageSize = number | 'width' | 'readable';

/** How the open book is shown, as it is stored for each book. */
export interface ViewSettings {
  size: PageSize;
  isSpread: boolean;
}

const SIZES = [80, 90, 100, 110, 125, 150, 175, 200, 250, 300];

/** The next size in that direction, or nothing at the end. */
export function stepSize(size: number, isLarger: boolean): number | undefined {
  return isLarger ? SIZES.find((step) => step > size) : SIZES.findLast((step) => step < size);
}

/** How a book is shown at first. The print of two pictures in a narrower window can't be read, in pixels. */
const FIRST_VIEWS = {
  documents: { size: 100, spreadWidth: 0 },
  pictures: { size: 'readable', spreadWidth: 1200 },
} satisfies Record<PageKind, { size: PageSize; spreadWidth: number }>;

export function useViewSettings({ details, pageKind }: OpenBook) {
  const [settings, setSettings] = useState((): ViewSettings => {
    const { size, spreadWidth } = FIRST_VIEWS[pageKind];
    const hasRoom = window.innerWidth >= spreadWidth;
    return {
      size: getObjectInStorage<PageSize>('selectedZoomLevel') ?? size,
      isSpread: getObjectInStorage<boolean>('isDoublePageLayout') ?? (details.isDoublePage && hasRoom),
    };
  });
  const change = (changes: Partial<ViewSettings>) => {
    const changed = { ...settings, ...changes };
    setSettings(changed);
    keepObject('selectedZoomLevel', changed.size);
    keepObject('isDoublePageLayout', changed.isSpread);
  };
  return [settings, change] as const;
}
