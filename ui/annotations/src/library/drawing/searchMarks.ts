import { getNodesInRange, getTextNodes } from '../page/contentWalk.ts';
import { getResourceNode } from '../page/resourceAnchors.ts';
import { unwrap, wrapPiece } from './highlightElements.ts';

const MARK = 'searchHighlight';

/**
 * Marks every occurrence of the words, also where one runs on over bold or highlighted letters. Returns the
 * first mark.
 */
export function highlightWords(
  root: Element,
  ignoredItems: string,
  words: readonly string[],
): Element | null {
  for (const word of words) {
    const ranges = word.trim() ? findText(root, ignoredItems, word) : [];
    // Marking a place leaves those before it as they are.
    for (const range of ranges.toReversed()) {
      for (const piece of getNodesInRange(range)) {
        const isMarked = piece.node.parentElement?.closest(`.${MARK}`);
        if (piece.kind === 'text' && !isMarked) wrapPiece(piece, { class: MARK });
      }
    }
  }
  return root.querySelector(`.${MARK}`);
}

export function unhighlightAllWords(root: Element): void {
  unwrap(root.querySelectorAll(`.${MARK}`));
}

function findText(root: Element, ignoredItems: string, words: string): Range[] {
  const texts: { node: Text; start: number }[] = [];
  let all = '';
  let block: Element | undefined;
  for (const { kind, node } of getTextNodes(root)) {
    if (kind !== 'text') continue;
    const nextBlock = getResourceNode(node, ignoredItems, root);
    // No word runs from one paragraph into the next.
    if (nextBlock !== block) all += '\n\n';
    block = nextBlock;
    texts.push({ node, start: all.length });
    all += node.data;
  }
  const pattern = words
    .trim()
    .replaceAll(/[\\^$.*+?()[\]{}|/-]/g, String.raw`\$&`)
    .replaceAll(/\s+/g, String.raw`\s+`);
  return [...all.matchAll(new RegExp(pattern, 'gi'))].map(({ index, 0: { length } }) => {
    const range = root.ownerDocument.createRange();
    const find = (place: number) => texts.findLast(({ start }) => start <= place)!;
    const [first, last] = [find(index), find(index + length - 1)];
    range.setStart(first.node, index - first.start);
    range.setEnd(last.node, index + length - last.start);
    return range;
  });
}
