import { getMainProcess } from '@velmora/framework/connection';
import { NetworkUtils } from '@velmora/network';
import axios, { isAxiosError } from 'axios';

const CHECK_INTERVAL = 10_000;
/** A connection over which nothing has come for so many checks is taken for lost. */
const MAX_SILENT_CHECKS = 6;

export interface Progress {
  loaded: number;
  total?: number | undefined;
}

export interface FetchOptions {
  signal?: AbortSignal | undefined;
  /** Whether the content servers' cookies are sent. */
  withCredentials?: boolean;
  onProgress?: (progress: Progress) => void;
}

class LostConnectionError extends Error {
  constructor(address: string) {
    super(`Nothing more has come from ${new URL(address).host}`);
    this.name = 'LostConnectionError';
  }
}

export class FileWriteError extends Error {
  constructor(path: string, cause: unknown) {
    super(`A downloaded file could not be stored: ${path}`, { cause });
    this.name = 'FileWriteError';
  }
}

/** Fetches a file whole. A transfer ends by itself when the machine goes offline or the server goes silent. */
export async function fetchFile(
  address: string,
  { signal, onProgress, withCredentials = false }: FetchOptions = {},
): Promise<{ status: number; content: Blob }> {
  const connection = new AbortController();
  let silentChecks = 0;
  const watchdog = setInterval(() => {
    silentChecks += 1;
    if (NetworkUtils.isHostReachable() && silentChecks < MAX_SILENT_CHECKS) return;
    connection.abort(new LostConnectionError(address));
  }, CHECK_INTERVAL);
  try {
    const { status, data } = await axios.get<Blob>(address, {
      adapter: 'fetch',
      responseType: 'blob',
      withCredentials,
      signal: AbortSignal.any([connection.signal, ...(signal ? [signal] : [])]),
      onDownloadProgress: (progress) => {
        silentChecks = 0;
        onProgress?.(progress);
      },
    });
    if (isStrayPage(address, data))
      throw new Error(`A web page came in place of a file of ${new URL(address).host}`);
    return { status, content: data };
  } catch (error) {
    signal?.throwIfAborted();
    connection.signal.throwIfAborted();
    throw error;
  } finally {
    clearInterval(watchdog);
  }
}

/** A network that wants a sign-in sends its own page for every file, as a success. */
function isStrayPage(address: string, { type }: Blob): boolean {
  const namesOtherKind = /\.(?!(x?html?|php|aspx?|jsp)$)[a-z\d]+$/i.test(new URL(address).pathname);
  return namesOtherKind && type.startsWith('text/html');
}

/** Whether a server has said that there is no such file for this user, which no further attempt would change. */
export function isGone(error: unknown): boolean {
  return isAxiosError(error) && [403, 404, 410].includes(error.response?.status ?? 0);
}

/** Fails with a `FileWriteError`. */
export async function storeFile(path: string, content: Blob): Promise<void> {
  try {
    await getMainProcess().files.write(path, content);
  } catch (error) {
    throw new FileWriteError(path, error);
  }
}
