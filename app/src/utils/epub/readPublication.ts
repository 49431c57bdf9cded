/*
 * Reads an EPUB in steps that build on one another: the container gives the package's path, that
 * path gives the root folder, and the parsed package feeds overlays, navigation and metadata. The
 * results end up in one object, with facts ready for use under `easy` and the documents they came
 * from under `raw`. Lenient reading turns a damaged layout file into null and salvages the
 * navigation, but a container that names no package still fails the whole call.
 */
import type { EpubData, LayoutFile } from './epubData.ts';
import { readMediaOverlays } from './mediaOverlays.ts';
import { readMetadata } from './metadata.ts';
import { readNavigation, salvageNavigation } from './navigation.ts';
import { readPackage } from './packageDocument.ts';
import { normalizePackagePath } from './packagePath.ts';
import { type Publication, readDocument } from './publication.ts';
import { childrenOf, parseXml } from './xml.ts';

const PACKAGE_TYPE = 'application/oebps-package+xml';
const LAYOUT_FILE = 'META-INF/custom.json';

export interface ReadingOptions {
  /** Does without contents, narration or layout file where they are damaged: the pages can be read all the same. */
  isLenient?: boolean;
  /** Saves time: most of the work on a narrated book lies in its overlays, which not everybody needs. */
  skipsOverlays?: boolean;
}

/** Reads everything that the book's record tells: container, layout file, package, overlays and navigation. */
export async function readPublication(
  publication: Publication,
  { isLenient = false, skipsOverlays = false }: ReadingOptions = {},
): Promise<EpubData> {
  const container = parseXml(await readDocument(publication, 'META-INF/container.xml'));
  // In an unpacked book a damaged layout file is no failure even in strict reading; elsewhere it
  // is one unless the reading is lenient.
  const custom = await readLayoutFile(publication, isLenient || publication.kind === 'folder');
  const opfPath = findPackagePath(container);
  const packagePath = normalizePackagePath(opfPath);
  // The closing slash is kept: "OEBPS/content.opf" gives "OEBPS/". For a package at the top,
  // lastIndexOf gives -1 and the root becomes an empty string.
  const opsRoot = packagePath.slice(0, packagePath.lastIndexOf('/') + 1);
  const opfXML = await readDocument(publication, opfPath);
  const content = readPackage(opfXML, isLenient ? opsRoot : undefined);

  // Both readings need the package but not each other, so they run side by side. Promise.all
  // passes the plain empty object through, and a rejection of either fails the call.
  const [mediaOverlayJSON, navigation] = await Promise.all([
    skipsOverlays ? {} : readMediaOverlays(publication, opsRoot, content, isLenient),
    isLenient
      ? salvageNavigation(publication, opsRoot, content)
      : readNavigation(publication, opsRoot, content),
  ]);
  const metadata = readMetadata(content, opsRoot);
  const { prefixes, opf, ...facts } = content;
  return {
    fileCount: publication.fileCount,
    easy: {
      primaryID: metadata.primaryID,
      epubVersion: facts.epubVersion,
      isEpub3: facts.isEpub3,
      epub3NavHtml: navigation.epub3NavHtml,
      navMapHTML: navigation.navMapHTML,
      tocJSON: navigation.tocJSON,
      pageJSON: navigation.pageJSON,
      pageTargets: navigation.pageTargets,
      mediaOverlayJSON,
      mediaOverlayActiveClass: metadata.mediaOverlayActiveClass,
      linearSpine: facts.linearSpine,
      isRightToLeft: facts.isRightToLeft,
      itemHashById: facts.itemHashById,
      itemHashByHref: facts.itemHashByHref,
      simpleMeta: metadata.simpleMeta,
      epub3CoverId: facts.epub3CoverId,
      epub3NavId: facts.epub3NavId,
      epub2CoverUrl: metadata.epub2CoverUrl,
      custom,
    },
    paths: { opfPath, ncxPath: navigation.ncxPath, opsRoot },
    raw: {
      json: {
        prefixes: { ...prefixes, ncxPrefix: navigation.ncxPrefix },
        container,
        opf,
        ncx: navigation.ncx ?? {},
        nav: navigation.nav,
      },
      xml: { opfXML, ncxXML: navigation.ncxXML },
    },
  };
}

async function readLayoutFile(publication: Publication, isOptional: boolean): Promise<LayoutFile | null> {
  // A missing file gives null in strict reading, too; `isOptional` matters only for one that is
  // there.
  if (!(await publication.has(LAYOUT_FILE))) {
    if (publication.kind === 'folder') console.log(`The book has no ${LAYOUT_FILE}`);
    return null;
  }
  try {
    // The await belongs inside the try: without it, a failed read would get past the catch, which
    // treats it like broken JSON.
    return JSON.parse(await readDocument(publication, LAYOUT_FILE)) as LayoutFile;
  } catch (error) {
    if (!isOptional) throw error;
    console.log(error);
    return null;
  }
}

function findPackagePath(container: Document): string {
  const root = container.documentElement;
  const list = childrenOf(root, 'rootfiles')[0];
  const files = list ? childrenOf(list, 'rootfile') : [];
  // A container may name other forms of the book before its package.
  const file = files.find((one) => one.getAttribute('media-type') === PACKAGE_TYPE) ?? files[0];
  // Under a root of another name no path is taken. A missing entry, a missing attribute and an
  // empty one all end in the same error.
  const path = root.localName === 'container' ? file?.getAttribute('full-path') : undefined;
  if (!path) throw new Error('The container names no package document.');
  return path;
}
