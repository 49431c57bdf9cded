import { type RefObject, useEffect, useRef } from 'react';

/** Where a carousel in a card places its dots: so far above its own top. */
export const CAROUSEL_OFFSET = '--dalvo-carousel-dots-offset';

/**
 * Tells a carousel in the card how much higher the card is than its content. The document has the value of the
 * card that was measured last; the card's own is nearer to its carousel.
 */
export function useCarouselOffset(): {
  card: RefObject<HTMLDivElement | null>;
  content: RefObject<HTMLDivElement | null>;
} {
  const card = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const [root, inner] = [card.current, content.current];
    if (!root || !inner) return undefined;
    const measure = () => {
      const difference = root.getBoundingClientRect().height - inner.getBoundingClientRect().height;
      const offset = `-${Math.trunc(Math.max(0, difference))}px`;
      for (const { style } of [document.documentElement, root]) {
        if (style.getPropertyValue(CAROUSEL_OFFSET) !== offset) style.setProperty(CAROUSEL_OFFSET, offset);
      }
    };
    let frame = 0;
    const observer = new ResizeObserver(() => {
      cancelAnimationFrame(frame);
      frame = requestAnimationFrame(measure);
    });
    measure();
    observer.observe(root);
    observer.observe(inner);
    return () => {
      cancelAnimationFrame(frame);
      observer.disconnect();
    };
  }, []);

  return { card, content };
}
