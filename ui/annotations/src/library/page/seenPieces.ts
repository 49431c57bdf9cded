import { getNodesInRange, type Piece } from './contentWalk.ts';

/** Whether a line ends before it within its paragraph. */
export type SeenPiece = Piece & { isNewLine: boolean };

/** What a reader sees of a range: no closed answers, nor anything else that the page hides. */
export function getSeenPieces(range: Range): SeenPiece[] {
  const { commonAncestorContainer: ancestor } = range;
  const breaks = ancestor.nodeType === Node.ELEMENT_NODE ? (ancestor as Element).querySelectorAll('br') : [];
  let passed = 0;
  return getNodesInRange(range)
    .filter(({ node }) => isSeen(node))
    .map((piece) => {
      const before = passed;
      while (breaks[passed] && isBefore(breaks[passed]!, piece.node)) passed += 1;
      return { ...piece, isNewLine: passed > before };
    });
}

export function isSeen(node: Node): boolean {
  const element = node.nodeType === Node.ELEMENT_NODE ? (node as Element) : node.parentElement;
  return element?.checkVisibility({ visibilityProperty: true }) ?? false;
}

function isBefore(one: Node, other: Node): boolean {
  return (one.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_FOLLOWING) !== 0;
}
