import { Slider, useSlider } from '@velmora/framework/slider';
import { Children, type ReactNode, type Ref, useImperativeHandle } from 'react';
import { makeStyles } from 'tss-react/mui';

import { CAROUSEL_OFFSET } from '../../foundation/cards/useCarouselOffset.ts';
import { SlideArrowLeft, SlideArrowRight } from './SlideArrow.tsx';

export interface CarouselHandle {
  /** Spelt so by hosts. */
  gotToSlide: (index: number) => void;
}

interface CardCarouselProps {
  /** A slide each. */
  children: ReactNode;
  /** Without it the children stand as they are. */
  enableSlider?: boolean;
  enableArrowNav?: boolean;
  /** In pixels. */
  gap?: number;
  /** Places the arrows in the head of the card around the carousel. */
  dots?: boolean;
  onNavigation?: (direction: 'Next' | 'Previous') => void;
  disableArrows?: boolean;
  ref?: Ref<CarouselHandle>;
}

const useStyles = makeStyles({ name: 'CardCarousel' })({
  root: { position: 'relative' },
  arrows: { display: 'flex', justifyContent: 'flex-end', gap: 9, marginBottom: 12 },
  inHead: {
    position: 'absolute',
    // Past the card's paddings, which the offset counts in: beside its title.
    top: `calc(var(${CAROUSEL_OFFSET}, -88px) + 36px)`,
    insetInlineEnd: 0,
    margin: 0,
  },
});

/** Cards in a row that moves by as many as show. */
export function CardCarousel({ enableSlider = false, children, ...props }: CardCarouselProps) {
  // Other cards begin at their own start.
  const key = Children.toArray(children)
    .map((child) => (child as { key?: string }).key)
    .join(' ');
  return enableSlider ? (
    <Row key={key} {...props}>
      {children}
    </Row>
  ) : (
    children
  );
}

function Row({
  children,
  enableArrowNav = true,
  gap = 12,
  dots = false,
  onNavigation,
  disableArrows = false,
  ref,
}: Omit<CardCarouselProps, 'enableSlider'>) {
  const { classes, cx } = useStyles();
  const slider = useSlider();
  useImperativeHandle(ref, () => ({ gotToSlide: (index) => slider.goTo(index, true) }));
  const { previous, next } = slider;
  const move = (direction: 'Next' | 'Previous', step: (() => void) | undefined) =>
    step
      ? () => {
          onNavigation?.(direction);
          step();
        }
      : null;
  const hasArrows = dots || (enableArrowNav && !disableArrows);
  return (
    <div className={classes.root}>
      {hasArrows && (previous ?? next) && (
        <div className={cx(classes.arrows, dots && classes.inHead)}>
          <SlideArrowLeft onClick={move('Previous', previous)} />
          <SlideArrowRight onClick={move('Next', next)} />
        </div>
      )}
      <Slider slider={slider} gap={gap} track={{ role: 'list' }} slideProps={() => ({ role: 'listitem' })}>
        {children}
      </Slider>
    </div>
  );
}
