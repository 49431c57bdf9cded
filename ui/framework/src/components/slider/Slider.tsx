import type { CSSProperties, HTMLAttributes, ReactNode } from 'react';
import { Children } from 'react';

import type { SliderState } from './useSlider.ts';

interface SliderProps {
  slider: SliderState;
  /** A slide each. */
  children: ReactNode;
  /** Between slides, in pixels. */
  gap?: number;
  /** Lets slides of other pages run past the edges, up to where the host clips them. */
  isOverflowing?: boolean;
  className?: string;
  /** Attributes of the element that holds the slides, such as a role and a name. */
  track?: HTMLAttributes<HTMLDivElement>;
  /** Attributes of the element around a slide. */
  slideProps?: (index: number) => HTMLAttributes<HTMLDivElement>;
}

/** Draws the slides of `useSlider`. What takes the focus comes into sight; styles are inline and so hold in frames too. */
export function Slider({
  slider,
  children,
  gap = 0,
  isOverflowing,
  className,
  track,
  slideProps,
}: SliderProps) {
  const { slidesToShow } = slider;
  const width = slidesToShow && `calc((100% - ${(slidesToShow - 1) * gap}px) / ${slidesToShow})`;
  const slide: CSSProperties = { flex: `0 0 ${width ?? 'auto'}`, minWidth: 0 };
  return (
    // Clipped, the row can't be scrolled by the browser, which would on focus.
    <div ref={slider.view} className={className} style={{ overflow: isOverflowing ? 'visible' : 'clip' }}>
      <div {...track} style={{ display: 'flex', gap, touchAction: 'pan-y pinch-zoom', ...track?.style }}>
        {Children.toArray(children).map((child, index) => {
          const own = slideProps?.(index);
          return (
            <div
              key={(child as { key?: string }).key ?? index}
              {...own}
              style={{ ...slide, ...own?.style }}
              // A press on a slide that stands half in sight would miss it if it moved.
              onFocus={({ target }) => target.matches(':focus-visible') && slider.reveal(index)}
            >
              {child}
            </div>
          );
        })}
      </div>
    </div>
  );
}
