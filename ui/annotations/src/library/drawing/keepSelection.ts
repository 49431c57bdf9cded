import { isText } from '../page/contentElements.ts';
import { contentParent } from '../page/xPath.ts';

/** A place in a text that may be split, moved and joined: so many letters into the element that holds it. */
interface Place {
  holder: Node;
  letters: number;
}

/**
 * Changes marks in a page and leaves its selection on the same words: by itself the browser lets go of what is
 * selected in a text that moves.
 */
export function keepSelection(page: Document, change: () => void): void {
  const kept = selectedRanges(page).map((range) => ({
    range,
    start: readPlace(range.startContainer, range.startOffset),
    end: readPlace(range.endContainer, range.endOffset),
  }));
  change();
  for (const { range, start, end } of kept) {
    if (start) range.setStart(...findPlace(start, false));
    if (end) range.setEnd(...findPlace(end, true));
  }
}

function selectedRanges(page: Document): Range[] {
  const selection = page.getSelection();
  const live = selection?.rangeCount ? [selection.getRangeAt(0)] : [];
  const { selectionRange } = page.defaultView ?? {};
  return selectionRange && selectionRange !== live[0] ? [...live, selectionRange] : live;
}

function readPlace(node: Node, offset: number): Place | undefined {
  const holder = isText(node) ? contentParent(node) : null;
  if (!holder) return undefined;
  let letters = offset;
  for (const text of textsIn(holder)) {
    if (text === node) break;
    letters += text.length;
  }
  return { holder, letters };
}

/** Between two texts a selection starts with the second and ends with the first. */
function findPlace({ holder, letters }: Place, isEnd: boolean): [Node, number] {
  let place: [Node, number] = [holder, 0];
  let passed = 0;
  for (const text of textsIn(holder)) {
    place = [text, Math.min(letters - passed, text.length)];
    passed += text.length;
    if (isEnd ? passed >= letters : passed > letters) break;
  }
  return place;
}

function* textsIn(node: Node): Generator<Text> {
  const walker = node.ownerDocument!.createTreeWalker(
    node,
    NodeFilter.SHOW_TEXT | NodeFilter.SHOW_CDATA_SECTION,
  );
  while (walker.nextNode()) yield walker.currentNode as Text;
}
