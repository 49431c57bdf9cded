import type { KeyboardEvent } from 'react';

import type { ImageRecord } from '../imageRecord.ts';
import { readStep } from './readStep.ts';

/** How thumbnails and dots learn what is shown, and tell what is wanted. */
export interface GalleryChoice {
  items: readonly ImageRecord[];
  currentImageIndex: number;
  setCurrentIndex: (index: number) => void;
  previousImage: () => void;
  nextImage: () => void;
}

/** The arrow keys go through the gallery from wherever the focus is in it. */
export function stepByKeys({ previousImage, nextImage }: GalleryChoice) {
  return (event: KeyboardEvent<Element>) => {
    const direction = readStep(event);
    if (!direction) return;
    event.stopPropagation();
    event.preventDefault();
    if (direction === 'prev') previousImage();
    else nextImage();
  };
}
