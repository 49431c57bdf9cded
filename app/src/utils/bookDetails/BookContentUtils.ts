import type { BookshelfEntry } from '@velmora/contract';

import type { AssetRecord } from '../assets/assetRecord.ts';
import { fetchSpdfBookmark } from '../assets/bookmarks.ts';
import type { BookObject } from '../epub/index.ts';
import { clearAllTitleCookie, clearSpecificCookie, getDomainObjectVal } from '../pipeline/contentCookies.ts';
import type { BookDetails } from './bookDetails.ts';
import { toEpubBookDetails } from './epubBookDetails.ts';
import {
  constructSpdfTocChildren,
  toSpdfBookDetails,
  updatePlaylistWithPageLabels,
} from './spdfBookDetails.ts';

/** Turns what the pipeline keeps of a Kestro book into the reader's description of it. */
export class BookContentUtils {
  static updatePlaylistWithPageLabels = updatePlaylistWithPageLabels;
  static constructSpdfTocChildren = constructSpdfTocChildren;
  static fetchSpdfBookmark = fetchSpdfBookmark;
  static clearSpecificCookie = clearSpecificCookie;
  static clearAllTitleCookie = clearAllTitleCookie;
  static getDomainObjectVal = getDomainObjectVal;

  static constructEpubBookDetails(book: BookObject, asset: AssetRecord): BookDetails {
    const details = toEpubBookDetails(book, asset);
    void clearSpecificCookie();
    return details;
  }

  static async constructSpdfBookDetails(entry: BookshelfEntry, asset: AssetRecord): Promise<BookDetails> {
    const details = await toSpdfBookDetails(entry, asset);
    void clearSpecificCookie();
    return details;
  }
}
