import { keepAsking } from '@velmora/framework/clients';
import { glide } from '@velmora/framework/theme';
import { useEffect, useMemo, useRef, useState } from 'react';

import { triggerExamPrepEvent } from '../analytics/VantrelsEvents.ts';
import { getTocIndex } from '../services/examPreparation.ts';
import type { ChapterOption } from '../services/examRecord.ts';
import type { Course, EnrollmentData, ExamEntry, School, Section } from '../syllabus/extraction.ts';
import { useUploadSyllabus } from '../syllabus/UploadSyllabusProvider.tsx';
import { calculateActiveStepFromEnrollment, getChaptersWithNumber } from '../utilities/examChapters.ts';
import { shortId } from '../utilities/values.ts';
import { saveToSectionManager, saveToStudyVideos, type TocIndex } from './savePlan.ts';

const EVENT = 'user uploads syllabus in ZoroZuzu';
/** In milliseconds: the new row is drawn by then. */
const PAUSE = 100;

/** What was read in a syllabus while it is looked through, and how it becomes the student's exam plan. */
export function useSyllabusReview(uploadedFileName?: string) {
  const flow = useUploadSyllabus();
  const { channelId, locationInApp, extractedData, textbooks, keepReview } = flow;
  const [enrollment, setEnrollment] = useState(() => extractedData ?? {});
  const editDataRef = useRef<HTMLDivElement>(null);
  // Whoever looks something up in the book meanwhile goes on where they were.
  useEffect(() => {
    if (extractedData && enrollment !== extractedData) keepReview(enrollment);
  }, [enrollment, extractedData, keepReview]);

  const { enrollmentData } = enrollment;
  const isbn = enrollmentData?.textbookISBN;
  const findTocId = (wanted: string) => textbooks.find((book) => book.isbn === wanted)?.tocId ?? '';
  const tocId = isbn ? findTocId(isbn) : (enrollmentData?.tocId ?? '');
  const { toc, hasLoaded } = useContents(tocId);
  const availableTocChapters = useMemo(
    (): ChapterOption[] =>
      getChaptersWithNumber(toc?.chapters ?? []).map((chapter) => ({
        ...chapter,
        title: chapter.title ?? '',
      })),
    [toc],
  );

  useEffect(() => {
    if (channelId) triggerExamPrepEvent(EVENT, 'show_confirm', locationInApp, channelId);
  }, [channelId, locationInApp]);

  const updateEnrollment = (change: Partial<EnrollmentData>) =>
    setEnrollment((now) => {
      const changed = { ...now.enrollmentData, ...change };
      const activeStep = calculateActiveStepFromEnrollment(changed);
      return { ...now, enrollmentData: { ...changed, activeStep } };
    });

  const complete = async (confirm: boolean): Promise<void> => {
    const { token, userId = '' } = flow.getUserCallback?.() ?? {};
    if (!token) return;
    const plan = { flow, enrollment, uploadedFileName, tocId, toc };
    try {
      const saved =
        // A classmate's syllabus has no id of its own, by which the study-video service would take it.
        confirm || flow.orvixMode || !flow.vantrelsApi
          ? await saveToSectionManager(plan, token)
          : await saveToStudyVideos(plan, token, userId);
      if (channelId) {
        triggerExamPrepEvent(EVENT, 'complete', locationInApp, channelId);
        if (flow.onSyllabusSaved) {
          triggerExamPrepEvent(
            'Click response to asset recommendation',
            'accept_asset',
            locationInApp,
            channelId,
            { intention: 'Accept', ...RECOMMENDED_SYLLABUS },
          );
        }
      }
      flow.onSyllabusSaved?.(saved.answer, saved.tocId);
    } catch (error) {
      console.error('Error completing syllabus upload:', error);
      throw error;
    }
  };

  return {
    ...flow,
    data: extractedData,
    enrollment,
    editDataRef,
    availableTocChapters,
    initializedEditData: hasLoaded,
    complete,
    addNewExam: () => {
      const exam = { id: shortId(), name: '', date: '', chaptersNumbers: [], chapters: [] };
      setEnrollment((now) => ({ ...now, exams: [...(now.exams ?? []), exam] }));
      setTimeout(() => {
        const rows = editDataRef.current?.querySelectorAll('#add-exam-dates-exams-container > *');
        const row = rows?.[rows.length - 1];
        row?.scrollIntoView({ block: 'center', behavior: glide() });
        row?.querySelector('input')?.focus({ preventScroll: true });
      }, PAUSE);
    },
    updateSchool: (school: School | null) => updateEnrollment({ school }),
    updateCourse: (section: Section, course?: Course, textbookISBN?: string | null) =>
      updateEnrollment({ section, course, ...(textbookISBN && { textbookISBN }) }),
    updateTextbook: (textbookISBN: string) =>
      updateEnrollment({ textbookISBN, tocId: findTocId(textbookISBN) }),
    updateExams: (exams: readonly ExamEntry[]) => setEnrollment((now) => ({ ...now, exams: [...exams] })),
  };
}

/** How reports name a classmate's syllabus. */
export const RECOMMENDED_SYLLABUS = { asset_type: 'syllabus', asset_source: 'adjacent_user' };

/** The contents of the textbook at hand: those of the one before are gone with it. */
function useContents(tocId: string) {
  const flow = useUploadSyllabus();
  const { env, channelId, token, getUserCallback, isUploadSyllabusInitialized, extractedData } = flow;
  const [found, setFound] = useState<{ tocId: string; toc?: TocIndex }>();
  const canAsk = Boolean(channelId && token && extractedData);
  // Without a course there are no textbooks to wait for.
  const isReady = isUploadSyllabusInitialized || !channelId || !token;
  useEffect(() => {
    if (!isReady) return undefined;
    return keepAsking(
      async () => {
        if (!canAsk || !tocId) return undefined;
        // The dialog can stand for longer than a token lasts.
        const { token: current = '' } = getUserCallback?.() ?? {};
        const { toc } = await getTocIndex(env, current, channelId ?? '', tocId);
        return toc as TocIndex;
      },
      (toc) => setFound({ tocId, toc }),
      (error) => {
        console.error('Error fetching textbooks or toc index:', error);
        // The rest can be looked through meanwhile.
        setFound((known) => known ?? { tocId });
      },
    );
  }, [isReady, canAsk, env, getUserCallback, channelId, tocId]);
  return { toc: found?.tocId === tocId ? found.toc : undefined, hasLoaded: found !== undefined };
}
