import type { EpubData, LayoutFile, ManifestItem, SpineEntry, SpreadPlace } from './epubData.ts';
import type { PackageContent } from './packageDocument.ts';
import { type Publication, readDocument, readFile } from './publication.ts';

/**
 * What a layout file would tell of a book whose package says that its pages are fixed: the size of the first of
 * them, and whether the book's first page stands alone before the first spread.
 */
export async function readPackageLayout(
  publication: Publication,
  opsRoot: string,
  content: PackageContent,
  metadata: EpubData['easy']['simpleMeta'],
): Promise<LayoutFile | undefined> {
  const isFixed = metadata.some(
    (entry) => entry['rendition:layout'] === 'pre-paginated' || entry['fixed-layout'] === 'true',
  );
  const pages = [...content.linearSpine.values()];
  const sample = pages.find((page) => !isMarkedFlowing(page));
  const [first] = pages;
  if (!isFixed || !first || !sample) return undefined;
  const size = await readPageSize(publication, opsRoot, sample.item).catch(() => undefined);
  return size && { ...size, versoStart: findSpreadPlace(first, content.isRightToLeft) === 'first' ? 1 : 0 };
}

/** Where the spine says that a page lies in a spread. */
export function findSpreadPlace(
  { properties = '' }: SpineEntry,
  isRightToLeft: boolean,
): SpreadPlace | undefined {
  const side = /\bpage-spread-(left|right|center)\b/.exec(properties)?.[1];
  if (!side) return undefined;
  if (side === 'center') return 'alone';
  return (side === 'right') === isRightToLeft ? 'first' : 'second';
}

export function isMarkedFlowing({ properties = '' }: SpineEntry): boolean {
  return properties.includes('layout-reflowable');
}

/** The size that a page has or names for itself, in pixels. */
async function readPageSize(
  publication: Publication,
  opsRoot: string,
  item: ManifestItem,
): Promise<{ width: number; height: number } | undefined> {
  if (/^image\/(?!svg)/.test(item['media-type'] ?? '')) {
    const picture = await createImageBitmap(new Blob([await readFile(publication, opsRoot + item.href)]));
    return { width: picture.width, height: picture.height };
  }
  const text = await readDocument(publication, opsRoot + item.href);
  const page = new DOMParser().parseFromString(text, 'text/html');
  const viewport = page.querySelector('meta[name="viewport"]')?.getAttribute('content') ?? '';
  const box =
    page
      .querySelector('body > svg')
      ?.getAttribute('viewBox')
      ?.trim()
      .split(/[\s,]+/) ?? [];
  const width = Number(/\bwidth\s*=\s*([\d.]+)/.exec(viewport)?.[1] ?? box[2]);
  const height = Number(/\bheight\s*=\s*([\d.]+)/.exec(viewport)?.[1] ?? box[3]);
  return width > 0 && height > 0 ? { width, height } : undefined;
}
