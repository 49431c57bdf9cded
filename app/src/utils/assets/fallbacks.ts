import type { ManifestItem } from '../epub/epubData.ts';

const PICTURE_TYPES = [
  'image/svg+xml',
  'image/jpeg',
  'image/png',
  'image/gif',
  'image/webp',
  'image/avif',
  'image/apng',
  'image/bmp',
];

/** Types of files that the frame of a page can show. */
const PAGE_TYPES = ['application/xhtml+xml', 'text/html', 'text/x-oeb1-document', ...PICTURE_TYPES];

const PAGE_NAME = /\.x?html?$/i;

/** The file that the frame of a page shows for an entry of the spine; none where there is nothing to show. */
export function findShownPage(
  wanted: ManifestItem | undefined,
  items: ReadonlyMap<string, ManifestItem>,
): ManifestItem | undefined {
  const shown = findShownItem(wanted, items, PAGE_TYPES);
  // Some packages name the type of a page wrongly, or not at all.
  return shown ?? (wanted && PAGE_NAME.test(wanted.href) ? wanted : undefined);
}

/** A file of any other type than those names another to show in its place, which may do so again. */
function findShownItem(
  wanted: ManifestItem | undefined,
  items: ReadonlyMap<string, ManifestItem>,
  types: readonly string[],
): ManifestItem | undefined {
  const chain = new Set(wanted ? [wanted] : []);
  // What is added meanwhile has its turn too, and nothing twice.
  for (const item of chain) {
    if (types.includes(typeOf(item))) return item;
    const next = items.get(item.fallback ?? '');
    if (next) chain.add(next);
  }
  return undefined;
}

/** Pictures that can't be shown, by their `href`, with that of the picture to show in their place. */
export function findPictureStandIns(items: ReadonlyMap<string, ManifestItem>): [string, string][] {
  return [...items.values()].flatMap((item): [string, string][] => {
    if (!typeOf(item).startsWith('image/')) return [];
    const shown = findShownItem(item, items, PICTURE_TYPES);
    return shown && shown !== item ? [[item.href, shown.href]] : [];
  });
}

function typeOf(item: ManifestItem): string {
  return (item['media-type'] ?? '').trim().toLowerCase();
}
