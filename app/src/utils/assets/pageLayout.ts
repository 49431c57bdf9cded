import type { EpubData, ManifestItem, SpineEntry } from '../epub/epubData.ts';
import { type Publication, readDocument, readFile } from '../epub/publication.ts';
import { parseMarkup } from '../epub/xml.ts';
import type { PageLayout, PageSize, SpreadPlace } from './assetRecord.ts';

/** What a package says of all its pages; each of them may say otherwise. */
export interface PackageLayout {
  isFixed: boolean;
  spreads: PageLayout['spreads'];
  /** Size of the fixed pages that tell none themselves. */
  size?: PageSize;
}

/** In which words books say when pages face each other; an upright window was once a case of its own. */
const SPREADS: Record<string, PageLayout['spreads']> = {
  none: 'never',
  landscape: 'landscape',
  portrait: 'always',
  both: 'always',
};

const SIZE_IN_WORDS = /width\s*=\s*(\d+)\D+height\s*=\s*(\d+)|^\s*(\d+)\s*x\s*(\d+)\s*$/i;

export function readPackageLayout({ custom, simpleMeta }: EpubData['easy']): PackageLayout {
  const find = (...names: string[]) => {
    const entry = simpleMeta.find((meta) => names.some((name) => typeof meta[name] === 'string'));
    return Object.values(entry ?? {})[0] as string | undefined;
  };
  const { height = 0, width = 0 } = custom ?? {};
  const [, ...sizes] = SIZE_IN_WORDS.exec(find('rendition:viewport', 'original-resolution') ?? '') ?? [];
  const [statedWidth = 0, statedHeight = 0] = sizes.filter(Boolean).map(Number);
  return {
    // The second name is that of books made before the first one was agreed on.
    isFixed: height > 0 || find('rendition:layout') === 'pre-paginated' || find('fixed-layout') === 'true',
    spreads: SPREADS[find('rendition:spread') ?? ''],
    size: toSize(width, height) ?? toSize(statedWidth, statedHeight),
  };
}

/** How a page of the spine is laid out; the item is that of the file which is shown. */
export async function readPageLayout(
  publication: Publication,
  opsRoot: string,
  { item, properties = '' }: { item: ManifestItem; properties?: string },
  content: PackageLayout,
): Promise<PageLayout> {
  const own = /\blayout-(pre-paginated|reflowable)\b/.exec(properties)?.[1];
  const isFixed = own ? own === 'pre-paginated' : content.isFixed;
  const spread = /\brendition:spread-(\w+)/.exec(properties)?.[1];
  const spreads = spread ? SPREADS[spread] : content.spreads;
  const size = isFixed
    ? await readSize(publication, opsRoot + item.href, item).catch(() => undefined)
    : undefined;
  return {
    isFixed,
    ...(spreads ? { spreads } : {}),
    ...(isFixed && size !== 'window' ? { size: size ?? content.size } : {}),
  };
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

/** The size that a page has or names for itself, in pixels; "window" when it is made for any. */
async function readSize(
  publication: Publication,
  path: string,
  item: ManifestItem,
): Promise<PageSize | 'window' | undefined> {
  if (/^image\/(?!svg)/.test(item['media-type'] ?? '')) {
    return measurePicture(await readFile(publication, path));
  }
  const page = parseMarkup(await readDocument(publication, path));
  const viewport = page.querySelector('meta[name="viewport" i]')?.getAttribute('content');
  if (viewport) {
    if (/=\s*device-/i.test(viewport)) return 'window';
    const [width, height] = ['width', 'height'].map(
      (name) => new RegExp(`\\b${name}\\s*=\\s*([\\d.]+)`, 'i').exec(viewport)?.[1],
    );
    const size = toSize(Number(width), Number(height));
    if (size) return size;
  }
  return readDrawingSize(page.querySelector('svg:root, body > svg'));
}

/** An element tells a picture's size without unfolding it into memory, as a bitmap would. */
async function measurePicture(content: Uint8Array<ArrayBuffer>): Promise<PageSize> {
  const address = URL.createObjectURL(new Blob([content]));
  try {
    const picture = new Image();
    await new Promise((resolve, reject) => {
      picture.addEventListener('load', resolve);
      picture.addEventListener('error', reject);
      picture.src = address;
    });
    return { width: picture.naturalWidth, height: picture.naturalHeight };
  } finally {
    URL.revokeObjectURL(address);
  }
}

function readDrawingSize(drawing: Element | null): PageSize | undefined {
  const [, , width, height] =
    drawing
      ?.getAttribute('viewBox')
      ?.trim()
      .split(/[\s,]+/) ?? [];
  const sides = [width ?? drawing?.getAttribute('width'), height ?? drawing?.getAttribute('height')];
  const [drawnWidth = 0, drawnHeight = 0] = sides.map((side) => Number.parseFloat(side ?? ''));
  return toSize(drawnWidth, drawnHeight);
}

function toSize(width: number, height: number): PageSize | undefined {
  return width > 0 && height > 0 ? { width, height } : undefined;
}
