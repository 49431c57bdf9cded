import type {
  CourseData,
  CourseRecommendations,
  RecommendationItem,
  StudyCourse,
} from '../services/courses.ts';

/** Every course, whatever its group. */
export const ALL = 'All';
/** What the user's last course recommends, in place of courses. */
export const RECOMMENDS = 'recommends';

/** The courses of the chosen group come first; the others stay behind them, out of use. */
export function orderCourses(
  { courses, groups }: CourseData,
  filter: string,
  hasSeveralRows: boolean,
): StudyCourse[] {
  const group = filter === ALL ? undefined : groups?.find(({ name }) => name === filter);
  const isIn = ({ courseName }: StudyCourse) => !group || group.vantrels.includes(courseName);
  const ordered = [...courses.filter(isIn), ...courses.filter((course) => !isIn(course))].map((course) => ({
    ...course,
    disabled: !isIn(course),
  }));
  const [first, second, ...others] = ordered;
  return hasSeveralRows && first && second ? [second, first, ...others] : ordered;
}

/** Topics to go back to and new ones by turns; a list that runs out leaves its places empty. */
export function arrangeRecommendations(
  { startWithTopics, jumpBackIn, recommendedNext }: CourseRecommendations,
  isNarrow: boolean,
): (RecommendationItem | null)[] {
  if (!jumpBackIn && !recommendedNext) return [...(startWithTopics ?? [])];
  if (isNarrow) return [...(jumpBackIn ?? recommendedNext ?? [])];
  const length = Math.max(jumpBackIn?.length ?? 0, recommendedNext?.length ?? 0);
  return Array.from({ length }, (_, index) => [
    jumpBackIn?.[index] ?? null,
    recommendedNext?.[index] ?? null,
  ]).flat();
}
