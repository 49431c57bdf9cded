import type { BookshelfEntry, DownloadFailure, WrappedBook } from '@velmora/contract';
import { getHost, joinPath, withoutSecrets } from '@velmora/framework';
import axios, { isCancel, isAxiosError, type AxiosRequestConfig } from 'axios';

import { NetworkUtils } from '../network/index.ts';

const ONLINE_CHECK_INTERVAL = 10_000;
/** A connection over which nothing has come for so many checks is taken for lost. */
const MAX_SILENT_CHECKS = 6;

export interface Progress {
  loaded: number;
  total?: number | undefined;
}

export class FileWriteError extends Error {
  constructor(path: string, cause: unknown) {
    super(`A downloaded file could not be stored: ${path}`, { cause });
    this.name = 'FileWriteError';
  }
}

/** Downloads that the page makes itself: archives of Kestro books, page labels and resources. */
export class DownloadUtils {
  private static currentRequest: AbortController | undefined;
  private static resourceRequests: AbortController[] = [];

  /** The hook for failures gets the download record itself when the archive came but can't be stored. */
  static downloadFile(
    entry: BookshelfEntry,
    address: string,
    savePath: string,
    onStart: (entry: BookshelfEntry) => void,
    onFailure: (record: DownloadFailure | WrappedBook, error: unknown) => void,
    onEnd: (record: WrappedBook) => void,
    onProgress: (entry: BookshelfEntry, progress: Progress) => void,
    onComplete: (error: null, record: WrappedBook) => void,
  ): void {
    const request = new AbortController();
    DownloadUtils.currentRequest = request;
    const record: WrappedBook = { fileSavePath: savePath, book: entry };
    let isLost = false;
    let downloadedSize = 0;
    let silentChecks = 0;

    const run = async () => {
      await getHost().files.remove(savePath).catch(logError);
      onStart(entry);
      const watchdog = setInterval(() => {
        silentChecks += 1;
        if (NetworkUtils.isHostReachable() && silentChecks < MAX_SILENT_CHECKS) return;
        isLost = true;
        request.abort();
      }, ONLINE_CHECK_INTERVAL);
      try {
        return await fetchFile(address, {
          signal: request.signal,
          withCredentials: true,
          onDownloadProgress: (progress) => {
            silentChecks = 0;
            if (!progress.total) return;
            downloadedSize = progress.loaded;
            onProgress(entry, progress);
          },
        });
      } finally {
        clearInterval(watchdog);
        if (DownloadUtils.currentRequest === request) DownloadUtils.currentRequest = undefined;
      }
    };

    run().then(
      async ({ status, data }) => {
        Object.assign(record, { serverStatus: status, downloadedSize });
        try {
          await store(savePath, data);
        } catch (error) {
          onFailure(record, error);
          return;
        }
        onComplete(null, record);
        onEnd(record);
      },
      (error: unknown) => {
        const isAborted = isCancel(error) && !isLost;
        console.error('error: FileDownload ', withoutSecrets(error));
        console.error('error: isAborted ', isAborted);
        const serverStatus = (isAxiosError(error) && error.response?.status) || 0;
        onFailure({ book: entry, isAborted, serverStatus, downloadedSize }, error);
      },
    );
  }

  static cancelDownload(): void {
    DownloadUtils.currentRequest?.abort();
  }

  /** The book goes on without page labels when they can't be had. */
  static downloadPageLabels(
    address: string,
    folder: string,
    onComplete: () => void,
    signal?: AbortSignal,
  ): void {
    fetchFile(address, signal ? { signal } : {})
      .then(({ data }) => store(joinPath(folder, 'pagelabels'), data))
      .catch((error: unknown) => {
        console.error('DownloadUtils ::: downloadPageLabels --> err', withoutSecrets(error));
      })
      .finally(onComplete);
  }

  static downloadResource<Resource extends { filePath?: string }, Complete>(
    resource: Resource,
    address: string,
    savePath: string,
    _onStart: (resource: Resource) => void,
    onFailure: (error: unknown, isCancelled: boolean) => void,
    onEnd: (resource: Resource, onComplete: Complete) => void,
    onComplete: Complete,
  ): void {
    DownloadUtils.fetchResource(address, savePath).then(
      () => {
        resource.filePath = savePath;
        onEnd(resource, onComplete);
      },
      (error: unknown) => onFailure(error, isCancel(error)),
    );
  }

  /** Fails with a `FileWriteError` when the file came but can't be stored. */
  static async fetchResource(address: string, savePath: string): Promise<void> {
    const { signal } = DownloadUtils.openResourceRequest();
    const { data } = await fetchFile(address, { signal });
    await store(savePath, data);
  }

  /** A handle that `downloadCancel` reaches. */
  static openResourceRequest(): AbortController {
    const request = new AbortController();
    DownloadUtils.resourceRequests.push(request);
    return request;
  }

  static downloadCancel(): void {
    for (const request of DownloadUtils.resourceRequests) {
      request.abort(new Error('Download cancelled by the user'));
    }
  }

  static refreshDownloadCancel(): void {
    DownloadUtils.resourceRequests = [];
  }
}

function fetchFile(address: string, options: AxiosRequestConfig = {}) {
  return axios.get<Blob>(address, { adapter: 'fetch', responseType: 'blob', ...options });
}

async function store(path: string, content: Blob): Promise<void> {
  try {
    await getHost().files.write(path, content);
  } catch (error) {
    throw new FileWriteError(path, error);
  }
}

function logError(error: unknown): void {
  console.error('error: FileDownload ', error);
}
