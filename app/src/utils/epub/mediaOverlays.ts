/*
 * Turns the narration documents that spine pages refer to into flat tables of `par` and `seq`
 * elements, keyed by the page's place. `readMediaOverlays` pairs pages with their documents and
 * reads them concurrently; each text goes through `readOverlay` to an `OverlayWalk` of its own,
 * whose counters, tables and stack of open sequences serve a single pass. Failures travel back up
 * to `readMediaOverlays`, where `isLenient` decides whether they end the whole read.
 */
import type { Attributes, ManifestItem, MediaOverlay } from './epubData.ts';
import type { PackageContent } from './packageDocument.ts';
import { resolveFromDocument } from './packagePath.ts';
import { type Publication, readDocument } from './publication.ts';
import { attributesOf, childrenOf, parseXml } from './xml.ts';

const OVERLAY_TYPE = 'application/smil+xml';

/** The media overlays of the spine's pages, by the page's place among the linear ones; -1 for any other. */
export async function readMediaOverlays(
  publication: Publication,
  opsRoot: string,
  { items, linearSpine, spineIds }: PackageContent,
  isLenient: boolean,
): Promise<Record<string, MediaOverlay>> {
  // A file can stand in the linear spine more than once, so each `href` keeps a list: at places 0
  // and 3 it gets `[0, 3]`, and both keys later share one overlay object.
  const places = new Map<string, number[]>();
  for (const [place, { item }] of [...linearSpine.values()].entries()) {
    places.set(item.href, [...(places.get(item.href) ?? []), place]);
  }
  const documents = new Map<string | undefined, ManifestItem>();
  for (const item of items) {
    if (item['media-type'] === OVERLAY_TYPE && !documents.has(item.id)) documents.set(item.id, item);
  }
  // A page counts only if the spine names it and its `media-overlay` is the id of an overlay item.
  // One that the spine names outside the linear part finds no places and gets -1.
  const overlays = items.flatMap((page) => {
    const document = documents.get(page['media-overlay']);
    return document && spineIds.has(page.id) ? [{ keys: places.get(page.href) ?? [-1], document }] : [];
  });
  const entries = overlays.map(async ({ keys, document }) => {
    try {
      const overlay = readOverlay(document, await readDocument(publication, opsRoot + document.href));
      return keys.map((key) => [key, overlay] as const);
    } catch (error) {
      // A lenient read loses just the keys of the failed overlay; otherwise the first failure
      // rejects the whole call.
      if (!isLenient) throw error;
      return [];
    }
  });
  // `Promise.all` keeps manifest order whichever read ends first, so among several pages under -1
  // the last in the manifest wins.
  return Object.fromEntries((await Promise.all(entries)).flat());
}

function readOverlay(document: ManifestItem, text: string): MediaOverlay {
  // An empty document is no failure: the page keeps its key, with empty tables.
  if (text.trim() === '') return { body: { pars: {}, seqs: {} } };
  try {
    return { body: new OverlayWalk(document.href).read(parseXml(text)) };
  } catch (error) {
    console.log('unexpected error occured while parsing the smil xml', error);
    throw error;
  }
}

/** One pass through an overlay document, in which `seq` and `par` elements are counted in document order. */
class OverlayWalk {
  private readonly documentHref: string;
  private readonly pars: MediaOverlay['body']['pars'] = {};
  private readonly seqs: MediaOverlay['body']['seqs'] = {};
  /** Nearly all references of an overlay lead to the same two files. */
  private readonly resolved = new Map<string, string>();
  private readonly openSeqs: string[] = [];
  /**
   * Shared by `seq` and `par`, so a body with a `seq` of two `par` elements followed by another
   * `par` is numbered 1, 2, 3, 4.
   */
  private order = 0;
  private parCount = 0;
  private seqCount = 0;

  constructor(documentHref: string) {
    this.documentHref = documentHref;
  }

  read(overlay: Document): MediaOverlay['body'] {
    const parts = childrenOf(overlay.documentElement);
    const body = parts.find((part) => part.localName !== 'head');
    if (body) this.walk(body);
    return { pars: this.pars, seqs: this.seqs };
  }

  private walk(parent: Element): void {
    for (const element of childrenOf(parent)) {
      this.order += 1;
      // Whatever is not a `seq` is read as a `par`, so an unexpected element without a `text`
      // child fails the document.
      if (element.localName === 'seq') this.readSeq(element);
      else this.readPar(element);
    }
  }

  private readSeq(element: Element): void {
    this.seqCount += 1;
    // Elements with an id are counted too: an unnamed `seq` after a named one becomes `seqName_2`.
    // A repeated id replaces the earlier entry.
    const id = element.getAttribute('id') ?? `seqName_${this.seqCount}`;
    const reference = element.getAttribute('epub:textref');
    const type = element.getAttribute('epub:type');
    this.seqs[id] = {
      id,
      ...(reference === null ? {} : { 'epub:textref': this.resolve(reference) }),
      ...(type === null ? {} : { 'epub:type': type }),
      readingOrder: this.order,
      childSeqIds: childrenOf(element, 'seq').map(idOf),
      childParIds: childrenOf(element, 'par').map(idOf),
    };
    // The id must be on the stack while the children are walked, as each `par` copies the stack,
    // outermost first, into `parentSeqIds`.
    this.openSeqs.push(id);
    this.walk(element);
    this.openSeqs.pop();
  }

  private readPar(element: Element): void {
    this.parCount += 1;
    const id = element.getAttribute('id') ?? `parName_${this.parCount}`;
    const text = childrenOf(element, 'text')[0];
    if (!text)
      throw new Error(`The media overlay ${this.documentHref} holds a <${element.nodeName}> without text.`);
    const audio = childrenOf(element, 'audio')[0];
    this.pars[id] = {
      id,
      // Text without narration is left to the reader's own voice.
      ...(audio ? { audio: this.readMedium(audio) } : {}),
      text: this.readMedium(text),
      readingOrder: this.order,
      parentSeqIds: [...this.openSeqs],
    };
  }

  /**
   * Only the part before `#` is resolved and remembered. After `p1.xhtml#w1`, the reference
   * `p1.xhtml#w2` finds its path in the map and just gets its own fragment appended.
   */
  private resolve(reference: string): string {
    const hash = reference.indexOf('#');
    const path = hash < 0 ? reference : reference.slice(0, hash);
    let place = this.resolved.get(path);
    if (place === undefined) {
      place = resolveFromDocument(this.documentHref, path);
      this.resolved.set(path, place);
    }
    return hash < 0 ? place : place + reference.slice(hash);
  }

  private readMedium(element: Element): Attributes {
    const attributes = attributesOf(element);
    if (attributes.src === undefined) return attributes;
    return { ...attributes, src: this.resolve(attributes.src) };
  }
}

/**
 * An element without an id yields `undefined` in its parent's child lists, not the generated name
 * under which the tables hold it.
 */
function idOf(element: Element): string | undefined {
  return element.getAttribute('id') ?? undefined;
}
