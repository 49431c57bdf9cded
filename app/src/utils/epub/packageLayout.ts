import type { EpubData, LayoutFile } from './epubData.ts';
import type { PackageContent } from './packageDocument.ts';
import { type Publication, readDocument } from './publication.ts';

/**
 * What a layout file would tell of a book whose package says that its pages are fixed: the size of its first
 * page, and whether that page stands alone before the first spread.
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
  const [first] = content.linearSpine.values();
  if (!isFixed || !first) return undefined;
  const size = readPageSize(await readDocument(publication, opsRoot + first.item.href).catch(() => ''));
  const startSide = content.isRightToLeft ? 'page-spread-right' : 'page-spread-left';
  return size && { ...size, versoStart: first.properties?.includes(startSide) ? 1 : 0 };
}

/** The size that a page names for itself, in pixels. */
function readPageSize(text: string): { width: number; height: number } | undefined {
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
