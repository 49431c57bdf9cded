import { Slider, useSlider } from '@velmora/framework/slider';
import { type CSSProperties, type ReactNode, useEffect, useState } from 'react';

import { useA11yIdBatch } from '../a11y/ids.ts';
import { ChevronLeftIcon } from '../icons/icons.tsx';
import type { RecommendationItem, StudyCourse } from '../services/courses.ts';
import { useText } from '../texts/index.ts';
import { useWindowSize } from '../utilities/viewport.ts';
import { type CardSurroundings, ChannelCard } from './ChannelCard.tsx';
import { RecommendationsIntro, VantrelsIntro } from './IntroHeader.tsx';
import type { RecommendationMode } from './recommendationAssets.ts';
import { RecommendationCard } from './RecommendationCard.tsx';
import { CARD_GAP, cardWidth, isInView, layOutSlider } from './sliderLayout.ts';

import cards from './cards.module.css';
import css from './CardSlider.module.css';

export interface CardSliderProps extends CardSurroundings {
  /** Courses; or recommendations, where nothing leaves a place empty. */
  items: readonly (StudyCourse | RecommendationItem | null)[];
  /** Whose recommendations the items are. */
  recommendedCourse?: StudyCourse | null;
  numberOfRows?: number;
  /** An intro header takes the first place. */
  showIntroCard?: boolean;
  containerWidth: number;
  title?: string;
  subTitle?: string;
  onSeeAllClick?: () => void;
  onSeeAllRecommendsClick?: () => void;
  gridSectionHeaderHtmlId?: string;
  containerOrder?: number | null;
  ariaLabelledBy?: string;
  /** The arrows stand further out. */
  newUi?: boolean;
}

/** The moves are seen first, then the arrows follow. */
const PAGE_DELAY = 500;

/** Cards in pages. Another set of them begins at its start. */
export function CardSlider(props: CardSliderProps) {
  const { items, recommendedCourse } = props;
  const courses = items as readonly StudyCourse[];
  const key = recommendedCourse ? 'recommendations' : courses.map(({ courseName }) => courseName).join('-');
  return <Pages key={key} {...props} />;
}

function Pages(props: CardSliderProps) {
  const { items, recommendedCourse, showIntroCard = false, numberOfRows = 1, containerWidth, events } = props;
  const say = useText();
  const { width: windowWidth } = useWindowSize();
  const introCount = showIntroCard ? 1 : 0;
  const layout = layOutSlider({
    windowWidth,
    containerWidth,
    count: items.length + introCount,
    numberOfRows,
  });
  const { slidesPerView, pageCount } = layout;
  const [currentPage, setCurrentPage] = useState(1);
  const slider = useSlider({ slidesToScroll: slidesPerView });
  const { first } = slider;
  // The slides are also dragged, and a window of another size shows others.
  useEffect(() => {
    const page = Math.ceil(first / slidesPerView) + 1;
    const timer = setTimeout(() => setCurrentPage(page), PAGE_DELAY);
    return () => clearTimeout(timer);
  }, [first, slidesPerView]);
  const [carouselId = ''] = useA11yIdBatch('carousel', ['self']);

  const children = recommendedCourse
    ? drawRecommendations(props, recommendedCourse)
    : drawCourses(props, (place) => isInView(place, { first, slidesPerView, numberOfRows }), currentPage);
  const columns = Array.from({ length: Math.ceil(children.length / numberOfRows) }, (_, column) =>
    children.slice(column * numberOfRows, (column + 1) * numberOfRows),
  );
  const turn = (direction: 'Left' | 'Right', move: (() => void) | undefined) => () => {
    events.sendEventClickChannelContainerCarousel(direction, String(currentPage));
    move?.();
  };
  const arrow = { newUi: props.newUi, carouselId };
  const slideIds = useA11yIdBatch(
    'slider',
    columns.map((_, column) => `slide-${column}`),
  );

  return (
    <div
      data-keeps-focus
      className={[css.slider, numberOfRows === 1 && 'oneRow'].filter(Boolean).join(' ')}
      style={{ '--card-width': `${cardWidth(windowWidth)}px` } as CSSProperties}
    >
      {currentPage > 1 && (
        <Arrow
          {...arrow}
          place={css.previous}
          label={say('Show-previous')}
          onClick={turn('Left', slider.previous)}
        />
      )}
      <Slider
        slider={slider}
        gap={CARD_GAP}
        track={{
          id: carouselId,
          role: 'group',
          'aria-roledescription': say('Carousel'),
          'aria-labelledby': props.ariaLabelledBy,
          'aria-live': recommendedCourse ? undefined : 'polite',
        }}
        slideProps={
          recommendedCourse
            ? undefined
            : (column) => ({
                id: slideIds[column],
                role: 'group',
                'aria-roledescription': say('Slide'),
                'aria-label': say('Place', { place: column + 1, count: columns.length }),
              })
        }
      >
        {columns.map((column, index) => (
          <div key={index} className={css.column}>
            {column}
          </div>
        ))}
      </Slider>
      {currentPage < pageCount && (
        <Arrow {...arrow} place={css.next} label={say('Show-next')} onClick={turn('Right', slider.next)} />
      )}
    </div>
  );
}

interface ArrowProps {
  place: string | undefined;
  label: string;
  carouselId: string;
  newUi?: boolean;
  onClick: () => void;
}

function Arrow({ place, label, carouselId, newUi = false, onClick }: ArrowProps) {
  return (
    <button
      type="button"
      className={`${css.arrow} ${place}`}
      data-new={newUi}
      aria-label={label}
      aria-controls={carouselId}
      onClick={onClick}
    >
      <ChevronLeftIcon />
    </button>
  );
}

function drawCourses(
  props: CardSliderProps,
  isFocusable: (place: number) => boolean,
  currentSlide: number,
): ReactNode[] {
  const { showIntroCard = false, onSeeAllClick, containerOrder, events } = props;
  const courses = props.items as readonly StudyCourse[];
  const introCount = showIntroCard ? 1 : 0;
  const seeAll = () => {
    events.sendEventClickSeeAllChannelContainerLink(
      'See all',
      containerOrder ? String(containerOrder) : null,
    );
    onSeeAllClick?.();
  };
  return [
    ...(showIntroCard
      ? [
          <VantrelsIntro
            key="intro"
            itPro={props.itPro}
            gridSectionHeaderHtmlId={props.gridSectionHeaderHtmlId}
            title={props.title}
            subTitle={props.subTitle}
            isFocusable={isFocusable(0)}
            onSeeAllClick={onSeeAllClick && seeAll}
          />,
        ]
      : []),
    ...courses.map((course, index) => (
      <ChannelCard
        key={course.courseName}
        {...pickSurroundings(props)}
        {...course}
        currentSlide={currentSlide}
        isFocusable={!course.disabled && isFocusable(index + introCount)}
      />
    )),
  ];
}

function drawRecommendations(props: CardSliderProps, course: StudyCourse): ReactNode[] {
  const items = props.items as readonly (RecommendationItem | null)[];
  const isStart = course.recommendations?.startWithTopics !== undefined;
  const modes: RecommendationMode[] = isStart ? ['startWithTopics'] : ['jumpBackIn', 'recommendedNext'];
  return [
    ...(props.showIntroCard
      ? modes.map((mode) => (
          <RecommendationsIntro
            key={mode}
            mode={mode}
            course={course}
            onClickAll={props.onSeeAllRecommendsClick}
          />
        ))
      : []),
    ...items.map((item, index) =>
      item ? (
        <RecommendationCard
          key={`${item.assetId} ${index}`}
          {...pickSurroundings(props)}
          item={item}
          course={course}
          mode={modes[index % modes.length]!}
        />
      ) : (
        <div key={index} className={cards.empty} />
      ),
    ),
  ];
}

function pickSurroundings(props: CardSliderProps): CardSurroundings {
  const { env, itPro, containerSource, vantrelsUrl, openLinkInNewTab, darkTexts } = props;
  const { categoryByChannelName, events, onCardClick } = props;
  return {
    env,
    itPro,
    containerSource,
    vantrelsUrl,
    openLinkInNewTab,
    darkTexts,
    categoryByChannelName,
    events,
    onCardClick,
  };
}
