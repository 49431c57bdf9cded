import { useCallback, useEffect, useRef, useState } from 'react';

import type { UserCallback } from '../provider/useVantrelsUser.ts';
import { getChannelChapters } from '../services/channels.ts';
import { getTocIndex } from '../services/examPreparation.ts';
import {
  type ChapterOption,
  type ExamRecord,
  type TextbookRecord,
  toTextbookId,
} from '../services/examRecord.ts';
import { getCourseTextbooks, searchUserSection } from '../services/sectionManager.ts';
import type { SyllabusExtraction } from '../syllabus/extraction.ts';
import { getChaptersWithNumber, getExamWithChapters } from '../utilities/examChapters.ts';
import { buildExtractionFromSection, type SectionRecord } from './classmateSyllabus.ts';
import { isSameExam, openExamService } from './examService.ts';

interface CoursePlace {
  env: string;
  channelId?: string;
  getUserCallback?: UserCallback;
  orvixCourseIds?: readonly string[];
  orvixSectionIds?: readonly string[];
  /** Whether the study-video service keeps new exams, rather than the section manager. */
  vantrelsApi: boolean;
}

/** A textbook of the course, with the chapters that exams can cover. */
interface CourseBook {
  textbook?: TextbookRecord;
  tocId: string;
  chapters: readonly ChapterOption[];
}

export interface CourseExams {
  exams: readonly ExamRecord[];
  /** One of the two services didn't answer. */
  isPartial: boolean;
  /** Ids of those that only the other of the two services knows. */
  elsewhere: ReadonlySet<string | undefined>;
  /** By the ids that exams have for them; the first stands in for exams without one. */
  books: ReadonlyMap<string, CourseBook>;
  /** What a classmate's syllabus says, where the student has no exams yet. */
  shared?: SyllabusExtraction;
}

/** Two courses of a student can have the same exams: what changes in one place is news for the others. */
const news = new EventTarget();

/** The student's exams of a course; nothing while they are on their way. */
export function useCourseExams(place: CoursePlace) {
  const { env, channelId, getUserCallback, orvixCourseIds, orvixSectionIds, vantrelsApi } = place;
  const [found, setFound] = useState<CourseExams | 'failed'>();
  const [attempt, setAttempt] = useState(0);
  const isReading = useRef(false);

  useEffect(() => {
    let isWanted = true;
    isReading.current = true;
    readCourse({ env, channelId, getUserCallback, orvixCourseIds, orvixSectionIds, vantrelsApi }).then(
      (course) => {
        if (!isWanted) return;
        isReading.current = false;
        // What is shown already stays.
        setFound((known) => (isLess(course, known) ? known : course));
      },
      (error: unknown) => {
        console.warn('The exams of the course are missing:', error);
        if (!isWanted) return;
        isReading.current = false;
        setFound((known) => known ?? 'failed');
      },
    );
    return () => {
      isWanted = false;
    };
  }, [env, channelId, getUserCallback, orvixCourseIds, orvixSectionIds, vantrelsApi, attempt]);

  const reload = useCallback(() => setAttempt((count) => count + 1), []);
  const own = useRef(false);
  useEffect(() => {
    const hear = () => {
      if (!own.current) reload();
    };
    news.addEventListener('change', hear);
    return () => news.removeEventListener('change', hear);
  }, [reload]);
  const tellOthers = useCallback(() => {
    own.current = true;
    news.dispatchEvent(new Event('change'));
    own.current = false;
  }, []);

  const setExams = useCallback(
    (change: (exams: readonly ExamRecord[]) => readonly ExamRecord[]) => {
      setFound((now) => (now && now !== 'failed' ? { ...now, exams: change(now.exams) } : now));
      // An answer that is on its way doesn't know of the change yet.
      if (isReading.current) reload();
      tellOthers();
    },
    [reload, tellOthers],
  );
  const refresh = useCallback(() => {
    reload();
    tellOthers();
  }, [reload, tellOthers]);
  return { course: found, setExams, refresh };
}

function isLess({ isPartial, exams }: CourseExams, known?: CourseExams | 'failed'): boolean {
  return isPartial && typeof known === 'object' && known.exams.length >= exams.length;
}

async function readCourse(place: CoursePlace): Promise<CourseExams> {
  const { env, channelId = '', getUserCallback, orvixCourseIds = [], orvixSectionIds = [] } = place;
  const token = getUserCallback?.()?.token ?? '';
  const [answers, textbooks] = await Promise.all([
    Promise.allSettled([true, false].map((isChannel) => openExamService(isChannel, place).list())),
    getCourseTextbooks(env, channelId, token),
  ]);
  const [ofChannel = [], ofStudent = []] = answers.map((one) =>
    one.status === 'fulfilled' ? one.value : [],
  );

  const idsOf = (book: TextbookRecord) =>
    [toTextbookId(channelId, book), book.velmoraId ?? ''].filter(Boolean);
  const ofCourse = ofStudent.filter(
    ({ textbookId }) =>
      textbookId?.startsWith(`vantrels:${channelId}:`) ||
      textbooks?.some(({ velmoraId }) => velmoraId && velmoraId === textbookId),
  );
  // A plan that was confirmed lies with the section manager, whichever of them keeps the others.
  const [own, others] = place.vantrelsApi ? [ofChannel, ofCourse] : [ofCourse, ofChannel];
  const elsewhere = others.filter((exam) => !own.some((one) => isSameExam(one, exam)));

  const exams = [...own, ...elsewhere];
  const failure = answers.find((one) => one.status === 'rejected');
  // It could be that there are some: this is no empty list.
  if (failure && exams.length === 0) throw failure.reason;
  if (failure) console.warn('Some exams of the course are missing:', failure.reason);
  const used = (textbooks ?? []).filter((book) =>
    exams.some(({ textbookId }) => idsOf(book).includes(textbookId ?? '')),
  );
  const first = used[0] ?? textbooks?.find(({ tocId }) => tocId);
  const books = await Promise.all([...new Set([first, ...used])].map((book) => readBook(place, token, book)));
  const byId = new Map(
    books.flatMap((book) => (book.textbook ? idsOf(book.textbook) : ['']).map((id) => [id, book])),
  );

  const hasClass = orvixCourseIds.length > 0 || orvixSectionIds.length > 0;
  const section =
    exams.length === 0 && hasClass
      ? await searchUserSection<SectionRecord>(env, channelId, token, orvixCourseIds, orvixSectionIds)
      : null;
  const shared = section?.SectionDate?.length ? buildExtractionFromSection(section) : undefined;
  return {
    isPartial: failure !== undefined,
    exams: exams.map((exam) => getExamWithChapters(exam, findBook(byId, exam)?.chapters)),
    elsewhere: new Set(elsewhere.map(({ id }) => id)),
    books: byId,
    shared,
  };
}

/** The textbook of an exam, or of the course. */
export function findBook(books: CourseExams['books'], exam?: ExamRecord): CourseBook | undefined {
  return books.get(exam?.textbookId ?? '') ?? books.values().next().value;
}

/** The chapters of the book, else those of the channel: there is no exam without one. */
async function readBook({ env, channelId = '' }: CoursePlace, token: string, textbook?: TextbookRecord) {
  const tocId = textbook?.tocId ?? '';
  const contents = tocId
    ? await getTocIndex(env, token, channelId, tocId).catch((error: unknown) => {
        console.warn(
          'The chapters of a textbook are missing, those of its channel stand in for them:',
          error,
        );
        return undefined;
      })
    : undefined;
  const chapters = getChaptersWithNumber(contents?.toc.chapters ?? []);
  if (chapters.length > 0) return { textbook, tocId, chapters };
  const channel = await getChannelChapters(env, token, channelId);
  return {
    textbook,
    tocId,
    chapters: channel.chapters.map(({ id, title }, index) => ({ id, title, number: index + 1 })),
  };
}
