import { withoutCapitals } from './cue.ts';

const MARK = 'searchText';
const PLAIN = 'currentSearchText';
const SELECTED = 'currentSearchTextSelected';

/** Marks the places where the words stand, also where they run on over other letters, numbered on from `count`. */
export function markHits(element: Element, words: string, count: number): number {
  const page = element.ownerDocument;
  const walker = page.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  const texts: { node: Text; start: number }[] = [];
  let all = '';
  while (walker.nextNode()) {
    const node = walker.currentNode as Text;
    texts.push({ node, start: all.length });
    all += node.data;
  }

  const read = withoutCapitals(all).replaceAll(/[\r\n]/g, ' ');
  const wanted = withoutCapitals(words);
  const hits: number[] = [];
  for (let hit = read.indexOf(wanted); hit >= 0; hit = read.indexOf(wanted, hit + wanted.length)) {
    hits.push(hit);
  }
  // Marking a place leaves those before it as they are.
  for (const [index, hit] of [...hits.entries()].toReversed()) {
    for (const { node, start } of texts) {
      const from = Math.max(hit - start, 0);
      const to = Math.min(hit + wanted.length - start, node.length);
      if (from >= to) continue;
      const piece = page.createRange();
      piece.setStart(node, from);
      piece.setEnd(node, to);
      const mark = page.createElement('mark');
      mark.className = `${MARK} ${PLAIN}`;
      mark.dataset.hit = String(count + index + 1);
      piece.surroundContents(mark);
    }
  }
  return count + hits.length;
}

export function removeMarks(element: Element): void {
  for (const mark of element.querySelectorAll(`.${MARK}`)) {
    const { parentNode } = mark;
    mark.replaceWith(...mark.childNodes);
    parentNode?.normalize();
  }
}

/** Answers where the hit of that number begins. */
export function selectMark(element: Element, hit: number): Element | null {
  for (const mark of element.querySelectorAll(`.${SELECTED}`)) mark.classList.replace(SELECTED, PLAIN);
  const selected = element.querySelectorAll(`[data-hit="${hit}"]`);
  for (const mark of selected) mark.classList.replace(PLAIN, SELECTED);
  return selected[0] ?? null;
}
