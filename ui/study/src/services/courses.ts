import { buildAddress } from '@velmora/framework/addresses';

import { DEFAULT_ENVIRONMENT, getVantrelsApiBaseUrl } from './addresses.ts';
import { requestRecord, toRecords } from './request.ts';

/** Why a course stands on the user's list; those without a source are the service's own choice. */
export const CourseSourceTypes = { RECENT: 'Recent', BOOK_MAPPING: 'Book Mapping' } as const;

/** An entry of a course's recommendations: a topic, a film or a set of practice questions. */
export interface RecommendationItem {
  assetId?: string;
  /** "GUIDED" unless told, or "EXAM_PREP" for a practice set. */
  type?: string;
  /** "multiple-choice", or one of the kinds of films. */
  assetType?: string;
  /** "concept", "example" or "practice". */
  assetContentType?: string | null;
  /** A question has its text here, which may hold markup. */
  assetTitle?: string;
  assetUrl?: string;
  thumbUrl?: string;
  topicTitle?: string;
  chapterTitle?: string;
  /** Segments of the item's address on the study-video site. */
  tutorSeoUrl?: string;
  chapterSeoUrl?: string;
  topicSeoUrl?: string;
  /** "12:40" */
  topicDuration?: string;
  numOfAssets?: number;
  assetMetadata?: { views?: number; rank?: number; comments?: number };
}

export interface CourseRecommendations {
  startWithTopics?: readonly RecommendationItem[];
  jumpBackIn?: readonly RecommendationItem[];
  recommendedNext?: readonly RecommendationItem[];
}

/** A course of the study-video site, which the site calls a channel. */
export interface StudyCourse {
  /** Its id, and a segment of its address. */
  courseName: string;
  title: string;
  source?: string;
  tutor?: { name: string; image: string };
  /** Counts under the title, such as a number of videos. */
  actions?: readonly { number: number | string; text: string }[];
  /** Their addresses are paths of the study-video site. */
  popularTopics?: readonly { topicTitle: string; url: string }[];
  channelFlow?: string;
  comingSoon?: boolean;
  recommendations?: CourseRecommendations;
  /** Picture and name of the user's book that goes with the course. */
  bookImage?: string;
  bookName?: string;
  /** Outside of the chosen group. */
  disabled?: boolean;
}

export interface CourseFilter {
  name: string;
  /** Names of courses. */
  vantrels: readonly string[];
}

export interface CourseData {
  courses: readonly StudyCourse[];
  groups?: readonly CourseFilter[];
  proCourses?: readonly StudyCourse[];
  proGroups?: readonly CourseFilter[];
  jobMatchCourses?: readonly StudyCourse[];
  jobMatchGroups?: readonly CourseFilter[];
  /** From the name of an environment to the study-video site there. */
  vantrelsUrls?: Readonly<Record<string, string>>;
}

export interface UnmappedBook {
  bookId?: string;
  productId?: string;
  title?: string;
}

export async function getPersonalVantrels(
  token: string,
  env = DEFAULT_ENVIRONMENT,
  recommendations = false,
): Promise<CourseData> {
  const query = recommendations ? { recommendations: 'true' } : {};
  const address = buildAddress(getVantrelsApiBaseUrl(env), ['v1', 'courses'], query);
  return readCourses(await requestRecord(address, { token }));
}

/** The courses as anybody sees them. */
export async function getCourses(env?: string): Promise<CourseData> {
  return readCourses(
    await requestRecord(buildAddress(getVantrelsApiBaseUrl(env), ['v1', 'courses', 'public'])),
  );
}

/** One odd record must not hide all others. */
function readCourses(data: CourseData): CourseData {
  const coursesOf = (list: unknown) => toRecords<StudyCourse>(list).filter(({ courseName }) => courseName);
  const groupsOf = (list: unknown) =>
    toRecords<CourseFilter>(list).filter(({ name, vantrels }) => name && Array.isArray(vantrels));
  const { groups, proCourses, proGroups, jobMatchCourses, jobMatchGroups } = data;
  return {
    ...data,
    courses: coursesOf(data.courses),
    groups: groups && groupsOf(groups),
    proCourses: proCourses && coursesOf(proCourses),
    proGroups: proGroups && groupsOf(proGroups),
    jobMatchCourses: jobMatchCourses && coursesOf(jobMatchCourses),
    jobMatchGroups: jobMatchGroups && groupsOf(jobMatchGroups),
  };
}

export function getRecommendationStartWith(
  token: string,
  courseName: string,
  maxAssets = 3,
  env = DEFAULT_ENVIRONMENT,
): Promise<RecommendationItem[]> {
  const path = ['v1', 'recommendations', 'startWith', 'courses', courseName];
  return requestRecord(buildAddress(getVantrelsApiBaseUrl(env), path, { maxAssets }), { token });
}

/** Tells the service for which books the user would need a course. */
export function getRecommendationHelpWith(
  token: string,
  books: readonly UnmappedBook[],
  env = DEFAULT_ENVIRONMENT,
): Promise<unknown> {
  const address = buildAddress(getVantrelsApiBaseUrl(env), ['v1', 'recommendations', 'helpwith']);
  return requestRecord(address, { method: 'POST', token, body: { books } });
}
