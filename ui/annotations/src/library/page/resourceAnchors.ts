import type { Urns } from '../highlightContent.ts';
import type { StoredRange } from '../libraryAnnotation.ts';
import { closestEmbeddedVideo } from './contentElements.ts';
import { getNodesInRange } from './contentWalk.ts';
import { XPath } from './xPath.ts';

const TAGS =
  'sup sub bold italic strong em i dfn span a b u strike blockquote nobr script ' +
  'abbr bdi bdo big cite code data del font ins kbd mark q rp rt ruby s samp small time tt var ' +
  'maction math menclose merror mfenced mfrac mglyph mi mlabeledtr mmultiscripts mn mo mover mpadded mphantom ' +
  'mroot mrow ms mspace msqrt mstyle msub msubsup msup mtable mtd mtext mtr munder munderover ' +
  'mjx-assistive-mml';

/** Selector of elements to which no note is tied: words within a text, and parts of formulas. */
export const WITHIN_TEXT = `.annotator-hl, .searchHighlight, .MathJax_Display, ${TAGS.replaceAll(' ', ', ')}`;

/** By which attribute a page names its elements for good. */
export type AnchorAttribute = 'resource' | 'data-contenturn';

/** The nearest element around a node to which a place can be tied: a paragraph rather than its bold words. */
export function getResourceNode(node: Node, ignoredItems: string, root: Element): Element {
  let element = node.parentElement;
  while (element && element !== root && element.matches(ignoredItems)) element = element.parentElement;
  return element ?? root;
}

/** Names of the nearest element that has any. */
export function getUrnValues(node: Element): Urns {
  const named = node.closest('[data-contenturn], [data-versionurn]');
  return {
    contentUrn: named?.getAttribute('data-contenturn') ?? '',
    versionUrn: named?.getAttribute('data-versionurn') ?? '',
  };
}

/** The names of the resources that a range covers, each once. */
export function getSelectedResourceIds(range: Range, ignoredItems: string, root: Element): string[] {
  const names = getNodesInRange(range).map((piece) => {
    if (piece.kind === 'text' && piece.node.data.slice(piece.from, piece.to).trim() === '') return null;
    const isMedia = piece.kind === 'image' || piece.kind === 'video';
    const resource = isMedia ? piece.node : getResourceNode(piece.node, ignoredItems, root);
    return resource.getAttribute('data-contenturn');
  });
  return [...new Set(names)].filter((name) => name !== null && name !== '') as string[];
}

/**
 * Ties the ends of a range to the names of their elements where the page has them: such a path holds when
 * the page is laid out anew. A name that doesn't lead back to its element is left aside.
 */
export function formatXpath(range: StoredRange, root: Element, attribute: AnchorAttribute): StoredRange {
  const start = nameElement(XPath.toNode(range.start, root), root, attribute);
  const end = nameElement(XPath.toNode(range.end, root), root, attribute);
  return start && end ? { ...range, start, end } : range;
}

function nameElement(node: Node | null, root: Element, attribute: AnchorAttribute): string | undefined {
  const video = attribute === 'data-contenturn' && closestEmbeddedVideo(node)?.querySelector('video');
  const element = video || (node as Element);
  const path = `//${element.nodeName}[@${attribute}='${element.getAttribute(attribute)}']`;
  return element.hasAttribute(attribute) && XPath.toNode(path, root) === element ? path : undefined;
}
