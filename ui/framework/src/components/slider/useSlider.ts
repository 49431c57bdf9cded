import useEmblaCarousel from 'embla-carousel-react';
import { useEffect, useState } from 'react';

import { isCalm } from '../theme/motion.ts';
import { nextFirst, previousFirst, revealingFirst, type SliderPlace } from './sliderSteps.ts';

export interface SliderOptions {
  /** Slides that share the width; without it they keep their own, and as many show as fit. */
  slidesToShow?: number;
  /** Slides that a step moves on; without it all that show. */
  slidesToScroll?: number;
  /** Lets the pointer drag the slides; on unless it is false. */
  isDraggable?: boolean;
}

const START: SliderPlace = { first: 0, last: 0, count: 0 };

/**
 * A row of slides that moves by pages. The host hands the answer to `Slider`, and places arrows of its own with the
 * steps, which are nothing where there is nothing more. Another set of slides wants another `key`.
 */
export function useSlider({ slidesToShow, slidesToScroll, isDraggable = true }: SliderOptions = {}) {
  const [isRightToLeft, setIsRightToLeft] = useState(false);
  const [view, slider] = useEmblaCarousel({
    align: 'start',
    containScroll: 'trimSnaps',
    direction: isRightToLeft ? 'rtl' : 'ltr',
    watchDrag: isDraggable,
    // Its own way moves slides that show already.
    watchFocus: false,
  });
  const [place, setPlace] = useState(START);

  useEffect(() => {
    if (!slider) return undefined;
    const read = () => {
      // Hosts may put it into the page later than React does, and only there it has a direction.
      setIsRightToLeft(getComputedStyle(slider.rootNode()).direction === 'rtl');
      setPlace(placeOf(slider));
    };
    read();
    slider.on('select', read).on('reInit', read);
    return () => {
      slider.off('select', read).off('reInit', read);
    };
  }, [slider]);

  const goTo = (first: number, isSudden = isCalm()) => {
    if (!slider) return;
    slider.scrollTo(Math.max(0, Math.min(first, slider.scrollSnapList().length - 1)), isSudden);
  };
  const stepTo = (find: typeof nextFirst) => {
    const target = find(place, slidesToScroll);
    return target === place.first ? undefined : () => goTo(target);
  };

  return {
    view,
    slidesToShow,
    /** The first slide that shows. */
    first: place.first,
    /** How many slides show whole. */
    visible: place.count - place.last,
    previous: stepTo(previousFirst),
    next: stepTo(nextFirst),
    /** Makes a slide the first that shows, as far as there are slides to fill the row. */
    goTo,
    /** Moves by as little as brings a slide into sight. */
    reveal: (slide: number) => goTo(revealingFirst(place, slide)),
  };
}

export type SliderState = ReturnType<typeof useSlider>;

type Carousel = NonNullable<ReturnType<typeof useEmblaCarousel>[1]>;

const placeOf = (slider: Carousel): SliderPlace => ({
  first: slider.selectedScrollSnap(),
  last: slider.scrollSnapList().length - 1,
  count: slider.slideNodes().length,
});
