import { useEffect, useState } from 'react';

import { findSizeClass } from './sizeClass.ts';

/** How much room the element around a card has; the full view keeps what was known before it. */
export function useSizeClass(wrapper: HTMLElement | null, isWaiting: boolean, isTraced = false): string {
  const [sizeClass, setSizeClass] = useState('');
  useEffect(() => {
    const place = wrapper?.parentElement;
    if (!place || isWaiting) return undefined;
    // The elements of a frame are watched from there.
    const { ResizeObserver: Observer } = place.ownerDocument.defaultView as Window & typeof globalThis;
    const observer = new Observer(() => {
      const { clientWidth, offsetHeight } = place;
      if (isTraced) console.log('calcHeight', wrapper.offsetHeight, 'parent.clientWidth', clientWidth);
      setSizeClass(findSizeClass(clientWidth, offsetHeight));
    });
    observer.observe(place);
    return () => observer.disconnect();
  }, [wrapper, isWaiting, isTraced]);
  return sizeClass;
}
