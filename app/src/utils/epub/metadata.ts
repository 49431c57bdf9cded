/*
 * Turns the children of the package's metadata element into the primary identifier, a list of name
 * and content pairs, the address of an EPUB 2 cover and the media overlay class. The old wrappers
 * are opened first, so that all later steps search one flat list of elements. A package without
 * metadata gives an empty list, hence null or empty results instead of an error.
 */
import type { Attributes, EpubData } from './epubData.ts';
import type { PackageContent } from './packageDocument.ts';
import { attributesOf } from './xml.ts';

/** Wrappers of early EPUB 2 packages around the elements of the metadata. */
const WRAPPERS = ['dc-metadata', 'x-metadata'];

export type Metadata = Pick<
  EpubData['easy'],
  'primaryID' | 'simpleMeta' | 'epub2CoverUrl' | 'mediaOverlayActiveClass'
>;

export function readMetadata(content: PackageContent, opsRoot: string): Metadata {
  const elements = [...(content.metadata?.children ?? [])].flatMap((element) =>
    WRAPPERS.includes(element.localName) ? [...element.children] : [element],
  );
  const metas = elements.filter((element) => element.localName === 'meta');
  // The last match wins. One whose content is no manifest id is passed over, so an earlier sound
  // one can still serve.
  const cover = metas.findLast((meta) => {
    const item = content.itemHashById.get(meta.getAttribute('content') ?? '');
    return meta.getAttribute('name') === 'cover' && item !== undefined;
  });
  const coverItem = content.itemHashById.get(cover?.getAttribute('content') ?? '');
  const activeClass = metas.findLast((meta) => meta.getAttribute('property') === 'media:active-class');
  return {
    primaryID: findPrimaryId(elements, content.uniqueIdentifier),
    simpleMeta: toSimpleMeta(elements),
    epub2CoverUrl: coverItem ? opsRoot + coverItem.href : null,
    mediaOverlayActiveClass: activeClass ? textOf(activeClass) : undefined,
  };
}

/** Every `meta` gives an entry, of each other element name only the first; all stand where their name first does. */
function toSimpleMeta(elements: Element[]): Metadata['simpleMeta'] {
  // A Set keeps the order of first insertion: title, meta, creator, meta come out as title, meta,
  // meta, creator.
  const names = [...new Set(elements.map((element) => element.nodeName))];
  return names.flatMap((name) => {
    const named = elements.filter((element) => element.nodeName === name);
    if (name === 'meta') return named.flatMap(toMetaEntry);
    const first = named[0];
    return first ? [{ [name]: contentOf(first) }] : [];
  });
}

function toMetaEntry(meta: Element): Metadata['simpleMeta'] {
  // A lenient readPackage has already taken such elements out, so this stops strict reading only.
  if (meta.attributes.length === 0) throw new Error('The package holds an empty <meta>.');
  const name = meta.getAttribute('name');
  // The name goes before the property: name="cover" content="img1" gives { cover: 'img1' }, while
  // a property takes its value from the element's text.
  if (name !== null) return [{ [name]: meta.getAttribute('content') ?? '' }];
  const property = meta.getAttribute('property');
  return property === null ? [] : [{ [property]: textOf(meta) }];
}

function findPrimaryId(elements: Element[], name: string | null): Metadata['primaryID'] {
  // Only the end of the node name is tested, so any prefix passes, but the id must equal the
  // package's unique-identifier.
  const element = elements.find(
    (one) => /identifier$/i.test(one.nodeName) && name !== null && one.getAttribute('id') === name,
  );
  if (!element) return { name, scheme: null };
  const value = contentOf(element);
  // An identifier without text comes back as its attributes, which can't serve as a value; the
  // result then has no value.
  if (typeof value === 'string') return { name, value, scheme: element.getAttribute('scheme') };
  console.log('warning - content not fully parsed', value, name);
  return { name, scheme: null };
}

function contentOf(element: Element): string | Attributes {
  return textOf(element) || (element.attributes.length > 0 ? attributesOf(element) : '');
}

function textOf(element: Element): string {
  return element.textContent.replace(/[\t\n\f\r ]+/g, ' ').trim();
}
