import type { EpubData, ManifestItem } from '../epub/epubData.ts';
import { normalizePackagePath } from '../epub/packagePath.ts';
import type { Publication } from '../epub/publication.ts';
import type { AssetSlate } from './assetRecord.ts';
import { findSpreadPlace, type PackageLayout, readPageLayout } from './pageLayout.ts';

/** Types of files that the frame of a page can show. */
const PAGE_TYPES = new Set([
  'application/xhtml+xml',
  'text/html',
  'text/x-oeb1-document',
  'image/svg+xml',
  'image/jpeg',
  'image/png',
  'image/gif',
  'image/webp',
]);

export interface SpinePage extends Pick<AssetSlate, 'id' | 'uri' | 'layout' | 'spread' | 'isForeign'> {
  /** Of the file that the spine names, whatever is shown in its place. */
  path: string;
}

export async function readSpinePages(
  publication: Publication,
  opsRoot: string,
  { isRightToLeft, itemHashById, linearSpine }: EpubData['easy'],
  layout: PackageLayout,
): Promise<SpinePage[]> {
  const pages = [...linearSpine.values()].map(async (entry): Promise<SpinePage> => {
    const shown = findShownFile(entry.item, itemHashById);
    const item = shown ?? entry.item;
    const spread = findSpreadPlace(entry, isRightToLeft);
    return {
      id: entry.item.id,
      path: normalizePackagePath(opsRoot + entry.item.href),
      uri: normalizePackagePath(opsRoot + item.href),
      layout: await readPageLayout(publication, opsRoot, { item, properties: entry.properties }, layout),
      ...(spread ? { spread } : {}),
      ...(shown ? {} : { isForeign: true }),
    };
  });
  return Promise.all(pages);
}

/** A page of a type that can't be shown names another file to show in its place. */
function findShownFile(
  page: ManifestItem,
  items: ReadonlyMap<string, ManifestItem>,
): ManifestItem | undefined {
  const chain = new Set([page]);
  // What is added meanwhile has its turn too, and nothing twice.
  for (const item of chain) {
    if (PAGE_TYPES.has(item['media-type']?.trim().toLowerCase() ?? '')) return item;
    const next = items.get(item.fallback ?? '');
    if (next) chain.add(next);
  }
  return undefined;
}
