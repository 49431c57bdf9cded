import { buildAddress } from '@velmora/framework/addresses';
import { isRecord } from '@velmora/framework/values';

import { getSectionManagerBaseUrl } from './addresses.ts';
import type { ExamRecord, TextbookRecord } from './examRecord.ts';
import { callService } from './request.ts';

export interface SchoolRecord {
  id: string;
  name: string;
  shortName?: string;
}

interface ExamSave {
  env: string;
  token: string;
  exam: ExamRecord;
  textbook?: TextbookRecord;
}

/** What a save of one exam yields: the exam, or why there is none. */
type SaveOutcome = { data: ExamRecord } | { error: string };

const PLAIN_JSON = { 'content-type': 'application/json' };

const at = (env: string | undefined, path: readonly string[], query?: Record<string, string | undefined>) =>
  buildAddress(getSectionManagerBaseUrl(env), path, query);

export async function getSchools(env: string): Promise<SchoolRecord[]> {
  return readListOr([], await callService(at(env, ['v1', 'schools'])));
}

export async function getSchoolCoursesBySubject<Course extends object>(
  env: string,
  schoolId: string,
  subject: string,
): Promise<Course[]> {
  return readListOr([], await callService(at(env, ['v1', 'schools', schoolId, 'courses'], { subject })));
}

/** The section that the user takes, by the sections of the course platform, else by its courses. */
export async function searchUserSection<Section>(
  env: string,
  channel: string,
  token: string,
  orvixCourseIds: readonly string[] = [],
  orvixSectionIds: readonly string[] = [],
): Promise<Section | null> {
  const orvixSectionId = orvixSectionIds.join(',');
  const ids = orvixSectionId ? { orvixSectionId } : { orvixCourseId: orvixCourseIds.join(',') };
  const address = at(env, ['api', 'section-manager', 'sections'], { channel, ...ids });
  try {
    const response = await callService(address, { token, headers: PLAIN_JSON });
    return response.ok ? ((await response.json()) as Section) : null;
  } catch (error) {
    console.error('error:', messageOf(error));
    return null;
  }
}

export async function getCourseTextbooks(
  env: string,
  channel: string,
  token: string,
): Promise<TextbookRecord[] | null> {
  const read = () => callService(at(env, ['v1', 'textbooks'], { channel }), { token });
  return read().then(
    (response) => readListOr(null, response),
    () => null,
  );
}

/** All exams of the user, or what stands in for them when they can't be read. */
export async function getExams<Missing = ExamRecord[]>(
  env: string,
  token: string,
  missing: Missing = [] as Missing,
): Promise<ExamRecord[] | Missing> {
  return callService(at(env, ['user', 'exams']), { token, headers: PLAIN_JSON }).then(
    (response) => readListOr(missing, response),
    () => missing,
  );
}

/** Null when the exam is still there. */
export async function deleteExam(env: string, token: string, examId: string): Promise<unknown> {
  const call = { method: 'DELETE', token, headers: PLAIN_JSON } as const;
  return callService(at(env, ['user', 'exams', examId]), call).then(
    (response) => readOr(null, response),
    () => null,
  );
}

export async function createExamPreparation({ env, token, exam, textbook }: ExamSave): Promise<SaveOutcome> {
  try {
    const body = { ...toSentExam(exam, textbook), orvix_course_id: exam.orvix_course_id ?? '' };
    const response = await callService(at(env, ['user', 'exams']), { method: 'POST', token, body });
    const saved = await readOr<Partial<ExamRecord>>({}, response);
    return saved.id ? { data: saved as ExamRecord } : { error: response.statusText };
  } catch (error) {
    return { error: messageOf(error) };
  }
}

export async function updateExamPreparation({ env, token, exam, textbook }: ExamSave): Promise<SaveOutcome> {
  try {
    const address = at(env, ['user', 'exams', exam.alternateId ?? exam.id ?? '']);
    const body = toSentExam(exam, textbook);
    const response = await callService(address, { method: 'PUT', token, body });
    const answer = (await response.json()) as { result?: ExamRecord; status?: string };
    return response.ok && answer.result?.id
      ? { data: answer.result }
      : { error: String(answer.status ?? response.statusText) };
  } catch (error) {
    return { error: messageOf(error) };
  }
}

interface ExamPlan {
  env: string;
  token: string;
  exams: readonly unknown[];
  orvixCourseIds?: readonly string[];
  orvixSectionIds?: readonly string[];
  textbookId?: string;
  textbook?: TextbookRecord;
}

/** Saves a whole plan; fails when it wasn't taken. */
export async function createBulkExamPreparation(plan: ExamPlan): Promise<unknown> {
  const { env, token, exams, orvixCourseIds = [], orvixSectionIds = [], textbookId, textbook } = plan;
  const body = {
    exams,
    textbookId,
    textbook,
    orvix_course_id: orvixCourseIds.join(','),
    orvix_section_id: orvixSectionIds.join(','),
  };
  try {
    const response = await callService(at(env, ['user', 'exams', 'bulk']), { method: 'POST', token, body });
    if (!response.ok) throw new Error('response not ok');
    return await response.json();
  } catch (error) {
    console.error('error:', messageOf(error));
    throw error;
  }
}

/** Where a syllabus can be stored; an empty record when there is no such place. */
export async function getSignedUrlSectionAPI(
  env: string,
  token: string,
  courseId: string,
  fileName: string,
): Promise<unknown> {
  const address = at(env, ['syllabus', 'presignedUrl']);
  const response = await callService(address, { method: 'POST', token, body: { courseId, fileName } });
  return response.ok ? ((await response.json()) as { url: string }).url : {};
}

function toSentExam({ chapters, ...exam }: ExamRecord, textbook?: TextbookRecord): Record<string, unknown> {
  return {
    ...exam,
    chapters_seq: chapters.map(({ number }) => number).join(','),
    textbookId: exam.textbookId ?? textbook?.velmoraId,
    ...(textbook?.velmoraId ? {} : { textbook }),
  };
}

/** What stands in for an answer that is no success, or no JSON. */
async function readOr<Answer>(substitute: Answer, response: Response): Promise<Answer> {
  if (!response.ok) return substitute;
  return response.json().then(
    (answer: Answer) => answer,
    () => substitute,
  );
}

/** What stands in for an answer that is no list of records. */
async function readListOr<Item extends object, Missing>(
  substitute: Missing,
  response: Response,
): Promise<Item[] | Missing> {
  const list = await readOr<unknown>(undefined, response);
  return Array.isArray(list) ? (list.filter(isRecord) as Item[]) : substitute;
}

function messageOf(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}
