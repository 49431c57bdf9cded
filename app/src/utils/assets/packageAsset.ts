import { decodeEscapes } from '@velmora/framework/connection';

import type { EpubData, ManifestItem, SpreadPlace, TocEntry } from '../epub/epubData.ts';
import { findSpreadPlace, isMarkedFlowing } from '../epub/packageLayout.ts';
import { normalizePackagePath, resolveFromDocument } from '../epub/packagePath.ts';
import { findLabelsByPage } from '../epub/pageList.ts';
import type { AssetContent, AssetNode, AssetSlate } from './assetRecord.ts';

/** Of files that the frame of a page can show. */
const PAGE_TYPE = /html|^image\/(svg|jpeg|png|gif|webp)/;

/** The order of a book that holds an EPUB package, from its spine and its navigation. */
export function toPackageAsset({ easy, paths }: EpubData): AssetContent {
  const navHref = easy.itemHashById.get(easy.epub3NavId ?? '')?.href ?? '';
  const navPath = paths.ncxPath || paths.opsRoot + navHref;
  const pages = findPages(easy, paths.opsRoot);
  const uris = new Map(pages.map(({ path, uri }) => [path, uri]));
  let order = 0;
  const toNode = (entry: TocEntry, level: number): AssetNode => {
    order += 1;
    const link = resolveFromDocument(navPath, entry.href);
    const [path = ''] = link.split('#', 1);
    return {
      id: entry.id ?? `toc-${order}`,
      title: entry.label || entry.heading,
      ...(entry.href === '#'
        ? {}
        : { href: (uris.get(decodeEscapes(path)) ?? path) + link.slice(path.length) }),
      playOrder: order,
      level,
      children: (entry.subitems || []).map((below) => toNode(below, level + 1)),
    };
  };
  const children = easy.tocJSON.map((entry) => toNode(entry, 1));
  return {
    isRightToLeft: easy.isRightToLeft,
    slates: toSlates(pages, findLabelsByPage(easy), children),
    children,
  };
}

interface Page {
  id: string;
  /** Without escapes, which links may have where the manifest has none. */
  path: string;
  uri: string;
  spread?: SpreadPlace;
  isFlowing: boolean;
}

function findPages({ isRightToLeft, itemHashById, linearSpine }: EpubData['easy'], opsRoot: string): Page[] {
  return [...linearSpine.values()].map((entry) => ({
    id: entry.item.id,
    path: decodeEscapes(normalizePackagePath(opsRoot + entry.item.href)),
    uri: normalizePackagePath(opsRoot + findShownFile(entry.item, itemHashById).href),
    spread: findSpreadPlace(entry, isRightToLeft),
    isFlowing: isMarkedFlowing(entry),
  }));
}

/** A page that the table of contents does not name bears the title of the one before it. */
function toSlates(pages: Page[], labels: Record<string, string>, children: AssetNode[]): AssetSlate[] {
  const titles = new Map<string, string>();
  collectTitles(children, titles);
  let title: string | undefined;
  return pages.map(({ id, uri, spread, isFlowing }, index) => {
    title = titles.get(uri) ?? title;
    return {
      id,
      type: 'slate',
      uri,
      playOrder: String(index + 1),
      ...(title ? { title } : {}),
      ...(labels[index] ? { label: labels[index] } : {}),
      spread,
      ...(isFlowing ? { isFlowing } : {}),
    };
  });
}

function collectTitles(nodes: AssetNode[], titles: Map<string, string>): void {
  for (const { href, title, children = [] } of nodes) {
    const page = href?.split('#')[0];
    if (page && title && !titles.has(page)) titles.set(page, title);
    collectTitles(children, titles);
  }
}

/** A page of any other type names a file to show in its place. */
function findShownFile(page: ManifestItem, items: ReadonlyMap<string, ManifestItem>): ManifestItem {
  const chain = new Set([page]);
  // What is added meanwhile has its turn too, and nothing twice.
  for (const item of chain) {
    if (PAGE_TYPE.test(item['media-type'] ?? '')) return item;
    const next = items.get(item.fallback ?? '');
    if (next) chain.add(next);
  }
  return page;
}
