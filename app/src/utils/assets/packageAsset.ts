import type { EpubData, TocEntry } from '../epub/epubData.ts';
import { resolveFromDocument } from '../epub/packagePath.ts';
import { findLabelsByPage } from '../epub/pageList.ts';
import type { AssetNode, AssetRecord, AssetSlate } from './assetRecord.ts';

/** The order of a book that holds an EPUB package, from its spine and its navigation. */
export function toPackageAsset({ easy, paths }: EpubData): Pick<AssetRecord, 'slates' | 'children'> {
  const navHref =
    easy.itemHashById.get(easy.epub3NavId ?? '')?.href ?? paths.ncxPath.slice(paths.opsRoot.length);
  let order = 0;
  const toNode = (entry: TocEntry, level: number): AssetNode => {
    order += 1;
    return {
      id: entry.id ?? `toc-${order}`,
      title: entry.label || entry.heading,
      ...(entry.href === '#' ? {} : { href: paths.opsRoot + resolveFromDocument(navHref, entry.href) }),
      playOrder: order,
      level,
      children: (entry.subitems || []).map((below) => toNode(below, level + 1)),
    };
  };
  const children = easy.tocJSON.map((entry) => toNode(entry, 1));
  return { slates: toSlates(easy, paths.opsRoot, children), children };
}

/** A page that the table of contents does not name bears the title of the one before it. */
function toSlates(easy: EpubData['easy'], opsRoot: string, children: AssetNode[]): AssetSlate[] {
  const titles = new Map<string, string>();
  collectTitles(children, titles);
  const labels = findLabelsByPage(easy);
  let title: string | undefined;
  return [...easy.linearSpine.values()].map(({ item }, index) => {
    const uri = opsRoot + item.href;
    title = titles.get(uri) ?? title;
    return {
      id: item.id,
      type: 'slate',
      uri,
      playOrder: String(index + 1),
      ...(title ? { title } : {}),
      ...(labels[index] ? { label: labels[index] } : {}),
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
