import { closestClosed, type ContentKind, isText as isTextNode, kindOf } from './contentElements.ts';

/** A smallest piece of content: a text, or an element that is highlighted as a whole or not at all. */
export type Leaf =
  | { kind: 'text'; node: Text }
  | { kind: Exclude<ContentKind, 'text' | 'open' | 'addition'>; node: Element };

/** The part of a leaf that a range covers. */
export type Piece = Leaf & { from: number; to: number };

/** The pieces of a range in the order of the page. A formula counts as covered when any of it is. */
export function getNodesInRange(range: Range): Piece[] {
  const { startContainer, startOffset, endContainer, endOffset } = range;
  const pieces: Piece[] = [];
  for (const leaf of walk(firstNode(startContainer, startOffset), lastLimit(endContainer, endOffset))) {
    const isText = leaf.kind === 'text';
    const from = isText && leaf.node === startContainer ? startOffset : 0;
    const to = isText && leaf.node === endContainer ? endOffset : lengthOf(leaf);
    if (!isText || from < to) pieces.push({ ...leaf, from, to });
  }
  return pieces;
}

/** The leaves below an element, in the order of the page. */
export function getTextNodes(element: Element): Leaf[] {
  return [...walk(element, nextBehind(element))];
}

/** How many letters a leaf counts in a stored offset; pictures and films count none. */
export function lengthOf({ kind, node }: Leaf): number {
  if (kind === 'text') return node.length;
  return kind === 'image' || kind === 'video' ? 0 : (node.textContent?.length ?? 0);
}

function* walk(start: Node | null, limit: Node | null): Generator<Leaf> {
  for (let node = start; node && node !== limit;) {
    const kind = kindOf(node);
    if (kind === 'text') yield { kind, node: node as Text };
    else if (kind !== 'open' && kind !== 'addition') yield { kind, node: node as Element };
    node = (kind === 'open' && node.firstChild) || nextBehind(node);
  }
}

function nextBehind(node: Node): Node | null {
  for (let outer: Node | null = node; outer; outer = outer.parentNode) {
    if (outer.nextSibling) return outer.nextSibling;
  }
  return null;
}

function firstNode(container: Node, offset: number): Node | null {
  const closed = closestClosed(container);
  if (closed) return closed;
  return isTextNode(container) ? container : (container.childNodes[offset] ?? nextBehind(container));
}

/** The first node that lies wholly behind the boundary. */
function lastLimit(container: Node, offset: number): Node | null {
  const closed = closestClosed(container);
  if (closed) return nextBehind(closed);
  return isTextNode(container)
    ? nextBehind(container)
    : (container.childNodes[offset] ?? nextBehind(container));
}
