import { glide } from '@velmora/framework/theme';
import { Utilities } from '@velmora/framework/utilities';
import { useEffect, useRef } from 'react';

import { hideMissing } from '../../controls/hideMissing.ts';
import { joinClasses } from '../../controls/place/themes.ts';
import { hasContent } from '../contentTexts.ts';
import { type LightboxItem, pictureOf } from '../hotspots/hotspotRecord.ts';
import { ShowMoreText } from './ShowMoreText.tsx';

import css from './lightbox.module.css';

interface LightboxFooterProps {
  imageItems: readonly LightboxItem[];
  imageIndex: number;
  onImageChange: (index: number) => void;
  hideCaption: boolean;
}

/** The caption of a picture, and of a gallery all its pictures. */
export function LightboxFooter({ imageItems, imageIndex, onImageChange, hideCaption }: LightboxFooterProps) {
  const isGallery = imageItems.length > 1;
  const { caption } = imageItems[imageIndex] ?? {};
  return (
    <section className={joinClasses(css.footer, 'image-lightbox-footer')}>
      <div className={joinClasses(css.caption, hideCaption ? 'hide' : 'show', 'fig-caption')}>
        {hasContent(caption) && (
          <ShowMoreText
            key={imageIndex}
            truncateAt={isGallery ? 2 : 1}
            textSource={Utilities.textFromContent(caption)}
            hideCaption={hideCaption}
          />
        )}
      </div>
      {isGallery && (
        <div className="thumbnail-gridlist-container">
          <LightboxThumbnailStrip
            imageList={imageItems}
            imageIndex={imageIndex}
            onImageChange={onImageChange}
          />
        </div>
      )}
    </section>
  );
}

interface LightboxThumbnailStripProps {
  imageList: readonly LightboxItem[];
  imageIndex: number;
  onImageChange: (index: number) => void;
}

function LightboxThumbnailStrip({ imageList, imageIndex, onImageChange }: LightboxThumbnailStripProps) {
  const list = useRef<HTMLUListElement>(null);
  useEffect(() => {
    list.current!.children[imageIndex]?.scrollIntoView({
      behavior: glide(),
      block: 'nearest',
      inline: 'center',
    });
  }, [imageIndex]);
  return (
    <div className="thumbnail-slick-slider">
      <ul ref={list} className={joinClasses(css.thumbnails, 'grid-list')}>
        {imageList.map((item, index) => {
          const isCurrent = index === imageIndex;
          const { src, alt = '' } = pictureOf(item);
          return (
            // A gallery doesn't change, and may show a picture twice.
            <li key={index}>
              <button
                type="button"
                className={joinClasses(css.tile, isCurrent ? 'thumb-image-box-active' : 'thumb-image-box')}
                aria-label={isCurrent ? `Selected ${alt}` : alt || String(index + 1)}
                onClick={() => onImageChange(index)}
                onKeyUp={({ key, currentTarget }) => {
                  // After the last one the keys come round to the way out.
                  if (key !== 'Enter' || index < imageList.length - 1) return;
                  currentTarget.closest('[role="dialog"]')?.querySelector<HTMLElement>('.close-btn')?.focus();
                }}
              >
                <span className="img-overlay">
                  <img
                    src={item.thumbnail?.src ?? src}
                    alt=""
                    loading="lazy"
                    draggable={false}
                    className="thumb-image"
                    onError={hideMissing}
                  />
                </span>
              </button>
              <div className={joinClasses(css.tileTitle, 'image-caption')} dir="auto">
                {Utilities.textFromContent(hasContent(item.displayTitle) ? item.displayTitle : item.title)}
              </div>
            </li>
          );
        })}
      </ul>
    </div>
  );
}
