import { closestEmbeddedVideo, readFormula } from '../page/contentElements.ts';
import { getResourceNode } from '../page/resourceAnchors.ts';
import { getSeenPieces, type SeenPiece } from '../page/seenPieces.ts';
import type { CopyOptions } from './copyOptions.ts';

/** Ends a range where its text reaches the limit. Program code doesn't count. */
export function limitText(range: Range, limit: number): void {
  let rest = limit;
  let isBlank = false;
  for (const piece of getSeenPieces(range)) {
    if (piece.kind !== 'text' || isOutsideText(piece.node) || isCode(piece.node)) continue;
    for (let place = piece.from; place < piece.to; place += 1) {
      const wasBlank = isBlank;
      isBlank = piece.node.data.charAt(place).trim() === '';
      if (isBlank && wasBlank) continue;
      rest -= 1;
      if (rest > 0) continue;
      range.setEnd(piece.node, place + 1);
      return;
    }
  }
}

/** The words of a range, each paragraph on a line of its own; with code and formulas where they are copied. */
export function readText(
  range: Range,
  { element: root, ignoredItems }: { element: Element; ignoredItems: string },
  { copySnippet, copyMath }: CopyOptions = {},
): string {
  const paragraphs = new Map<Element, string>();
  for (const piece of getSeenPieces(range)) {
    const isWanted = piece.kind === 'text' ? copySnippet || !isCode(piece.node) : copyMath;
    if (!isWanted || isOutsideText(piece.node)) continue;
    const block = getResourceNode(piece.node, ignoredItems, root);
    paragraphs.set(block, (paragraphs.get(block) ?? '') + wordsOf(piece));
  }
  const lines = [...paragraphs].map(([block, text]) =>
    block.closest('pre') ? text : text.replaceAll(/\s+/g, ' ').trim(),
  );
  return lines.filter(Boolean).join('\n');
}

function wordsOf(piece: SeenPiece): string {
  const lineEnd = piece.isNewLine ? '\n' : '';
  if (piece.kind === 'mathml')
    return lineEnd + (readFormula(piece.node).math?.textContent ?? '').replaceAll(/\s+/g, '');
  return piece.kind === 'text' ? lineEnd + piece.node.data.slice(piece.from, piece.to) : '';
}

/** Captions and times of a player. */
function isOutsideText(node: Node): boolean {
  return closestEmbeddedVideo(node) !== null;
}

function isCode(node: Node): boolean {
  return Boolean(node.parentElement?.closest('code'));
}
