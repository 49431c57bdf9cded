import { ChevronLeft, ChevronRight } from 'lucide-react';
import {
  type FocusEvent,
  type KeyboardEvent,
  type MouseEvent,
  type Ref,
  useCallback,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { useReport } from '../../core/useReport.ts';
import type { ImageRecord } from '../imageRecord.ts';
import { DottedNavigation } from './DottedNavigation.tsx';
import { stepByKeys } from './galleryChoice.ts';
import { GalleryThumbnailList } from './GalleryThumbnailList.tsx';
import { readStep } from './readStep.ts';
import { type Direction, moveStrip } from './thumbnailStrip.ts';

import css from './ThumbnailScroller.module.css';

export interface ThumbnailScrollerProps {
  /** Goes through the gallery for keys that are pressed elsewhere. */
  ref?: Ref<(event: KeyboardEvent<Element>) => void>;
  items: readonly ImageRecord[];
  /** The picture that shows. */
  index: number;
  setCurrentImage: (index: number, direction: Direction) => void;
  zoomLevel: number;
  /** Hides the line above. */
  checkAvailLongDesc?: boolean;
  /** Choices are ignored while a picture comes in. */
  slidingStarted: boolean;
  type?: 'thumbnail' | 'dotted';
  eventsParameters?: { data?: object; [field: string]: unknown };
  additionalGaData?: Record<string, unknown>;
  analyticsEventData?: Record<string, unknown>;
  analyticsEventDataFromData?: Record<string, unknown> | false;
}

/** How a gallery is gone through: thumbnails, or dots while there is no room for them. */
export function ThumbnailScroller(props: ThumbnailScrollerProps) {
  const { items, index, setCurrentImage, zoomLevel, slidingStarted, type, eventsParameters } = props;
  const text = useMediaText();
  const report = useReport(
    props.analyticsEventDataFromData,
    props.additionalGaData,
    props.analyticsEventData,
  );
  const isZoomed = zoomLevel !== 0;
  const isDotted = isZoomed || type === 'dotted';
  const { strip, follow, reveal } = useStrip(index, items.length, isDotted);

  const select = (next: number, direction: Direction = next > index ? 'next' : 'prev') => {
    if (next === index || slidingStarted) return;
    follow(direction);
    setCurrentImage(next, direction);
  };
  const step = (direction: Direction) => {
    const next = index + (direction === 'next' ? 1 : -1);
    select((next + items.length) % items.length, direction);
    if (!eventsParameters) return;
    const [action, field] =
      direction === 'next' ? ['MoveNext', 'Next Image Title'] : ['MovePrevious', 'Previous Image Title'];
    // The direction stands where a title is expected, and readers of the reports know it so.
    report({ ...eventsParameters, action, data: { ...eventsParameters.data, [field]: direction } });
  };
  const altOf = (place: number) => items[(place + items.length) % items.length]?.alt ?? '';
  const choice = {
    items,
    currentImageIndex: index,
    setCurrentIndex: (next: number) => select(next),
    previousImage: () => step('prev'),
    nextImage: () => step('next'),
  };
  useImperativeHandle(props.ref, () => stepByKeys(choice));

  return (
    <div
      className={joinClasses(
        css.scroller,
        'gallery-scroll-container',
        isZoomed && 'gallery-scroll-container-zoomed',
        isDotted && 'dotted',
      )}
    >
      {!props.checkAvailLongDesc && <div className={joinClasses(css.line, 'gallery-line-breaker')} />}
      <span className="sr-only">{text('arrowLabel')}</span>
      <Arrow
        direction="prev"
        label={`${text('previous')} ${altOf(index - 1)}`}
        isAlone={items.length === 1}
        isZoomed={isZoomed}
        onPress={choice.previousImage}
      />
      <div className={joinClasses(css.window, 'gallery-scroller', isZoomed && 'gallery-scroller-zoomed')}>
        <div
          ref={strip}
          onFocus={reveal}
          className={joinClasses(
            css.strip,
            'gallery-scroll-inner-container',
            isZoomed && 'gallery-scroll-inner-container-zoomed',
          )}
        >
          {isDotted ? (
            <DottedNavigation {...choice} suppressPopOver={type === 'dotted'} />
          ) : (
            <GalleryThumbnailList {...choice} />
          )}
        </div>
      </div>
      <span className="sr-only">{text('arrowLabel')}</span>
      <Arrow
        direction="next"
        label={`${text('Next')} ${altOf(index + 1)}`}
        isAlone={items.length === 1}
        isZoomed={isZoomed}
        onPress={choice.nextImage}
      />
    </div>
  );
}

/** Moves the strip of thumbnails with the choice, and to what the keys come to. */
function useStrip(index: number, count: number, isDotted: boolean) {
  const strip = useRef<HTMLDivElement>(null);
  const way = useRef<Direction>('next');
  const offset = useRef(0);
  const show = useCallback(
    (thumbnail: number, direction: Direction) => {
      const element = strip.current!;
      const width = isDotted ? 0 : measureThumbnail(element);
      const seen = element.parentElement!.clientWidth;
      offset.current = width
        ? moveStrip({ thumbnail: width, seen, count, offset: offset.current }, thumbnail, direction)
        : 0;
      element.style.insetInlineStart = `${-offset.current}px`;
    },
    [count, isDotted],
  );
  useLayoutEffect(() => {
    show(index, way.current);
    way.current = 'next';
  }, [index, show]);
  return {
    strip,
    follow: (direction: Direction) => {
      way.current = direction;
    },
    reveal: ({ target }: FocusEvent) => {
      const place = Number((target as HTMLElement).dataset.index);
      if (Number.isNaN(place) || !target.matches(':focus-visible')) return;
      const isBefore = place * measureThumbnail(strip.current!) < offset.current;
      show(place, isBefore ? 'prev' : 'next');
    },
  };
}

function measureThumbnail(strip: Element): number {
  const first = strip.querySelector<HTMLElement>('.scroll-thumb');
  if (!first) return 0;
  const { marginLeft, marginRight } = getComputedStyle(first);
  return first.offsetWidth + Number.parseInt(marginLeft, 10) + Number.parseInt(marginRight, 10);
}

interface ArrowProps {
  direction: Direction;
  label: string;
  /** There is no other picture. */
  isAlone: boolean;
  isZoomed: boolean;
  onPress: () => void;
}

function Arrow({ direction, label, isAlone, isZoomed, onPress }: ArrowProps) {
  const isNext = direction === 'next';
  const Glyph = isNext ? ChevronRight : ChevronLeft;
  const pressKey = (event: KeyboardEvent<Element>) => {
    if (readStep(event) !== direction) return;
    event.stopPropagation();
    onPress();
  };
  return (
    <IconButton
      size={40}
      aria-label={label.trim()}
      className={joinClasses(css.arrow, 'gallery-nav-container', isZoomed && 'gallery-nav-dotted')}
      onClick={(event: MouseEvent) => {
        event.stopPropagation();
        onPress();
      }}
      onKeyDown={pressKey}
    >
      <Glyph
        aria-hidden
        size={24}
        className={joinClasses(
          'gallery-nav',
          isNext ? 'gallery-nav-next' : 'gallery-nav-previous',
          isAlone && 'gallery-nav-disable',
        )}
      />
    </IconButton>
  );
}
