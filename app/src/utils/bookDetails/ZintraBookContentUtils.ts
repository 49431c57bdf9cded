import type { WrappedBook } from '@velmora/contract';
import { getStore } from '@velmora/framework/stores';
import { getSnapshot, isStateTreeNode } from 'mobx-state-tree';

import type { AssetRecord } from '../assets/assetRecord.ts';
import { type BookDetails, withoutNa } from './bookDetails.ts';

export class ZintraBookContentUtils {
  /** Describes an extracted Zintra book; its table of contents is the host's to add. */
  static constructZintraBookDetails(
    { book, contentPath }: Partial<WrappedBook> = {},
    assetRecord: AssetRecord,
  ): BookDetails {
    const entry = book ?? { id: '' };
    const record: unknown = assetRecord;
    const asset = isStateTreeNode(record) ? (getSnapshot(record) as AssetRecord) : assetRecord;
    const assetStore = getStore('asset');
    if (!assetStore) throw new Error('The store "asset" is not registered.');
    const pagePlaylist = assetStore.getPagePlaylist({
      format: entry.book_type,
      asset,
      productModel: entry.product_model,
      bookData: entry,
    });
    const title = entry.title ?? '';
    return {
      author: entry.author === undefined ? undefined : withoutNa(entry.author),
      bookId: entry.id,
      courseId: entry.course_id,
      contentType: (entry.book_type ?? '').toUpperCase(),
      isDoublePage: true,
      isFixedLayout: false,
      layoutDimensions: {},
      thumbnailUrl: entry.cover_image_url ?? '',
      title,
      title2: title,
      pagePlaylist,
      tocData: null,
      contentPath,
    };
  }
}
