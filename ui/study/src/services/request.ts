import { isRecord } from '@velmora/framework/values';

interface ServiceCall {
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** Token of the signed-in user; calls without one are public. */
  token?: string;
  /** Sent as JSON. */
  body?: unknown;
  headers?: Readonly<Record<string, string>>;
  /** Milliseconds after which the service counts as silent. */
  timeout?: number;
}

const PATIENCE = 10_000;
/** Reading a syllabus takes its time. */
export const ANALYSIS_PATIENCE = 120_000;

const JSON_TYPE = { 'Content-Type': 'application/json' };

/** Asks a service. What it answers is the caller's to judge. */
export function callService(address: string, call: ServiceCall = {}): Promise<Response> {
  const { method = 'GET', token, body, headers, timeout = PATIENCE } = call;
  return fetch(address, {
    method,
    signal: AbortSignal.timeout(timeout),
    headers: {
      ...(token === undefined ? {} : { Authorization: `Bearer ${token}`, ...JSON_TYPE }),
      ...headers,
    },
    ...(body === undefined ? {} : { body: JSON.stringify(body) }),
  });
}

/** The answer's record; any other answer than a success is an error that names its status. */
export async function requestRecord<Answer>(address: string, call?: ServiceCall): Promise<Answer> {
  const response = await callService(address, call);
  if (!response.ok) throw new Error(`${response.status} ${response.statusText}`);
  return (await response.json()) as Answer;
}

/** The records of a list that was answered. What is no list is a failure of the service. */
export function toRecords<Item extends object>(list: unknown): Item[] {
  if (!Array.isArray(list)) throw new Error('The service has sent no list.');
  return list.filter(isRecord) as Item[];
}
