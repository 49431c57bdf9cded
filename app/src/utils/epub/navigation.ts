/*
 * Gets a book's table of contents from its navigation document or its NCX, strictly or
 * forgivingly. readNavigation settles on one source and lets its errors reach the caller, while
 * salvageNavigation tries both in turn, logs what fails and falls back to an empty navigation.
 * Both lay what they read over NO_NAVIGATION, which supplies the fields that a source doesn't
 * have.
 */
import type { EpubData } from './epubData.ts';
import { readNavigationDocument } from './navigationDocument.ts';
import { readNcx } from './ncx.ts';
import type { PackageContent } from './packageDocument.ts';
import { EntryMissingError, type Publication, readDocument } from './publication.ts';
import { parseMarkup, parseXml } from './xml.ts';

export interface Navigation extends Pick<
  EpubData['easy'],
  'epub3NavHtml' | 'navMapHTML' | 'tocJSON' | 'pageJSON' | 'pageTargets'
> {
  nav?: Document;
  ncx?: Document;
  ncxPath: string;
  ncxPrefix: string;
  ncxXML: string;
}

/**
 * Shared by all results, so its arrays must not be changed in place. salvageNavigation also
 * compares with this very object to tell that nothing has been read yet.
 */
const NO_NAVIGATION: Navigation = {
  navMapHTML: null,
  tocJSON: [],
  pageJSON: [],
  pageTargets: [],
  ncxPath: '',
  ncxPrefix: '',
  ncxXML: '',
};

const NCX_TYPE = 'application/x-dtbncx+xml';

/** Reads the navigation document or, for a package without one, the NCX. */
export async function readNavigation(
  publication: Publication,
  opsRoot: string,
  { epub3NavId, isEpub3, itemHashById, ncxId }: PackageContent,
): Promise<Navigation> {
  const navItem = itemHashById.get(epub3NavId ?? '');
  const text = navItem && (await readDocument(publication, opsRoot + navItem.href));
  // An empty navigation document falls through to the NCX, but one that fails to be read or parsed
  // throws and the NCX isn't tried.
  if (text) return toNavigation(text, parseXml(text));
  if (!ncxId) {
    throw new Error(
      isEpub3 ? 'ncx id or nav html not found' : 'ncx id not found but package indicates epub 2',
    );
  }
  const ncxItem = itemHashById.get(ncxId);
  // Without a manifest item there is no href, so the error carries the id in place of a file name.
  if (!ncxItem) throw new EntryMissingError(opsRoot + ncxId);
  const ncxPath = opsRoot + ncxItem.href;
  return { ...NO_NAVIGATION, ...readNcx(await readDocument(publication, ncxPath)), ncxPath };
}

/**
 * What can be had of a book's navigation, whose pages can be read without it as well: where one of the two is
 * missing, damaged or empty, the other may be sound.
 */
export async function salvageNavigation(
  publication: Publication,
  opsRoot: string,
  { epub3NavId, items, itemHashById, ncxId }: PackageContent,
): Promise<Navigation> {
  const navItem = itemHashById.get(epub3NavId ?? '');
  // Where the spine's toc attribute leads to no manifest item, the first item with the NCX media
  // type is taken.
  const ncxItem = itemHashById.get(ncxId ?? '') ?? items.find((item) => item['media-type'] === NCX_TYPE);
  const sources = [
    { item: navItem, read: (text: string) => toNavigation(text, parseMarkup(text)) },
    {
      item: ncxItem,
      read: (text: string, ncxPath: string) => ({ ...NO_NAVIGATION, ...readNcx(text, true), ncxPath }),
    },
  ];
  let navigation = NO_NAVIGATION;
  for (const { item, read } of sources) {
    if (!item || navigation.tocJSON.length > 0) continue;
    try {
      const found = read(await readDocument(publication, opsRoot + item.href), opsRoot + item.href);
      // The first source that can be read is kept even without entries, since it may still hold a
      // page list; a later one replaces it only if it brings entries.
      if (found.tocJSON.length > 0 || navigation === NO_NAVIGATION) navigation = found;
    } catch (error) {
      console.warn('A table of contents of a book can’t be read:', error);
    }
  }
  return navigation;
}

function toNavigation(epub3NavHtml: string, nav: Document): Navigation {
  return { ...NO_NAVIGATION, epub3NavHtml, ...readNavigationDocument(nav) };
}
