import { buildAddress } from '@velmora/framework/addresses';

import { getVantrelsApiBaseUrl } from './addresses.ts';
import type { ExamRecord } from './examRecord.ts';
import { ANALYSIS_PATIENCE, callService, requestRecord, toRecords } from './request.ts';

/** In milliseconds: slow connections need minutes for the largest file. */
const UPLOAD_PATIENCE = 300_000;

/** Exams of the study-video service. The section manager has others: see `sectionManager.ts`. */

interface TocIndex {
  toc: { chapters: { id: string; title: string; number?: number }[]; details: { id: string } };
}

interface BulkExam {
  name: string;
  date: string;
  chapters: readonly { id: string; topics: readonly string[] }[];
}

const ofChannel = (env: string | undefined, channelId: string, ...path: string[]) =>
  buildAddress(getVantrelsApiBaseUrl(env), ['v1', 'courses', channelId, ...path]);

const ofUser = (env: string | undefined, userId: string, channelId: string, ...path: string[]) =>
  buildAddress(getVantrelsApiBaseUrl(env), ['v1', 'users', userId, 'courses', channelId, 'exams', ...path]);

export function getTocIndex(env: string, token: string, channelId: string, tocId: string): Promise<TocIndex> {
  return requestRecord(ofChannel(env, channelId, 'toc', tocId), { token });
}

/** The user's exams of a course. */
export async function getExamPreparations(
  env: string,
  token: string,
  userId: string,
  channelId: string,
): Promise<ExamRecord[]> {
  return toRecords(await requestRecord(ofUser(env, userId, channelId), { token }));
}

export function createExamPreparation(
  env: string,
  token: string,
  userId: string,
  channelId: string,
  tocId: string,
  exam: ExamRecord,
): Promise<ExamRecord> {
  const body = { tocId, exam };
  return requestRecord(ofUser(env, userId, channelId), { method: 'POST', token, body });
}

export function updateExamPreparation(
  env: string,
  token: string,
  userId: string,
  channelId: string,
  tocId: string,
  exam: Pick<ExamRecord, 'id' | 'name' | 'date' | 'chapters'>,
): Promise<ExamRecord | null> {
  const body = { tocId, exam };
  return requestRecord(ofUser(env, userId, channelId, exam.id ?? ''), { method: 'PUT', token, body });
}

export async function deleteExam(
  env: string,
  channelId: string,
  token: string,
  userId: string,
  tocId: string,
  examId: string,
): Promise<void> {
  const address = buildAddress(ofUser(env, userId, channelId, examId), [], { tocId });
  await requestRecord(address, { method: 'DELETE', token });
}

/** Saves a whole plan, with what it was read from. */
export function createBulkExamPreparation(
  env: string,
  token: string,
  userId: string,
  channelId: string,
  exams: readonly BulkExam[],
  tocId: string,
  enrollmentData: unknown,
  fileName: string | undefined,
  orvixCourseIds: readonly string[],
  orvixSectionIds: readonly string[],
  GPTResponse: unknown,
  syllabusId: string | undefined,
): Promise<unknown> {
  const plan = { exams, tocId, enrollmentData, fileName, orvixCourseIds, orvixSectionIds };
  const body = { ...plan, GPTResponse, syllabusId };
  return requestRecord(ofUser(env, userId, channelId, 'bulk'), { method: 'POST', token, body });
}

/** The signed address gets the file alone, never the user's token. */
export async function uploadSyllabusFileObj(signedAddress: string, file: File): Promise<boolean> {
  const signal = AbortSignal.timeout(UPLOAD_PATIENCE);
  const { ok } = await fetch(signedAddress, { method: 'PUT', body: file, signal });
  return ok;
}

/** Reads the uploaded file of that name; false when that can't be done. */
export async function uploadStudySyllabusFile(
  env: string,
  token: string,
  channelId: string,
  fileName: string,
): Promise<unknown> {
  const address = ofChannel(env, channelId, 'syllabus');
  const response = await callService(address, {
    method: 'POST',
    token,
    body: { fileName },
    timeout: ANALYSIS_PATIENCE,
  });
  return response.ok && (await response.json());
}
