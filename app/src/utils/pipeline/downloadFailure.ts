import type { WrappedBook } from '@velmora/contract';
import { getMainProcess } from '@velmora/framework/connection';

import { FileWriteError } from '../files/fetchFile.ts';
import { getPipelineValues } from './bookFolders.ts';
import { TransferError } from './bookTransfer.ts';
import type { DownloadFailureReason } from './downloadState.ts';

/** What a disk answers that is full, or closed to the user; the main process passes the wording on. */
const DISK_ERROR = /\b(ENOSPC|EDQUOT|EROFS|EACCES|EPERM|EIO)\b/;

/** Why a book did not come here, for its reader; the record is that of an archive that did come. */
export async function findFailureReason(
  error: unknown,
  record?: WrappedBook,
): Promise<DownloadFailureReason> {
  const transfer = error instanceof TransferError ? error : undefined;
  const cause = transfer?.cause ?? error;
  // Zintra archives are saved whatever the server answers, an error page, too.
  if (((transfer?.record ?? record)?.serverStatus ?? 0) >= 400) return 'unavailable';
  if (cause instanceof FileWriteError || (cause instanceof Error && DISK_ERROR.test(cause.message))) {
    return 'storage';
  }
  if (record) return 'damaged';
  if (await isDiskFull(transfer?.size ?? 0)) return 'storage';
  return cause instanceof TypeError ? 'unavailable' : 'connection';
}

/**
 * The page holds an archive on the disk of the browser's profile, mostly the one of the books, before it is
 * stored. Where there is no room the transfer fails as if the connection were lost.
 */
async function isDiskFull(archiveSize: number): Promise<boolean> {
  try {
    const { USER_DATA_DOWNLOAD_PATH } = await getPipelineValues();
    const free = await getMainProcess().request('file-space', USER_DATA_DOWNLOAD_PATH);
    return free < 2 * archiveSize;
  } catch {
    return false;
  }
}
