import type { KeyboardEvent } from 'react';

import type { ImageRecord } from '../imageRecord.ts';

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
  return (event: KeyboardEvent) => {
    if (event.key !== 'ArrowLeft' && event.key !== 'ArrowRight') return;
    event.stopPropagation();
    event.preventDefault();
    if (event.key === 'ArrowLeft') previousImage();
    else nextImage();
  };
}
