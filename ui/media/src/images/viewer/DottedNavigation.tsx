import { useLayoutEffect, useRef, useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { type GalleryChoice, stepByKeys } from './galleryChoice.ts';
import { GalleryThumbnail } from './GalleryThumbnailList.tsx';

import css from './ThumbnailScroller.module.css';

interface DottedNavigationProps extends GalleryChoice {
  suppressPopOver?: boolean;
}

/** A dot for each picture of a gallery, which shows it small under the pointer. */
export function DottedNavigation({ suppressPopOver, ...choice }: DottedNavigationProps) {
  const { items, currentImageIndex, setCurrentIndex } = choice;
  const [hovered, setHovered] = useState<{ index: number; dot: HTMLElement }>();
  const item = hovered && items[hovered.index];
  const row = useRef<HTMLDivElement>(null);
  // Those of a large gallery have more lines than there is room for.
  useLayoutEffect(() => {
    row.current!.children[currentImageIndex]?.scrollIntoView({ block: 'nearest' });
  }, [currentImageIndex]);
  return (
    <div role="presentation" className={css.dots} onKeyDown={stepByKeys(choice)}>
      <div ref={row} className={css.dotRow}>
        {items.map(({ alt }, index) => (
          <button
            // A gallery doesn't change, and may show a picture twice.
            key={index}
            type="button"
            aria-label={alt || String(index + 1)}
            aria-current={index === currentImageIndex}
            tabIndex={index === currentImageIndex ? 0 : -1}
            className={joinClasses(
              css.dot,
              'scroll-dotted',
              index === currentImageIndex && 'scroll-dotted-active',
            )}
            onClick={() => setCurrentIndex(index)}
            onMouseEnter={({ currentTarget }) =>
              !suppressPopOver && setHovered({ index, dot: currentTarget })
            }
            onMouseLeave={() => setHovered(undefined)}
          />
        ))}
      </div>
      {item && (
        <InlinePopover target={hovered.dot}>
          <GalleryThumbnail
            item={item}
            index={hovered.index}
            isCurrent={hovered.index === currentImageIndex}
          />
        </InlinePopover>
      )}
    </div>
  );
}

/** Stands above an element, for display only. */
function InlinePopover({ target, children }: { target: HTMLElement; children: React.ReactNode }) {
  return (
    <div
      role="presentation"
      aria-hidden
      inert
      className={joinClasses(css.popover, 'image-viewer3')}
      style={{ left: target.offsetLeft + target.offsetWidth / 2 }}
    >
      <ul className={joinClasses(css.popoverPaper, 'inline-popover')}>{children}</ul>
      <div className="inline-popover-paper" />
    </div>
  );
}
