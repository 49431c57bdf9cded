import { Slider, useSlider } from '@velmora/framework/slider';
import { Utilities } from '@velmora/framework/utilities';
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { type CSSProperties, useState } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { hideMissing } from '../../controls/hideMissing.ts';
import { joinClasses } from '../../controls/place/themes.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { ImageRecord } from '../imageRecord.ts';

import css from './EmbeddedGallery.module.css';

interface EmbeddedGalleryScrollerProps {
  data: readonly ImageRecord[];
  setCurrentImage: (index: number) => void;
  slidesToShow: number;
  slidesToScroll: number;
}

/** The thumbnails of a gallery in the page. */
export function EmbeddedGalleryScroller(props: EmbeddedGalleryScrollerProps) {
  const { data, setCurrentImage, slidesToShow, slidesToScroll } = props;
  const text = useMediaText();
  const [current, setCurrent] = useState(0);
  const slider = useSlider({
    slidesToShow: Math.min(slidesToShow, data.length),
    slidesToScroll: Math.min(slidesToScroll, data.length),
    isDraggable: false,
  });
  const isWhole = data.length <= slidesToShow;
  const hint = <span className={isWhole ? 'hidden' : 'sr-only'}>{text('arrowLabel')}</span>;
  return (
    <div className={css.scroller} style={{ '--count': data.length } as CSSProperties}>
      {hint}
      <Arrow label={text('previous')} name="previous" isHidden={isWhole} onPress={slider.previous} />
      <Slider slider={slider} gap={8} className={joinClasses(css.slides, 'gallery-scroller')}>
        {data.map(({ alt, title, thumbnail, src }, index) => (
          // A gallery doesn't change, and may show a picture twice.
          <div key={index} className="gallery-scroll-inner-container scroll-thumb">
            <button
              type="button"
              className={joinClasses(css.thumbnail, 'scroll-thumb-inner')}
              aria-label={alt || String(index + 1)}
              aria-pressed={index === current}
              onClick={() => {
                setCurrent(index);
                setCurrentImage(index);
              }}
            >
              <img
                src={thumbnail?.src ?? src}
                alt=""
                loading="lazy"
                draggable={false}
                onError={hideMissing}
              />
              <span className={joinClasses(css.mark, 'thumb-img-selected', index === current && 'active')} />
            </button>
            <div
              className={joinClasses(
                css.thumbnailTitle,
                'gallery-thumb-title',
                index === current && 'gallery-thumb-title-active',
              )}
            >
              {Utilities.textFromContent(title)}
            </div>
          </div>
        ))}
      </Slider>
      {hint}
      <Arrow label={text('Next')} name="next" isHidden={isWhole} onPress={slider.next} />
    </div>
  );
}

interface ArrowProps {
  label: string;
  name: 'previous' | 'next';
  isHidden: boolean;
  /** Nothing at the end of the row. */
  onPress?: () => void;
}

function Arrow({ label, name, isHidden, onPress }: ArrowProps) {
  const Glyph = name === 'next' ? ChevronRight : ChevronLeft;
  return (
    <IconButton
      aria-label={label}
      aria-disabled={!onPress}
      className={joinClasses(css.arrow, 'gallery-nav-container', isHidden && 'hidden')}
      onClick={onPress}
    >
      <Glyph
        aria-hidden
        size={24}
        className={joinClasses('gallery-nav', `gallery-nav-${name}`, !onPress && 'gallery-nav-disable')}
      />
    </IconButton>
  );
}
