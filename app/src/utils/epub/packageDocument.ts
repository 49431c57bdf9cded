/*
 * Parses the package document into its manifest, spine and a few facts about the book. When
 * reading is lenient, the parsed tree is mended before anything is taken from it. The manifest
 * then becomes a list and two maps, and the spine's references are resolved against the map by id.
 * A lacking manifest or spine throws in both modes, whereas lacking metadata is only logged.
 */
import type { Attributes, ManifestItem, SpineEntry } from './epubData.ts';
import { attributesOf, childrenOf, parseXml } from './xml.ts';

const DC_NAMESPACE = 'http://purl.org/dc/elements/1.1/';

export interface PackageContent {
  opf: Document;
  prefixes: { opfPrefix: string; dcPrefix: string };
  uniqueIdentifier: string | null;
  epubVersion: string;
  isEpub3: boolean;
  metadata?: Element;
  items: ManifestItem[];
  itemHashById: Map<string, ManifestItem>;
  itemHashByHref: Map<string, ManifestItem>;
  /** Ids of the manifest items that the spine refers to, linear or not. */
  spineIds: Set<string>;
  /**
   * In reading order. The key is the idref, with a suffix where the same item comes again, so look
   * up the manifest item through the entry and not through the key.
   */
  linearSpine: Map<string, SpineEntry>;
  isRightToLeft: boolean;
  ncxId: string | null;
  epub3CoverId?: string;
  epub3NavId?: string;
}

/** `opsRoot` is given where a package that holds slips is to be read, too. */
export function readPackage(opfXML: string, opsRoot?: string): PackageContent {
  // Only undefined means strict: an empty string, for a package at the top of the book, is lenient
  // too.
  const isLenient = opsRoot !== undefined;
  const opf = parseXml(opfXML);
  const root = opf.documentElement;
  // Has to come before the attributes are read, since readAttributes throws on an element without
  // any. The returned opf is this mended tree.
  if (isLenient) mendEntries(root, opsRoot);
  if (root.localName !== 'package') throw new Error(`The package document holds <${root.nodeName}>.`);
  const version = root.getAttribute('version') ?? '';
  if (!version && !isLenient) throw new Error('The package document names no version.');
  // Only the first character counts, so "3.0" and "3.2" both give "3". A lenient package without a
  // version gets an empty one and isn't taken for EPUB 3.
  const epubVersion = version.charAt(0);

  const manifest = childrenOf(root, 'manifest')[0];
  const opfPrefix = manifest?.prefix ? `${manifest.prefix}:` : '';
  const metadata = childrenOf(root, 'metadata')[0];
  if (!metadata) {
    console.log('metadata element error: the package has none');
    logNamespacing(opfPrefix);
  }
  if (!manifest) {
    console.log('manifest element error: the package has none');
    logNamespacing(opfPrefix);
    console.log(opfXML, opf);
    console.log('must throw this - unrecoverable');
    throw new Error('The package has no manifest.');
  }
  const spine = childrenOf(root, 'spine')[0];
  if (!spine) {
    console.log('spine element error: the package has none');
    console.log('must throw this');
    throw new Error('The package has no spine.');
  }

  const items = childrenOf(manifest, 'item').map(readAttributes) as ManifestItem[];
  // Where two items share an id, the later one wins here, while the list above keeps both.
  const itemHashById = new Map(items.map((item) => [item.id, item]));
  const references = childrenOf(spine, 'itemref').map(readAttributes);
  return {
    opf,
    prefixes: { opfPrefix, dcPrefix: findPrefix(root, DC_NAMESPACE) },
    uniqueIdentifier: root.getAttribute('unique-identifier'),
    epubVersion,
    isEpub3: epubVersion === '3',
    metadata,
    items,
    itemHashById,
    itemHashByHref: new Map(items.map((item) => [item.href, item])),
    spineIds: new Set(references.map(({ idref }) => idref ?? '')),
    linearSpine: toLinearSpine(references, itemHashById),
    isRightToLeft: isRightToLeft(spine, metadata),
    ncxId: spine.getAttribute('toc'),
    epub3CoverId: items.findLast((item) => hasProperty(item, 'cover-image'))?.id,
    epub3NavId: items.findLast((item) => hasProperty(item, 'nav'))?.id,
  };
}

/** Takes out entries that say nothing, and lets those that name a file from the book's root begin at the package. */
function mendEntries(root: Element, opsRoot: string): void {
  // The selector matches elements with any namespace prefix, and its result is a fixed list, so
  // removing entries during the loop skips none.
  for (const entry of root.querySelectorAll('item, itemref, meta')) {
    if (entry.attributes.length === 0) entry.remove();
  }
  // One step up for each folder of the root: "OEBPS/text/" splits into three parts and gives
  // "../../", so "/img/a.png" becomes "../../img/a.png". An empty root gives no steps and the
  // slash just goes.
  const wayUp = '../'.repeat(opsRoot.split('/').length - 1);
  for (const item of root.querySelectorAll('item[href]')) {
    item.setAttribute('href', item.getAttribute('href')!.trim().replace(/^\//, wayUp));
  }
}

function toLinearSpine(references: Attributes[], items: Map<string, ManifestItem>): Map<string, SpineEntry> {
  const spine = new Map<string, SpineEntry>();
  // A reference without the attribute counts as linear.
  const isLinear = ({ linear = 'yes' }: Attributes) => linear === 'yes';
  // A book needs an order, even one that keeps all its pages out of it.
  const ordered = references.some(isLinear) ? references.filter(isLinear) : references;
  let lastFile: string | undefined;
  for (const reference of ordered) {
    const { idref = '' } = reference;
    const item = items.get(idref);
    // References to unknown items or items without an href are dropped, and lastFile stays as it
    // was.
    if (!item?.href) continue;
    // Only a section right after an entry of the same file is dropped: of ch1.xhtml, ch1.xhtml#s2
    // and ch2.xhtml#s1, the first and the third stay.
    const [file, section] = item.href.split('#', 2);
    // Some books list the sections of a chapter as well, which its page holds already.
    if (section && file === lastFile) continue;
    lastFile = file;
    // Some books show a page again, such as a picture that several chapters speak of.
    const key = spine.has(idref) ? `${idref}#${spine.size}` : idref;
    // An idref "pic" that returns after three entries gets the key "pic#3". Without the suffix the
    // Map would overwrite the first showing and lose the second place.
    spine.set(key, { ...reference, item } as SpineEntry);
  }
  return spine;
}

/** Books that don't tell which way they are turned follow their language. */
function isRightToLeft(spine: Element, metadata: Element | undefined): boolean {
  const direction = spine.getAttribute('page-progression-direction');
  // Any other value, such as "default", is treated like a lacking one and leaves the choice to the
  // language.
  if (direction === 'rtl' || direction === 'ltr') return direction === 'rtl';
  const language = metadata?.getElementsByTagNameNS(DC_NAMESPACE, 'language')[0]?.textContent.trim();
  try {
    // Intl.Locale throws on an empty or malformed tag, so a book without a usable language ends in
    // the catch and reads left to right; "ar" gives true.
    return new Intl.Locale(language ?? '').getTextInfo().direction === 'rtl';
  } catch {
    return false;
  }
}

function hasProperty(item: ManifestItem, property: string): boolean {
  // Compares whole words, so "svg nav" has the property nav but "navigation" doesn't.
  return (item.properties ?? '').split(/\s+/).includes(property);
}

function readAttributes(element: Element): Attributes {
  if (element.attributes.length === 0) throw new Error(`The package holds an empty <${element.nodeName}>.`);
  return attributesOf(element);
}

function findPrefix(root: Element, namespace: string): string {
  // Looks at declarations on the root element only, and the last one wins. xmlns:dc gives "dc:"; a
  // namespace declared as the default has no prefix and gives an empty string.
  const declaration = [...root.attributes].findLast(
    ({ name, value }) => name.startsWith('xmlns:') && value === namespace,
  );
  return declaration ? `${declaration.localName}:` : '';
}

function logNamespacing(opfPrefix: string): void {
  console.log(`are the tags really namespaced with ${opfPrefix} or not? file indicates they should be.`);
}
