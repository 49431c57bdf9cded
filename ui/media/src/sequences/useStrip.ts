import { glide } from '@velmora/framework/theme';
import { useLayoutEffect, useRef, useState } from 'react';

/** The row of dots, which scrolls where it is longer than its place and keeps the current one in sight. */
export function useStrip(value: number) {
  const element = useRef<HTMLDivElement>(null);
  const [canScroll, setCanScroll] = useState({ back: false, on: false });
  const measure = () => {
    const { scrollLeft, scrollWidth, clientWidth } = element.current!;
    // Counted from the start, which is on the right in some languages.
    const offset = Math.abs(scrollLeft);
    const [back, on] = [offset > 1, offset + clientWidth < scrollWidth - 1];
    if (back !== canScroll.back || on !== canScroll.on) setCanScroll({ back, on });
  };
  useLayoutEffect(() => {
    const strip = element.current!;
    const watcher = new ResizeObserver(measure);
    watcher.observe(strip);
    return () => watcher.disconnect();
  });
  useLayoutEffect(() => {
    const strip = element.current!;
    const dot = strip.querySelector('.dot-v1.active');
    if (!dot) return;
    const place = strip.getBoundingClientRect();
    const { left, right } = dot.getBoundingClientRect();
    const margin = place.width / 10;
    if (left >= place.left + margin && right <= place.right - margin) return;
    strip.scrollBy({ left: left - place.left - margin, behavior: glide() });
  }, [value]);
  return {
    element,
    canScroll,
    measure,
    scrollBy: (pixels: number) => {
      const isMirrored = element.current!.matches(':dir(rtl)');
      element.current!.scrollBy({ left: isMirrored ? -pixels : pixels, behavior: glide() });
    },
    placeOf: (dot: HTMLElement) =>
      dot.getBoundingClientRect().left + dot.offsetWidth / 2 - element.current!.getBoundingClientRect().left,
  };
}
