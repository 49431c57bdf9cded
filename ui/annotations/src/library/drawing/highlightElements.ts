import { closestEmbeddedVideo, XHTML } from '../page/contentElements.ts';
import type { Piece } from '../page/contentWalk.ts';

const HIGHLIGHT = '.annotator-hl';

/** Puts a mark around a piece of the page; texts of players stay without. */
export function wrapPiece(piece: Piece, attributes: Record<string, string>): HTMLElement | undefined {
  const content = contentToWrap(piece);
  if (!content?.parentNode) return undefined;
  const wrapper = content.ownerDocument!.createElementNS(XHTML, 'span') as HTMLElement;
  for (const [name, value] of Object.entries(attributes)) wrapper.setAttribute(name, value);
  content.parentNode.insertBefore(wrapper, content);
  moveInto(wrapper, content, null);
  return wrapper;
}

/** Takes marks out of the page and leaves what they stand around, with its texts in one piece again. */
export function unwrap(marks: Iterable<Element>): void {
  const parents = new Set<Node>();
  for (const mark of marks) {
    const parent = mark.parentNode;
    if (!parent) continue;
    while (mark.firstChild) moveInto(parent, mark.firstChild, mark);
    mark.remove();
    parents.add(parent);
  }
  for (const parent of parents) parent.normalize();
}

/** What is seen of a highlight: that of a picture has no box, and that of a formula has more room. */
export function shownElement(highlight: Element): Element {
  let shown = highlight;
  while (shown.matches(`${HIGHLIGHT}:not(.annotation-text)`) && shown.firstElementChild) {
    shown = shown.firstElementChild;
  }
  return shown;
}

function contentToWrap(piece: Piece): Text | Element | undefined {
  if (piece.kind === 'text') {
    const { node, from, to } = piece;
    if (node.parentElement?.namespaceURI !== XHTML || closestEmbeddedVideo(node)) return undefined;
    if (to < node.length) node.splitText(to);
    return from > 0 ? node.splitText(from) : node;
  }
  // A picture with several sources must keep its image as a child, and a player stays whole.
  if (piece.kind === 'image') return piece.node.closest('picture') ?? piece.node;
  return closestEmbeddedVideo(piece.node) ?? piece.node;
}

/** Films play on and frames keep their page while they move. */
function moveInto(parent: Node, node: ChildNode, before: Node | null): void {
  if (node.isConnected && 'moveBefore' in parent) (parent as ParentNode & Node).moveBefore(node, before);
  else parent.insertBefore(node, before);
}
