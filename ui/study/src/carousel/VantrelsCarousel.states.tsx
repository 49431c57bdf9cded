import type { ComponentStates } from '@velmora/framework/components';

import { VantrelsEvents } from '../analytics/VantrelsEvents.ts';
import type { CourseRecommendations } from '../services/courses.ts';
import { CardSlider } from './CardSlider.tsx';
import { SAMPLE_COURSES, SAMPLE_FIRST_STEPS, SAMPLE_RECOMMENDATIONS } from './sampleCourses.ts';
import { VantrelsCarousel } from './VantrelsCarousel.tsx';

const withRecommendations = (recommendations: CourseRecommendations) => ({
  ...SAMPLE_COURSES,
  courses: SAMPLE_COURSES.courses.map((course) =>
    course.source === 'Recent' ? { ...course, recommendations } : course,
  ),
});

const SKILLS = {
  ...SAMPLE_COURSES,
  proCourses: SAMPLE_COURSES.courses.slice(2),
  proGroups: [],
  jobMatchCourses: SAMPLE_COURSES.courses.slice(0, 2),
  jobMatchGroups: SAMPLE_COURSES.groups,
};

const intro = (recommendations?: CourseRecommendations, isPro = false) => (
  <CardSlider
    items={recommendations ? (recommendations.startWithTopics ?? []) : SAMPLE_COURSES.courses}
    recommendedCourse={recommendations && { ...SAMPLE_COURSES.courses[0]!, recommendations }}
    showIntroCard
    itPro={isPro}
    containerWidth={1100}
    events={new VantrelsEvents()}
    vantrelsUrl="/channels/"
    darkTexts
    onSeeAllClick={() => {}}
    onSeeAllRecommendsClick={() => {}}
  />
);

export const componentStates: ComponentStates = {
  component: 'VantrelsCarousel',
  states: {
    courses: () => <VantrelsCarousel coursesData={SAMPLE_COURSES} />,
    'one group': () => <VantrelsCarousel coursesData={SAMPLE_COURSES} defaultFilter="Mathematics" />,
    'two rows': () => <VantrelsCarousel coursesData={SAMPLE_COURSES} numberOfRows={2} />,
    'the course at hand': () => (
      <VantrelsCarousel coursesData={withRecommendations(SAMPLE_RECOMMENDATIONS)} isWithRecommendations />
    ),
    'first steps': () => (
      <VantrelsCarousel coursesData={withRecommendations(SAMPLE_FIRST_STEPS)} isWithRecommendations />
    ),
    'for skills': () => <VantrelsCarousel coursesData={SKILLS} itPro />,
    'for a job': () => <VantrelsCarousel coursesData={SKILLS} jobMatch title="Close the gap" />,
    'with an intro header': () => intro(),
    'with an intro header for skills': () => intro(undefined, true),
    'with an intro header to first steps': () => intro(SAMPLE_FIRST_STEPS),
  },
};
