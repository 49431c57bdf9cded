import type { AssetSlate } from './assetRecord.ts';

/** A page as the reader's views take it. */
export interface PageItem extends Pick<AssetSlate, 'layout' | 'spread' | 'isForeign'> {
  _id?: string | number;
  href: string;
  id: string;
  index: number;
  pagenumber: string;
  title?: string;
  type: 'page';
  uri: string;
  /** The page's address when its own scripts may run. At `uri` it is shown without them. */
  scriptedUri?: string;
}

/** Where a page is found, and what its asset record tells of it for the reader; `root` is that of all addresses. */
export function toPageFacts(
  { uri, scriptedUri, layout, spread, isForeign }: AssetSlate,
  root: string,
): Pick<PageItem, 'uri' | 'scriptedUri' | 'layout' | 'spread' | 'isForeign'> {
  return {
    uri: root + uri,
    ...(scriptedUri && { scriptedUri: root + scriptedUri }),
    ...(layout && { layout }),
    ...(spread && { spread }),
    ...(isForeign && { isForeign }),
  };
}
