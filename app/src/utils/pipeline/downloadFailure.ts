import { isAxiosError } from 'axios';

import { FileWriteError } from './DownloadUtils.ts';
import type { DownloadFailureReason } from './downloadState.ts';

/** What a disk answers that is full, or closed to the user; the main process passes the wording on. */
const DISK_ERROR = /\b(ENOSPC|EDQUOT|EROFS|EACCES|EPERM|EIO)\b/;

export interface FailureFacts {
  /** The pipeline's own error. */
  cause: unknown;
  hasArchive: boolean;
  /** The answer to the request for the archive; an error page is saved like an archive. */
  serverStatus?: number | undefined;
}

export function findFailureReason({ cause, hasArchive, serverStatus }: FailureFacts): DownloadFailureReason {
  const status = serverStatus ?? (isAxiosError(cause) ? cause.response?.status : undefined) ?? 0;
  if (status >= 400) return 'unavailable';
  const message = cause instanceof Error ? cause.message : '';
  if (cause instanceof FileWriteError || DISK_ERROR.test(message)) return 'storage';
  if (hasArchive) return 'damaged';
  return cause instanceof TypeError ? 'unavailable' : 'connection';
}
