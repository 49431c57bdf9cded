import type { BookshelfEntry } from '@velmora/contract';
import { joinPath } from '@velmora/framework/connection';
import { env, isZintra } from '@velmora/framework/environment';
import { getObjectInStorage } from '@velmora/framework/storage';

import { fetchFile, isGone, storeFile } from '../files/fetchFile.ts';
import { fetchBookResources, listProduct, type QueueOptions } from '../resources/index.ts';
import { isEpub } from './bookExtraction.ts';

/** How the user record names the users whose books are kept in the second region. */
const SECOND_REGION_IDENTITY = 'SIN';

/**
 * Fetches what comes with a book beside its pages: a book can be read without it. Fails as long as some of it may
 * still come. Of a Zintra book's resources that is the list; the user chooses which to have here.
 */
export async function fetchBookExtras(entry: BookshelfEntry, options: QueueOptions): Promise<void> {
  const parts = [
    ...(isZintra() || isEpub(entry) ? [] : [fetchPageLabels(entry, options.signal)]),
    isZintra() ? listProduct(entry.id, options.signal) : fetchBookResources(entry.id, options),
  ];
  for (const part of await Promise.allSettled(parts)) {
    // Many books have neither.
    if (part.status === 'rejected' && !isGone(part.reason)) throw part.reason;
  }
}

/** Stores what the pages of a page-image book are called. */
export async function fetchPageLabels(entry: BookshelfEntry, signal?: AbortSignal): Promise<void> {
  await fetchLabelFile(getLabelAddress(entry), entry.contentPath ?? '', signal);
}

export async function fetchLabelFile(address: string, folder: string, signal?: AbortSignal): Promise<void> {
  const { content } = await fetchFile(address, { signal });
  await storeFile(joinPath(folder, 'pagelabels'), content);
}

function getLabelAddress({ id }: BookshelfEntry): string {
  const user = getObjectInStorage<{ identityRef?: string }>('tarvikUsers');
  const isOfSecondRegion = user?.identityRef === SECOND_REGION_IDENTITY;
  return `${isOfSecondRegion ? env.PAGE_LABEL_SIN_META_URL : env.PAGE_LABEL_META_URL}${id}.json`;
}
