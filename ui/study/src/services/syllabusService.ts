import { buildAddress } from '@velmora/framework/addresses';

import { getSyllabusServiceBaseUrl } from './addresses.ts';
import type { TextbookRecord } from './examRecord.ts';
import { ANALYSIS_PATIENCE, callService } from './request.ts';

const PATH = ['v1', 'ai', 'syllabuses'];

/** Where a syllabus can be stored for the analysis; null when there is no such place. */
export function getSyllabusServiceUploadUrl(
  env: string,
  token: string,
  fileName: string,
  tenantId: string,
): Promise<{ id: string; uploadUrl: string } | null> {
  const address = buildAddress(getSyllabusServiceBaseUrl(env), [...PATH, 'upload-url']);
  const place = post<{ id: string; uploadUrl: string }>(
    address,
    { token, tenantId, body: { fileName } },
    'Failed to get signed url',
  );
  return place.catch(reportAs('Error getting syllabus service upload url:'));
}

/** Reads the stored syllabus; null when that fails. */
export function analyzeSyllabus<Analysis>(
  env: string,
  token: string,
  syllabusId: string,
  tenantId: string,
  textbook?: TextbookRecord,
): Promise<Analysis | null> {
  const address = buildAddress(getSyllabusServiceBaseUrl(env), [...PATH, syllabusId, 'analyze']);
  const body = { includeGptResponse: false, textbook };
  return post<Analysis>(address, { token, tenantId, body }, 'Failed to analyze syllabus').catch(
    reportAs('Error analyzing syllabus:'),
  );
}

interface SyllabusCall {
  token: string;
  tenantId: string;
  body: unknown;
}

async function post<Answer>(address: string, call: SyllabusCall, failure: string): Promise<Answer> {
  const { token, tenantId, body } = call;
  const headers = { 'x-tenant-id': tenantId };
  const response = await callService(address, {
    method: 'POST',
    token,
    body,
    headers,
    timeout: ANALYSIS_PATIENCE,
  });
  if (!response.ok) throw new Error(failure);
  return (await response.json()) as Answer;
}

function reportAs(text: string): (error: unknown) => null {
  return (error) => {
    console.error(text, error);
    return null;
  };
}
