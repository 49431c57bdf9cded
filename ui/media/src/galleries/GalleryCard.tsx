import { Thumbnail } from '@velmora/framework/components';
import { Play } from 'lucide-react';
import type { Ref } from 'react';

import { joinClasses } from '../controls/place/themes.ts';
import { pressable } from '../controls/press.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import { plainText } from '../core/plainText.ts';
import type { FilmGalleryData } from './filmGallery.ts';

import card from '../previews/card/card.module.css';
import css from './galleries.module.css';

interface GalleryCardProps {
  data: FilmGalleryData;
  isFitted?: boolean;
  contentURN?: string;
  getRef?: Ref<HTMLButtonElement>;
  onOpen: () => void;
}

/** The picture in the page behind which a gallery is. */
export function GalleryCard({ data, isFitted, contentURN, getRef, onOpen }: GalleryCardProps) {
  const text = useMediaText();
  const title = plainText(data.title);
  const thumbnail = data.thumbnail ?? data.gallery.find((film) => film.thumbnail)?.thumbnail;
  return (
    <div
      className={joinClasses(
        'video-slideshow-preview-container qor-video-preview-v3',
        isFitted && `${css.fitted} fit-to-parent`,
      )}
    >
      <div className="video-card-holder">
        {/* The button in it is there for the keys. */}
        <div className={`${card.card} ${css.card} video-page-label-v1`} {...pressable(onOpen)}>
          <span className="sr-only">{`${text('VideoPlayerSlideshow')} ${title}`}</span>
          <Thumbnail data={{ ...thumbnail, alt: '' }} imgCls="thumb-nail" contentURN={contentURN} />
          <div className={`${card.shade} poster-overlay`} />
          <button
            ref={getRef}
            type="button"
            className={`${card.start} poster-play-icon`}
            aria-label={`${text('Play')} ${title}`}
            {...pressable(onOpen)}
          >
            <Play aria-hidden size={30} fill="currentColor" />
          </button>
          <div className={card.foot}>
            <span aria-hidden className={card.title}>
              {title}
            </span>
            <span aria-hidden className={css.count}>
              {text('SlideshowCallToAction')} ({data.gallery.length})
            </span>
          </div>
        </div>
      </div>
    </div>
  );
}
