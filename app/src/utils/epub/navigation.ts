import type { EpubData } from './epubData.ts';
import { readNavigationDocument } from './navigationDocument.ts';
import { readNcx } from './ncx.ts';
import type { PackageContent } from './packageDocument.ts';
import { EntryMissingError, type Publication, readDocument } from './publication.ts';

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

export const NO_NAVIGATION: Navigation = {
  navMapHTML: null,
  tocJSON: [],
  pageJSON: [],
  pageTargets: [],
  ncxPath: '',
  ncxPrefix: '',
  ncxXML: '',
};

/** Reads the navigation document or, for a package without one, the NCX. */
export async function readNavigation(
  publication: Publication,
  opsRoot: string,
  content: PackageContent,
): Promise<Navigation> {
  const { epub3NavId, itemHashById, ncxId } = content;
  const navItem = itemHashById.get(epub3NavId ?? '');
  const epub3NavHtml = navItem && (await readDocument(publication, opsRoot + navItem.href));
  if (epub3NavHtml) {
    return {
      epub3NavHtml,
      ...readNavigationDocument(epub3NavHtml),
      navMapHTML: null,
      ncxPath: '',
      ncxPrefix: '',
      ncxXML: '',
    };
  }
  if (!ncxId) {
    throw new Error(
      content.isEpub3 ? 'ncx id or nav html not found' : 'ncx id not found but package indicates epub 2',
    );
  }
  const ncxItem = itemHashById.get(ncxId);
  if (!ncxItem) throw new EntryMissingError(opsRoot + ncxId);
  const ncxPath = opsRoot + ncxItem.href;
  return {
    epub3NavHtml,
    ...readNcx(await readDocument(publication, ncxPath)),
    pageJSON: [],
    pageTargets: [],
    ncxPath,
  };
}
