import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { memo, useEffect, useLayoutEffect, useRef, useState } from 'react';

import { hideMissing } from '../../controls/hideMissing.ts';
import { joinClasses } from '../../controls/place/themes.ts';
import { hasContent } from '../contentTexts.ts';
import type { ImageRecord } from '../imageRecord.ts';
import { type GalleryChoice, stepByKeys } from './galleryChoice.ts';

import css from './ThumbnailScroller.module.css';

/** The pictures of a gallery, small, with their titles. */
export function GalleryThumbnailList(choice: GalleryChoice) {
  const { items, currentImageIndex, setCurrentIndex } = choice;
  const list = useRef<HTMLUListElement>(null);
  const drawn = useDrawnCount(currentImageIndex);
  // The focus goes along when the keys have moved on.
  useLayoutEffect(() => {
    const buttons = list.current!.querySelectorAll('button');
    if (list.current!.contains(document.activeElement)) buttons[currentImageIndex]?.focus();
  }, [currentImageIndex]);
  return (
    <div
      role="presentation"
      onKeyDown={stepByKeys(choice)}
      onClick={({ target }) => {
        const button = (target as Element).closest<HTMLElement>('.scroll-thumb-inner');
        if (button) setCurrentIndex(Number(button.dataset.index));
      }}
    >
      <ul ref={list} className={joinClasses(css.thumbnails, 'gallery-scroll-inner-list-items-container')}>
        {items.slice(0, drawn).map((item, index) => (
          // A gallery doesn't change, and may show a picture twice.
          <GalleryThumbnail key={index} item={item} index={index} isCurrent={index === currentImageIndex} />
        ))}
      </ul>
    </div>
  );
}

/** More than any window shows. */
const FIRST = 24;

/** The picture itself comes first; thumbnails that are out of sight follow when there is nothing else to do. */
function useDrawnCount(currentImageIndex: number): number {
  const [isWhole, setWhole] = useState(false);
  useEffect(() => {
    const waiting = requestIdleCallback(() => setWhole(true), { timeout: 1000 });
    return () => cancelIdleCallback(waiting);
  }, []);
  return isWhole ? Infinity : currentImageIndex + FIRST;
}

interface GalleryThumbnailProps {
  item: ImageRecord;
  index: number;
  isCurrent: boolean;
}

const MARKUP = /[<&\\`]/;

/** Most titles are plain, and there can be hundreds: markup takes its time. */
function drawTitle(title: Content) {
  if (!hasContent(title)) return '\u00A0';
  return typeof title === 'string' && !MARKUP.test(title) ? title : Utilities.textFromContent(title);
}

/** Drawn again only when the choice comes or goes: galleries can have hundreds. */
export const GalleryThumbnail = memo(function GalleryThumbnail({
  item,
  index,
  isCurrent,
}: GalleryThumbnailProps) {
  const { alt = '', title, thumbnail, src } = item;
  return (
    <li className={joinClasses(css.thumbnail, 'scroll-thumb')}>
      <button
        type="button"
        data-index={index}
        aria-label={isCurrent ? `Selected ${alt}` : alt || String(index + 1)}
        className={joinClasses(css.thumbnailPicture, 'scroll-thumb-inner')}
      >
        <img
          src={thumbnail?.src ?? src}
          alt=""
          loading="lazy"
          decoding="async"
          draggable={false}
          onError={hideMissing}
        />
        <span className={joinClasses(css.mark, 'thumb-img-selected', isCurrent && 'active')} />
      </button>
      <div
        className={joinClasses(
          css.thumbnailTitle,
          'gallery-thumb-title',
          isCurrent && 'gallery-thumb-title-active',
        )}
        dir="auto"
      >
        {drawTitle(title)}
      </div>
    </li>
  );
});
