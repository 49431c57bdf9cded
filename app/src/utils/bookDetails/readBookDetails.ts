import { isPDF } from '@velmora/framework/books';
import { CONSTANTS } from '@velmora/framework/constants';
import { isZintra } from '@velmora/framework/environment';
import { getStore } from '@velmora/framework/stores';

import type { AssetRecord } from '../assets/assetRecord.ts';
import { createPageIds } from '../assets/pageIds.ts';
import type { BookObject } from '../epub/index.ts';
import type { StoredBook } from '../pipeline/index.ts';
import { BookContentUtils } from './BookContentUtils.ts';
import { type BookDetails, describeLayout } from './bookDetails.ts';
import { startsWithCover, toSpdfTocItems } from './spdfBookDetails.ts';
import { readStoredAsset } from './storedAsset.ts';
import { toTocItems } from './tocItems.ts';
import { ZintraBookContentUtils } from './ZintraBookContentUtils.ts';

/** Tells whose access cookies are cleared once the details are there. */
const OPEN_TYPE = 'contentType';

/** The reader's description of a book that is on disk, whatever its kind; its order goes to the asset store. */
export async function readBookDetails(stored: StoredBook): Promise<BookDetails> {
  const { entry, result } = stored;
  if ('fileCount' in result) {
    const book = result.book as BookObject;
    localStorage.setItem(OPEN_TYPE, CONSTANTS.CONTENT_TYPE_EPUB);
    const asset = await loadAsset(stored);
    return BookContentUtils.constructEpubBookDetails(book, asset);
  }
  if (!isZintra()) {
    localStorage.setItem(OPEN_TYPE, CONSTANTS.CONTENT_TYPE_SPDF);
    const asset = await loadAsset(stored);
    return BookContentUtils.constructSpdfBookDetails(result.book, asset);
  }
  const asset = await loadAsset(stored);
  const details = ZintraBookContentUtils.constructZintraBookDetails(result, asset);
  if (isPDF(entry.product_model)) {
    return {
      ...details,
      layoutDimensions: { rightStart: startsWithCover(details.pagePlaylist) },
      tocData: { children: toSpdfTocItems(asset.children) },
    };
  }
  return {
    ...details,
    ...describeLayout(asset),
    isRightToLeft: asset.isRightToLeft,
    standIns: asset.standIns,
    tocData: { children: toTocItems(asset.children, createPageIds(asset.slates)) },
  };
}

async function loadAsset(stored: StoredBook): Promise<AssetRecord> {
  const record = await readStoredAsset(stored);
  getStore('asset')?.setAsset(record);
  return record;
}
