import { fetchFile, storeFile } from '../files/fetchFile.ts';

/** The transfers that a cancelling reaches. */
let transfers: AbortController[] = [];

/** Opens a transfer, or several that belong together; it also ends with the given signal. */
export function openResourceTransfer(signal?: AbortSignal): AbortSignal {
  const transfer = new AbortController();
  transfers.push(transfer);
  return signal ? AbortSignal.any([transfer.signal, signal]) : transfer.signal;
}

export function cancelResourceTransfers(): void {
  for (const transfer of transfers) transfer.abort(new Error('Download cancelled by the user'));
}

export function forgetResourceTransfers(): void {
  transfers = [];
}

/** Fails with a `FileWriteError` when the file came but can't be stored. */
export async function fetchResource(address: string, path: string, signal: AbortSignal): Promise<void> {
  const { content } = await fetchFile(address, { signal });
  await storeFile(path, content);
}
