import type { UserCallback } from '../provider/useVantrelsUser.ts';
import * as studyVideos from '../services/examPreparation.ts';
import {
  type ChapterOption,
  type ExamRecord,
  type TextbookRecord,
  toTextbookId,
} from '../services/examRecord.ts';
import * as sectionManager from '../services/sectionManager.ts';
import { getExamWithChapters } from '../utilities/examChapters.ts';

/** Whose exams, and of which course. */
export interface ExamPlace {
  env: string;
  channelId?: string;
  /** Id of the textbook's table of contents. */
  tocId?: string;
  textbook?: TextbookRecord;
  getUserCallback?: UserCallback;
}

/** What students write of an exam. */
export type ExamPart = 'name' | 'date' | 'chapters';

/** One way to a student's exams. All of it fails with why it couldn't be done. */
export interface ExamService {
  list: () => Promise<ExamRecord[]>;
  /** Adds an exam, or changes the one with its id; gives it back as it is kept. */
  save: (exam: ExamRecord) => Promise<ExamRecord>;
  remove: (examId: string) => Promise<void>;
}

/** The study-video service keeps exams by course, the section manager all exams of a student. */
export function openExamService(vantrelsApi: boolean, place: ExamPlace): ExamService {
  const { userId = '', token = '' } = place.getUserCallback?.() ?? {};
  const service = (vantrelsApi ? openStudyVideos : openSectionManager)(place, userId, token);
  return {
    ...service,
    remove: async (examId) => {
      try {
        await service.remove(examId);
      } catch (error) {
        // It may be gone all the same: the answer was lost, or another device was first.
        if ((await service.list()).some(({ id }) => id === examId)) throw error;
      }
    },
  };
}

/**
 * An exam that couldn't be saved, as it is sent again. What was sent before may have arrived, or another device has
 * deleted the exam meanwhile: this one takes the place of the one that is there, else it is added.
 */
export async function prepareAgain(
  service: ExamService,
  exam: ExamRecord,
  sent: ExamRecord,
  { textbook }: ExamPlace,
): Promise<ExamRecord> {
  // The section manager lists the exams of other courses, too.
  const book = textbook?.alternateId || textbook?.velmoraId || '';
  const isSent = ({ name, date, textbookId }: ExamRecord) =>
    name === sent.name && date === sent.date && (textbookId ?? book).endsWith(book);
  const exams = await service.list();
  const { id, alternateId } = exams.find(exam.id ? (one) => isSameExam(one, exam) : isSent) ?? {};
  return { ...exam, id, alternateId };
}

/** The exam with those parts that nobody has touched here as another device may have made them since. */
export async function withNews(
  service: ExamService,
  exam: ExamRecord,
  untouched: readonly ExamPart[],
  chapters?: readonly ChapterOption[],
): Promise<ExamRecord> {
  const exams = await service.list();
  const there = exams.find((one) => isSameExam(one, exam));
  const now = there && getExamWithChapters(there, chapters);
  const news = untouched.filter((name) => now && now[name].length > 0).map((name) => [name, now?.[name]]);
  return { ...exam, ...(Object.fromEntries(news) as Partial<ExamRecord>) };
}

function openStudyVideos(place: ExamPlace, userId: string, token: string): ExamService {
  const { env, channelId = '', tocId = '' } = place;
  return {
    list: () => studyVideos.getExamPreparations(env, token, userId, channelId),
    save: async (exam) => {
      const { id, name, date, chapters } = exam;
      const saved = id
        ? await studyVideos.updateExamPreparation(env, token, userId, channelId, tocId, {
            id,
            name,
            date,
            chapters,
          })
        : await studyVideos.createExamPreparation(env, token, userId, channelId, tocId, exam);
      if (!saved?.id) throw new Error('The exam was not taken');
      return saved;
    },
    remove: (examId) => studyVideos.deleteExam(env, channelId, token, userId, tocId, examId),
  };
}

function openSectionManager(place: ExamPlace, _userId: string, token: string): ExamService {
  const { env } = place;
  return {
    list: async () => {
      const exams = await sectionManager.getExams(env, token, null);
      if (!exams) throw new Error('The section manager doesn’t tell its exams');
      return exams;
    },
    save: async (exam) => {
      const save = exam.id ? sectionManager.updateExamPreparation : sectionManager.createExamPreparation;
      const outcome = await save({ env, token, exam, textbook: nameTextbook(place) });
      if ('error' in outcome) throw new Error(outcome.error);
      return outcome.data;
    },
    remove: async (examId) => {
      if (!(await sectionManager.deleteExam(env, token, examId))) throw new Error('The exam is still there');
    },
  };
}

/** Exams name their textbook together with the course that goes with it. */
function nameTextbook({ channelId, textbook }: ExamPlace): TextbookRecord | undefined {
  return textbook && { ...textbook, id: toTextbookId(channelId, textbook) };
}

/** Some exams have a second id, by which they are known as well. */
export function isSameExam(one: ExamRecord, other: ExamRecord): boolean {
  return (other.alternateId !== undefined && other.alternateId === one.alternateId) || other.id === one.id;
}
