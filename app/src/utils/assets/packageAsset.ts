import { decodeEscapes } from '@velmora/framework/connection';

import type { EpubData, TocEntry } from '../epub/epubData.ts';
import { openPublication } from '../epub/openPublication.ts';
import { resolveFromDocument, toFilePath } from '../epub/packagePath.ts';
import { findLabelsByPage } from '../epub/pageList.ts';
import { readPublication } from '../epub/readPublication.ts';
import type { AssetContent, AssetNode, AssetSlate } from './assetRecord.ts';
import { areOptionsForFixedPages } from './displayOptions.ts';
import { findPictureStandIns } from './fallbacks.ts';
import { readLandmarks } from './landmarks.ts';
import { readPackageLayout } from './pageLayout.ts';
import { readSpinePages, type SpinePage } from './spinePages.ts';

/** The order of a book that lies in the folder as an EPUB package, from its spine and its navigation. */
export async function readPackageAsset(folder: string): Promise<AssetContent> {
  const publication = await openPublication(folder);
  const { easy, paths, raw } = await readPublication(publication, { isLenient: true, skipsOverlays: true });
  const layout = readPackageLayout(easy);
  layout.isFixed ||= await areOptionsForFixedPages(folder);
  const pages = await readSpinePages(publication, paths.opsRoot, easy, layout);
  const findUri = createUriFinder(pages, paths.opsRoot);
  const navHref = paths.ncxPath
    ? paths.ncxPath.slice(paths.opsRoot.length)
    : (easy.itemHashById.get(easy.epub3NavId ?? '')?.href ?? '');

  const titles = new Map<string, string>();
  const name = (uri: string, title: string | undefined) => {
    if (title && !titles.has(uri)) titles.set(uri, title);
  };
  let order = 0;
  const toNode = (entry: TocEntry, level: number): AssetNode => {
    order += 1;
    const [path = '', ...fragment] = entry.href.split(/(?=#)/);
    const uri = findUri(resolveFromDocument(navHref, path));
    const title = entry.label || entry.heading;
    if (entry.href !== '#') name(uri, title);
    return {
      id: entry.id ?? `toc-${order}`,
      title,
      // The "#" of a folder's name would begin a fragment.
      ...(entry.href === '#' ? {} : { href: uri.replaceAll('#', '%23') + fragment.join('') }),
      playOrder: order,
      level,
      children: (entry.subitems || []).map((below) => toNode(below, level + 1)),
    };
  };
  const children = easy.tocJSON.map((entry) => toNode(entry, 1));
  const standIns = findPictureStandIns(easy.itemHashById).map((pair) =>
    pair.map((href) => decodeEscapes(findUri(href))),
  );
  for (const { title, href } of readLandmarks(raw.json, navHref)) name(findUri(href), title);
  return {
    isRightToLeft: easy.isRightToLeft,
    isFixedLayout: layout.isFixed,
    ...(standIns.length > 0 ? { standIns: Object.fromEntries(standIns) } : {}),
    slates: toSlates(pages, titles, easy),
    children,
  };
}

/** Finds the file that a path from the package root leads to, whichever way the path is escaped, or in capitals. */
function createUriFinder(pages: SpinePage[], opsRoot: string): (path: string) => string {
  const uris = new Map(pages.map(({ path, uri }) => [decodeEscapes(path), uri]));
  const urisInAnyCase = new Map([...uris].map(([path, uri]) => [path.toLowerCase(), uri]));
  return (path) => {
    if (/^[a-z][a-z\d+.-]*:/i.test(path)) return path;
    const whole = toFilePath(opsRoot + path);
    const plain = decodeEscapes(whole);
    return uris.get(plain) ?? urisInAnyCase.get(plain.toLowerCase()) ?? whole;
  };
}

/** A page without a title bears that of the one before it, and the first ones that of the book. */
function toSlates(pages: SpinePage[], titles: Map<string, string>, easy: EpubData['easy']): AssetSlate[] {
  const labels = findLabelsByPage(easy);
  let title = easy.simpleMeta.map((meta) => meta['dc:title']).find((text) => typeof text === 'string');
  return pages.map(({ path: _path, ...page }, index) => {
    title = titles.get(page.uri) ?? title;
    return {
      ...page,
      type: 'slate',
      playOrder: String(index + 1),
      ...(title ? { title } : {}),
      ...(labels[index] ? { label: labels[index] } : {}),
    };
  });
}
