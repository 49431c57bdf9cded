import { buildAddress } from '@velmora/framework/addresses';
import { type RefObject, useEffect, useMemo, useRef, useState } from 'react';

import { useA11yIdBatch, useLegacyId } from '../a11y/ids.ts';
import type { EventFields } from '../analytics/DataLayerQueue.ts';
import { triggerSectionViewEvent, VantrelsEvents } from '../analytics/VantrelsEvents.ts';
import { ShimmerSkeleton } from '../pieces/ShimmerSkeleton.tsx';
import { SrOnlyText } from '../pieces/SrOnlyText.tsx';
import type { UserCallback } from '../provider/useVantrelsUser.ts';
import { DEFAULT_ENVIRONMENT, getVantrelsBaseUrl } from '../services/addresses.ts';
import { type CourseData, CourseSourceTypes, type StudyCourse } from '../services/courses.ts';
import { useText } from '../texts/index.ts';
import { getCourseEnhancedData, type UserBook } from '../utilities/courseData.ts';
import { isGhostUser, siteQuery } from '../utilities/links.ts';
import { BREAKPOINTS, isPartiallyInViewport, useWindowSize } from '../utilities/viewport.ts';
import { CardSlider } from './CardSlider.tsx';
import { ALL, arrangeRecommendations, orderCourses, RECOMMENDS } from './carouselItems.ts';
import { FilterBar } from './FilterBar.tsx';
import { cardWidth } from './sliderLayout.ts';
import { useCourseData, useFirstSteps, useHelpWithNotice } from './useCourseData.ts';

import css from './VantrelsCarousel.module.css';

export interface VantrelsCarouselProps {
  /** The signed-in user; a new function asks for the courses anew. */
  getUserCallback?: UserCallback;
  env?: string;
  containerSource?: string;
  trackingGlobalData?: EventFields;
  openLinkInNewTab?: boolean;
  hideTitle?: boolean;
  numberOfRows?: number;
  onCardClick?: (card: { channelId?: string; numberOfRows: number }) => void;
  onSeeAllClick?: () => void;
  /** The carousel's place on the page, for reports. */
  containerOrder?: number | null;
  withFilter?: boolean;
  /** Shown in place of the service's courses. */
  coursesData?: CourseData;
  additionalTrackingEngines?: (record: EventFields) => void;
  /** Courses for skills that employers look for. */
  itPro?: boolean;
  jobMatch?: boolean;
  defaultFilter?: string;
  title?: string;
  subTitle?: string;
  isWithRecommendations?: boolean;
  userBooks?: readonly UserBook[];
}

/** Study-video courses, or what the user's last one recommends. */
export function VantrelsCarousel(props: VantrelsCarouselProps) {
  const { getUserCallback, env = DEFAULT_ENVIRONMENT, containerSource = 'plusAuthHP', userBooks } = props;
  const { itPro = false, jobMatch = false, isWithRecommendations = false, defaultFilter = ALL } = props;
  const { numberOfRows = 1, withFilter = true, hideTitle = false, coursesData, title } = props;
  const say = useText();
  const sectionId = useLegacyId();
  const [titleId = ''] = useA11yIdBatch('vantrels-carousel', ['label']);
  const section = useRef<HTMLElement>(null);
  const isNarrow = useWindowSize().width < BREAKPOINTS.tabletNewBreakpoint;
  const containerWidth = useWidth(section);
  const [chosen, setChosen] = useState<string>();

  const isForSkills = itPro || jobMatch;
  const { data, isLoading } = useCourseData({
    coursesData,
    env,
    getUserCallback,
    isForSkills,
    isWithRecommendations,
  });
  const shaped = useMemo(
    () => data && getCourseEnhancedData(data, itPro, jobMatch, userBooks),
    [data, itPro, jobMatch, userBooks],
  );
  const recent = isWithRecommendations
    ? shaped?.courses.find(
        ({ recommendations, source }) => recommendations && source === CourseSourceTypes.RECENT,
      )
    : undefined;
  const isWanted = isWithRecommendations && !recent;
  const firstSteps = useFirstSteps({ data, env, getUserCallback, userBooks, isWanted });
  const recommended = recent ?? firstSteps;
  useHelpWithNotice(env, getUserCallback, userBooks, isForSkills);

  const filter = chosen ?? (recommended ? RECOMMENDS : defaultFilter);
  const isRecommending = filter === RECOMMENDS;
  const filters = useMemo(() => {
    const { courses, groups } = shaped ?? {};
    if (!courses?.length || !groups) return [];
    const all = { name: say('All', { count: courses.length }), value: ALL };
    return [all, ...groups.map(({ name }) => ({ name, value: name }))];
  }, [shaped, say]);
  const rows = isNarrow ? 1 : numberOfRows;
  const items = useMemo(() => {
    if (!shaped) return [];
    if (!isRecommending) return orderCourses(shaped, filter, rows > 1);
    return recommended?.recommendations ? arrangeRecommendations(recommended.recommendations, isNarrow) : [];
  }, [shaped, isRecommending, filter, rows, recommended, isNarrow]);

  const events = useCarouselEvents(props, { section, shaped, recommended, isRecommending });
  const vantrelsUrl = shaped?.vantrelsUrls?.[env] ?? getVantrelsBaseUrl(env);
  const order = props.containerOrder ? String(props.containerOrder) : null;
  const shownTitle = withFilter && !hideTitle ? titleId : undefined;

  return (
    <section ref={section} id={sectionId} aria-labelledby={shownTitle} className={css.section}>
      {withFilter && (
        <div className={css.top}>
          {!hideTitle && (
            <h2 id={titleId}>{title || say(itPro ? 'Learn-In-demand-skills' : 'Study-help')}</h2>
          )}
          <FilterBar
            filters={filters}
            hasRecent={recommended !== undefined}
            active={filter}
            labelledBy={shownTitle}
            onChoose={(value) => {
              events.sendEventSelectChannelCategory(value, order);
              setChosen(value);
            }}
          />
        </div>
      )}
      {isLoading && <LoadingCards />}
      {items.length > 0 && (
        <div className={css.region}>
          <CardSlider
            {...props}
            env={env}
            containerSource={containerSource}
            openLinkInNewTab={props.openLinkInNewTab ?? true}
            items={items}
            vantrelsUrl={vantrelsUrl}
            onCardClick={(card) => props.onCardClick?.({ ...card, numberOfRows })}
            darkTexts
            categoryByChannelName={(name) =>
              shaped?.groups
                ? (shaped.groups.find(({ vantrels }) => vantrels.includes(name))?.name ?? '')
                : null
            }
            events={events}
            numberOfRows={rows}
            showIntroCard={false}
            onSeeAllRecommendsClick={() => {
              const query = siteQuery(containerSource, itPro);
              window.open(buildAddress(vantrelsUrl, [recommended?.courseName], query), '_blank', 'noopener');
            }}
            gridSectionHeaderHtmlId={sectionId}
            containerWidth={containerWidth}
            ariaLabelledBy={shownTitle}
            recommendedCourse={isRecommending ? recommended : null}
          />
        </div>
      )}
    </section>
  );
}

/** Keeps the room of the cards that are on their way. */
function LoadingCards() {
  const say = useText();
  const width = cardWidth(useWindowSize().width);
  return (
    <div className={css.loading}>
      <SrOnlyText>{say('Loading')}</SrOnlyText>
      {[0, 1, 2, 3, 4].map((place) => (
        <ShimmerSkeleton key={place} width={width} height={294} />
      ))}
    </div>
  );
}

const UNKNOWN_WIDTH = 400;

function useWidth(element: RefObject<HTMLElement | null>): number {
  const [width, setWidth] = useState(UNKNOWN_WIDTH);
  useEffect(() => {
    const observer = new ResizeObserver(([entry]) => setWidth(entry?.contentRect.width || UNKNOWN_WIDTH));
    if (element.current) observer.observe(element.current);
    return () => observer.disconnect();
  }, [element]);
  return width;
}

interface ShownCourses {
  section: RefObject<HTMLElement | null>;
  shaped: CourseData | undefined;
  recommended: StudyCourse | undefined;
  isRecommending: boolean;
}

/** The carousel's own recorder, and what it reports of the carousel as a whole. */
function useCarouselEvents(props: VantrelsCarouselProps, shown: ShownCourses): VantrelsEvents {
  const { itPro = false, jobMatch = false, numberOfRows = 1, withFilter = true, containerOrder } = props;
  const { section, shaped, recommended, isRecommending } = shown;
  const order = containerOrder ? String(containerOrder) : null;
  const [events] = useState(() => {
    const recorder = new VantrelsEvents(jobMatch);
    const lines = `${numberOfRows} ${numberOfRows === 1 ? 'Line' : 'Lines'}`;
    recorder.updateEventGlobalData(props.trackingGlobalData);
    recorder.updateEventGlobalData({
      user_signed_in: String(Boolean(props.getUserCallback?.()?.token)),
      container_configuration: withFilter ? `${lines} with Filter` : lines,
      container_order: order,
      channel_section: itPro ? 'ITpro' : 'Higher Education',
    });
    recorder.updateAdditionalTrackingEngines(props.additionalTrackingEngines);
    return recorder;
  });

  const hasRecommended = recommended !== undefined;
  useEffect(() => {
    if (!shaped || !section.current) return;
    const isFrom = (source: string) => shaped.courses.some((course) => course.source === source);
    const { BOOK_MAPPING, RECENT } = CourseSourceTypes;
    events.updateEventGlobalData({
      channel_personalized: [BOOK_MAPPING, RECENT].find(isFrom) ?? 'Default',
    });
    const isSeen = window.scrollY === 0 && isPartiallyInViewport(section.current);
    const fold = isSeen ? 'Above Fold' : 'Below Fold';
    if (itPro) events.sendEventLoadITproContainerAboveFold(fold, order);
    else {
      events.sendEventLoadStudyContainerAboveFold(fold, order, {
        container_id: hasRecommended ? 'Vantrels recommendation' : 'Study vantrels',
      });
    }
  }, [events, section, shaped, hasRecommended, itPro, order]);

  useEffect(() => {
    if (itPro || jobMatch) return;
    triggerSectionViewEvent(isRecommending ? 'recommended' : 'other', 'Channel', isGhostUser());
  }, [isRecommending, itPro, jobMatch]);
  return events;
}
