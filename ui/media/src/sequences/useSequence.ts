import { useEffect, useEffectEvent, useMemo, useState } from 'react';

import { useMediaPlace } from '../controls/place/mediaPlace.ts';
import { useTimer } from '../controls/useTimer.ts';
import { useReport } from '../core/useReport.ts';
import {
  type CourseRules,
  fillLine,
  goOn,
  jump,
  phaseTime,
  shownSlide,
  startCourse,
  step,
  togglePlaying,
} from './sequenceCourse.ts';
import { type ImageSequenceData, readTimes } from './sequenceData.ts';

export interface SequenceProps {
  data: ImageSequenceData;
  /** The slide to begin with. */
  currentIndex?: number;
  /** Plays from the start. */
  isPlaying?: boolean;
  additionalGaData?: Record<string, unknown>;
  analyticsEventData?: Record<string, unknown>;
}

/** The course of a sequence, and all that its views and bars can do with it. */
export function useSequence(props: SequenceProps, rules: CourseRules, isOpen: boolean) {
  const { data } = props;
  const { isShown } = useMediaPlace();
  const times = useMemo(() => readTimes(data), [data]);
  const max = times.length;
  const [course, setCourse] = useState(() =>
    startCourse(
      Math.min(props.currentIndex || 0, Math.max(0, max - 1)),
      props.isPlaying === true,
      Date.now(),
    ),
  );
  const report = useReport(data.additionalGaData, props.additionalGaData, props.analyticsEventData);
  const tell = (action: string) => report({ category: 'UCA', action, data: { Title: data.title } });

  const timer = useTimer();
  const { value, isPlaying } = course;
  const goOnLater = useEffectEvent(() =>
    timer.start(phaseTime(course, times, rules), () =>
      setCourse((now) => (now.isPlaying ? goOn(now, max, rules, Date.now()) : now)),
    ),
  );
  // Another view begins the phase anew, and so fills its line from where it begins.
  useEffect(() => {
    if (isPlaying && isShown) goOnLater();
    return timer.stop;
  }, [value, isPlaying, isShown, isOpen, timer]);

  const imageIndex = shownSlide(course, max, rules);
  return {
    data,
    max,
    value,
    isPlaying,
    /** Places of the progress bar. */
    hasEnd: rules.hasEnd,
    imageIndex,
    slide: data.gallery[imageIndex],
    /** To whose title and caption the bar turns. */
    current: data.gallery[Math.min(Math.floor(value), max - 1)],
    /** In milliseconds. */
    transitionTimeout: course.isSudden ? 0 : (times[imageIndex]?.fade ?? 0),
    transitionSpeed: times[imageIndex]?.fadeSpeed ?? 'none',
    fillOf: (line: number) => fillLine(line, course, times),
    handlePlay: () => {
      tell(isPlaying ? 'Pause' : 'Play');
      setCourse(togglePlaying(course, max, rules, Date.now()));
    },
    /** To a slide, or to a place on its line, as a share of that. */
    handleProgressClick: (index: number, pressedAt?: number) => {
      tell(index > value ? 'MoveNext' : 'MovePrev');
      setCourse(jump(course, index, pressedAt, times[index], Date.now()));
    },
    handleForwardClick: () => setCourse(step(course, true, max, rules, Date.now())),
    handleRewindClick: () => setCourse(step(course, false, max, rules, Date.now())),
  };
}

export type Sequence = ReturnType<typeof useSequence>;
