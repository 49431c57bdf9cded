import { type CourseData, CourseSourceTypes, type StudyCourse } from '../services/courses.ts';

/** A book of the user, and the course that goes with it. */
export interface UserBook {
  bookId?: string;
  productId?: string;
  bookName?: string;
  thumbnailUrl?: string;
  /** Empty for a book without a course. */
  channelId?: string | null;
}

/** The courses of one variant. Those that the user has begun come first, then those of the user's books. */
export function getCourseEnhancedData(
  data: CourseData,
  isPro = false,
  isJobMatch = false,
  bookMappings: readonly UserBook[] = [],
): CourseData {
  const chosen = chooseVariant(data, isPro, isJobMatch);
  const courses = chosen.courses.map((course) => withBook(course, bookMappings));
  const isFrom = (source: string) => (course: StudyCourse) => course.source === source;
  const isRecent = isFrom(CourseSourceTypes.RECENT);
  const isMapped = isFrom(CourseSourceTypes.BOOK_MAPPING);
  return {
    ...chosen,
    courses: [
      ...courses.filter(isRecent),
      ...courses.filter(isMapped),
      ...courses.filter((course) => !isRecent(course) && !isMapped(course)),
    ],
  };
}

function chooseVariant(data: CourseData, isPro: boolean, isJobMatch: boolean): CourseData {
  if (isPro && data.proCourses) return { ...data, courses: data.proCourses, groups: data.proGroups };
  if (isJobMatch && data.jobMatchCourses) {
    return { ...data, courses: data.jobMatchCourses, groups: data.jobMatchGroups };
  }
  return data;
}

function withBook(course: StudyCourse, mappings: readonly UserBook[]): StudyCourse {
  const book = mappings.find(({ channelId }) => channelId === course.courseName);
  if (!book || course.source === CourseSourceTypes.RECENT) return course;
  return {
    ...course,
    source: CourseSourceTypes.BOOK_MAPPING,
    bookImage: book.thumbnailUrl,
    bookName: book.bookName,
  };
}
