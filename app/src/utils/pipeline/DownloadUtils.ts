import type { BookshelfEntry, DownloadFailure, WrappedBook } from '@velmora/contract';
import { withoutSecrets } from '@velmora/framework/logging';

import type { Progress } from '../files/fetchFile.ts';
import {
  cancelResourceTransfers,
  fetchResource,
  forgetResourceTransfers,
  openResourceTransfer,
} from '../resources/resourceTransfers.ts';
import { fetchLabelFile } from './bookExtras.ts';
import { cancelArchive, fetchArchive, type TransferError } from './bookTransfer.ts';

/** Downloads that the page makes itself, for callers that are told of them by their own functions. */
export class DownloadUtils {
  static cancelDownload = cancelArchive;
  static downloadCancel = cancelResourceTransfers;
  static refreshDownloadCancel = forgetResourceTransfers;

  /** The hook for failures gets the download record itself when the archive came but can't be stored. */
  static downloadFile(
    entry: BookshelfEntry,
    address: string,
    savePath: string,
    onStart: (entry: BookshelfEntry) => void,
    onFailure: (record: DownloadFailure | WrappedBook) => void,
    onEnd: (record: WrappedBook) => void,
    onProgress: (entry: BookshelfEntry, progress: Progress) => void,
    onComplete: (error: null, record: WrappedBook) => void,
  ): void {
    onStart(entry);
    fetchArchive(entry, address, savePath, { onProgress: (progress) => onProgress(entry, progress) }).then(
      (record) => {
        onComplete(null, record);
        onEnd(record);
      },
      (error: TransferError) => onFailure(error.record),
    );
  }

  /** The book goes on without page labels when they can't be had. */
  static downloadPageLabels(address: string, folder: string, onComplete: () => void): void {
    fetchLabelFile(address, folder)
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
    const signal = openResourceTransfer();
    fetchResource(address, savePath, signal).then(
      () => {
        resource.filePath = savePath;
        onEnd(resource, onComplete);
      },
      (error: unknown) => onFailure(error, signal.aborted),
    );
  }
}
