import axios, { AxiosError, type AxiosInstance, type AxiosResponse, isAxiosError } from 'axios';

import { getSignedIn, type SignedIn } from '../storage/signedIn.ts';

/** A service that pages ask, read anew where it can change: settings are loaded late, tokens are renewed. */
export interface ServiceRow {
  address: () => string;
  /** Milliseconds; without one a request may take as long as it likes. */
  timeout?: () => number;
  headers?: (user: SignedIn) => Record<string, string | undefined>;
  /** Adds what the client needs besides, once it is made. */
  prepare?: (client: AxiosInstance) => void;
}

/** Gives the way to a service, for the package that asks it. The client is made for the first request. */
export function defineService({ address, timeout, headers, prepare }: ServiceRow): () => AxiosInstance {
  let client: AxiosInstance | undefined;
  return () => (client ??= createClient());

  function createClient(): AxiosInstance {
    const created = axios.create();
    created.interceptors.request.use((request) => {
      request.baseURL ??= address();
      request.timeout ||= timeout?.() ?? 0;
      for (const [name, value] of Object.entries(headers?.(getSignedIn()) ?? {})) {
        if (value !== undefined && !request.headers.has(name)) request.headers.set(name, value);
      }
      return request;
    });
    created.interceptors.response.use(refuseText, nameNetworkFailure);
    prepare?.(created);
    return created;
  }
}

/**
 * All services answer in JSON, which is a record by now. A network that wants a sign-in sends its own page in
 * their place, as a success: taken for an answer, it would pass for a note that was stored.
 */
function refuseText(answer: AxiosResponse<unknown>): AxiosResponse<unknown> {
  const { config, data, request } = answer;
  if (typeof data !== 'string' || data === '' || config.responseType) return answer;
  // What follows the path may hold a token.
  const message = `What came from ${config.url?.split('?', 1)[0]} is no answer of the service.`;
  throw new AxiosError(message, AxiosError.ERR_BAD_RESPONSE, config, request, answer);
}

/**
 * The browser tells a page only that the network failed. What it knows besides decides the code, so that
 * callers can tell a passing state of the machine from a refusal of the service.
 */
function nameNetworkFailure(error: unknown): Promise<never> {
  if (isAxiosError(error) && error.code === 'ERR_NETWORK') {
    error.code = navigator.onLine ? 'ERR_NETWORK_IO_SUSPENDED' : 'ERR_INTERNET_DISCONNECTED';
  }
  throw error;
}
