import PQueue from 'p-queue';

import type { EpubData, ManifestItem, SpineEntry } from '../epub/epubData.ts';
import { toFilePath } from '../epub/packagePath.ts';
import type { Publication } from '../epub/publication.ts';
import type { AssetSlate } from './assetRecord.ts';
import { findShownPage } from './fallbacks.ts';
import { findSpreadPlace, type PackageLayout, readPageLayout } from './pageLayout.ts';

const READERS = 6;

export interface SpinePage extends Pick<
  AssetSlate,
  'id' | 'uri' | 'layout' | 'spread' | 'isForeign' | 'scriptedUri'
> {
  /** Path of the file that the spine names, whatever is shown in its place. */
  path: string;
}

export async function readSpinePages(
  publication: Publication,
  opsRoot: string,
  { isRightToLeft, itemHashById, linearSpine }: EpubData['easy'],
  layout: PackageLayout,
): Promise<SpinePage[]> {
  const toUri = ({ href }: ManifestItem) => toFilePath(opsRoot + href);
  const readPage = async (entry: SpineEntry): Promise<SpinePage> => {
    const isScripted = /\bscripted\b/.test(entry.item.properties ?? '');
    const shown = findShownPage(entry.item, itemHashById);
    // Scripts wait for the reader's leave; until then the page is what the book names for readers without them.
    const plain = isScripted && findShownPage(itemHashById.get(entry.item.fallback ?? ''), itemHashById);
    const item = plain || shown || entry.item;
    const spread = findSpreadPlace(entry, isRightToLeft);
    return {
      id: entry.item.id,
      path: toUri(entry.item),
      uri: toUri(item),
      layout: await readPageLayout(publication, opsRoot, { item, properties: entry.properties }, layout),
      ...(spread ? { spread } : {}),
      ...(shown ? {} : { isForeign: true }),
      ...(isScripted && shown ? { scriptedUri: toUri(shown) } : {}),
    };
  };
  // Pages that are pictures take memory while they are measured.
  const queue = new PQueue({ concurrency: READERS });
  return queue.addAll([...linearSpine.values()].map((entry) => () => readPage(entry)));
}
