import { getMainProcess } from '@velmora/framework/connection';
import { withoutSecrets } from '@velmora/framework/logging';

import { FileWriteError } from '../files/fetchFile.ts';
import { adoptAddress, toRecordKey } from './resourceAddresses.ts';
import { finishResource, getResourceSavePath, storeRecord } from './resourceFiles.ts';
import { fetchResource, openResourceTransfer } from './resourceTransfers.ts';
import { type ResourceRecord, STATUS } from './resourceTypes.ts';

interface Outcome {
  /** A copy of the given record with its local path; missing when the resource did not come. */
  record?: ResourceRecord;
  isCancelled: boolean;
}

/** Fetches one resource of a book. It ends with all transfers of the application, or by the signal alone. */
export async function downloadResource(
  bookId: string,
  given: ResourceRecord,
  batch?: AbortSignal,
): Promise<Outcome> {
  const record = { ...given };
  const { address } = adoptAddress(record);
  if (!address) return { isCancelled: false };
  record.bookId ??= bookId;
  record.local_id ??= toRecordKey(bookId, address);
  const signal = openResourceTransfer(batch);
  try {
    const path = await getResourceSavePath(bookId, address);
    await fetchResource(address, path, signal);
    record.filePath = path;
    await finishResource(record, true, bookId);
  } catch (error) {
    console.error('A resource was not downloaded:', withoutSecrets(error));
    if (error instanceof FileWriteError) void storeRecord({ ...record, status: STATUS.FAILED });
    return { isCancelled: signal.aborted };
  }
  if (record.status === STATUS.COMPLETED) return { record, isCancelled: false };
  // A package that can't be unpacked is no local copy.
  await dropFailedResource(record, record.filePath);
  return { isCancelled: false };
}

export async function dropFailedResource(record: ResourceRecord, filePath: string): Promise<void> {
  record.status = STATUS.FAILED;
  void storeRecord(record);
  try {
    await getMainProcess().files.remove(filePath);
  } catch (error) {
    console.error('A resource was not deleted:', error);
  }
}
