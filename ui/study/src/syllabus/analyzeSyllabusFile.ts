import { triggerExamPrepEvent } from '../analytics/VantrelsEvents.ts';
import { uploadStudySyllabusFile, uploadSyllabusFileObj } from '../services/examPreparation.ts';
import { getSignedUrlSectionAPI } from '../services/sectionManager.ts';
import { analyzeSyllabus, getSyllabusServiceUploadUrl } from '../services/syllabusService.ts';
import type { SyllabusAnalysisAnswer, SyllabusExtraction } from './extraction.ts';
import type { UploadSyllabusContextValue } from './UploadSyllabusProvider.tsx';

interface StorePlace {
  address: unknown;
  /** By which the syllabus service knows the file. */
  syllabusId?: string;
}

/** Stores the file, has it read and hands over what it says. Fails with what to tell of it. */
export async function analyzeSyllabusFile(
  flow: UploadSyllabusContextValue,
  file: File,
  tenantId: string,
): Promise<void> {
  const { env, channelId, syllabusAPI, locationInApp, onStateChange } = flow;
  const token = flow.getUserCallback?.()?.token;
  if (!channelId && !syllabusAPI) throw new Error('Channel ID not exists');
  if (!token) throw new Error('Token not exists');

  const { address, syllabusId } = syllabusAPI
    ? await findPlace(env, token, file.name, tenantId)
    : { address: await getSignedUrlSectionAPI(env, token, channelId ?? '', file.name) };
  if (typeof address !== 'string' || !address) throw new Error('Failed to get signed URL');

  onStateChange?.('UPLOAD_START');
  if (!(await uploadSyllabusFileObj(address, file))) throw new Error('Failed to upload syllabus file');
  onStateChange?.('UPLOAD_COMPLETE');
  onStateChange?.('ANALYZE_START');
  const answer = syllabusId
    ? await analyzeSyllabus<SyllabusAnalysisAnswer>(env, token, syllabusId, tenantId, flow.textbook)
    : ((await uploadStudySyllabusFile(env, token, channelId ?? '', file.name)) as SyllabusExtraction | false);
  if (!answer) throw new Error('Failed to analyze syllabus');
  onStateChange?.('ANALYZE_COMPLETE');

  if (syllabusId) flow.onComplete?.(answer as SyllabusAnalysisAnswer);
  flow.setUploadedData(answer, syllabusId, file.name);
  if (channelId) {
    triggerExamPrepEvent('user uploads syllabus in ZoroZuzu', 'uploaded_syllabus', locationInApp, channelId);
  }
  flow.onUploadSuccess?.(file.name);
}

async function findPlace(
  env: string,
  token: string,
  fileName: string,
  tenantId: string,
): Promise<StorePlace> {
  const place = await getSyllabusServiceUploadUrl(env, token, fileName, tenantId);
  if (!place) throw new Error('Failed to get signed URL');
  if (!place.id) throw new Error('Syllabus id is missing from the signed URL response');
  return { address: place.uploadUrl, syllabusId: place.id };
}
