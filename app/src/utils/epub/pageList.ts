import { decodeEscapes } from '@velmora/framework/connection';

import type { EpubData } from './epubData.ts';
import { normalizePackagePath, resolveFromDocument } from './packagePath.ts';

/** The first label on each page, by the page's place in the linear spine. */
export function findLabelsByPage(easy: EpubData['easy']): Record<string, string> {
  const navHref = easy.itemHashById.get(easy.epub3NavId ?? '')?.href ?? '';
  const pages = [...easy.linearSpine.values()].map(({ item }) =>
    decodeEscapes(normalizePackagePath(item.href)),
  );
  // A page that is listed again keeps its first place.
  const places = new Map(pages.map((href, place) => [href, place] as const).toReversed());
  const labels: Record<string, string> = {};
  for (const [index, target] of easy.pageTargets.entries()) {
    const [path = ''] = resolveFromDocument(navHref, target).split('#', 1);
    const place = places.get(decodeEscapes(path));
    if (place !== undefined) labels[place] ??= easy.pageJSON[index] ?? '';
  }
  return labels;
}
