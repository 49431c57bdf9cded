import { getObjectInStorage, setObjectInStorage } from '@velmora/framework/storage';
import { useState } from 'react';

/** How the open book is shown, as it is stored for each book. */
export interface ViewSettings {
  /** Per cent of the book's own text size, or of the page that fits the window. */
  size: number;
  isSpread: boolean;
}

export function useViewSettings(isDoublePage: boolean) {
  const [settings, setSettings] = useState((): ViewSettings => ({
    size: getObjectInStorage<number>('selectedZoomLevel') ?? 100,
    isSpread: getObjectInStorage<boolean>('isDoublePageLayout') ?? isDoublePage,
  }));
  const change = (changed: ViewSettings) => {
    setSettings(changed);
    storeBookValue('selectedZoomLevel', changed.size);
    storeBookValue('isDoublePageLayout', changed.isSpread);
  };
  return [settings, change] as const;
}

/** Reading goes on when the storage is full. */
export function storeBookValue(name: string, value: unknown): void {
  try {
    setObjectInStorage(name, value);
  } catch (error) {
    console.warn(`A value of the open book was not stored (${name}):`, error);
  }
}
