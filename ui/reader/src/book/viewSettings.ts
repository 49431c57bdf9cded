import { getObjectInStorage } from '@velmora/framework/storage';
import { useState } from 'react';

import type { OpenBook } from './openBook.ts';
import { storeBookValue } from './storeBookValue.ts';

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

/** In a narrower window the print of two pictures beside each other can't be read, in pixels. */
const SPREAD_WIDTH = 1200;

export function useViewSettings({ details, hasPageImages }: OpenBook) {
  const [settings, setSettings] = useState((): ViewSettings => {
    const hasRoom = !hasPageImages || window.innerWidth >= SPREAD_WIDTH;
    return {
      size: getObjectInStorage<PageSize>('selectedZoomLevel') ?? (hasPageImages ? 'readable' : 100),
      isSpread: getObjectInStorage<boolean>('isDoublePageLayout') ?? (details.isDoublePage && hasRoom),
    };
  });
  const change = (changed: ViewSettings) => {
    setSettings(changed);
    storeBookValue('selectedZoomLevel', changed.size);
    storeBookValue('isDoublePageLayout', changed.isSpread);
  };
  return [settings, change] as const;
}
