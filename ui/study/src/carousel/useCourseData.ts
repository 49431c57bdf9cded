import { keepAsking } from '@velmora/framework/clients';
import { withoutSecrets } from '@velmora/framework/logging';
import { useEffect, useState } from 'react';

import type { UserCallback } from '../provider/useVantrelsUser.ts';
import {
  type CourseData,
  getCourses,
  getPersonalVantrels,
  getRecommendationHelpWith,
  getRecommendationStartWith,
  type StudyCourse,
} from '../services/courses.ts';
import type { UserBook } from '../utilities/courseData.ts';

const MOST_TOPICS = 7;

interface CourseRequest {
  coursesData?: CourseData;
  env: string;
  getUserCallback?: UserCallback;
  isForSkills: boolean;
  isWithRecommendations: boolean;
}

/** The host's courses, else those of the user, else those that everybody sees. */
export function useCourseData(request: CourseRequest): { data?: CourseData; isLoading: boolean } {
  const { coursesData, env, getUserCallback, isForSkills, isWithRecommendations } = request;
  const [fetched, setFetched] = useState<CourseData | 'missing'>();
  useEffect(() => {
    if (coursesData) return undefined;
    return keepAsking(
      () => fetchCourses(env, isForSkills ? undefined : getUserCallback, isWithRecommendations),
      setFetched,
      (error) => {
        console.error('The study-video courses are missing:', withoutSecrets(error));
        // What is shown already stays.
        setFetched((known) => known ?? 'missing');
      },
    );
  }, [coursesData, env, getUserCallback, isForSkills, isWithRecommendations]);
  const data = coursesData ?? (fetched === 'missing' ? undefined : fetched);
  return { data, isLoading: !data && !fetched };
}

async function fetchCourses(
  env: string,
  getUserCallback: UserCallback | undefined,
  isWithRecommendations: boolean,
): Promise<CourseData> {
  const { userId, token } = getUserCallback?.() ?? {};
  if (userId && token) {
    try {
      return await getPersonalVantrels(token, env, isWithRecommendations);
    } catch (error) {
      console.error('The user’s study-video courses are missing:', withoutSecrets(error));
    }
  }
  return getCourses(env);
}

interface FirstStepsRequest {
  data: CourseData | undefined;
  env: string;
  getUserCallback?: UserCallback;
  userBooks?: readonly UserBook[];
  /** Nothing better is known. */
  isWanted: boolean;
}

/** The course of the user's first book, with topics to start with. */
export function useFirstSteps({ data, env, getUserCallback, userBooks, isWanted }: FirstStepsRequest) {
  const [course, setCourse] = useState<StudyCourse>();
  useEffect(() => {
    if (!data || !isWanted) return undefined;
    const mapped = userBooks?.flatMap(
      ({ channelId }) => data.courses.find(({ courseName }) => courseName === channelId) ?? [],
    );
    const [first] = mapped ?? [];
    const token = getUserCallback?.()?.token;
    if (!first || !token) return undefined;
    let isCurrent = true;
    getRecommendationStartWith(token, first.courseName, MOST_TOPICS, env).then(
      (topics) => {
        if (isCurrent && topics.length > 0) {
          setCourse({ ...first, recommendations: { startWithTopics: topics } });
        }
      },
      (error: unknown) => console.error('There are no topics to start with:', withoutSecrets(error)),
    );
    return () => {
      isCurrent = false;
    };
  }, [data, env, getUserCallback, userBooks, isWanted]);
  return isWanted ? course : undefined;
}

/** Tells the service of books for which there is no course yet. */
export function useHelpWithNotice(
  env: string,
  getUserCallback: UserCallback | undefined,
  userBooks: readonly UserBook[] | undefined,
  isForSkills: boolean,
): void {
  useEffect(() => {
    const books = userBooks?.filter(({ channelId }) => !channelId) ?? [];
    const token = getUserCallback?.()?.token;
    if (isForSkills || books.length === 0 || !token) return;
    const titles = books.map(({ bookId, productId, bookName: title }) => ({ bookId, productId, title }));
    getRecommendationHelpWith(token, titles, env).catch(() => undefined);
  }, [env, getUserCallback, userBooks, isForSkills]);
}
