const MARK = 'searchText';
const PLAIN = 'currentSearchText';
const SELECTED = 'currentSearchTextSelected';

/** Marks the places where a text stands within one of an element's text nodes, numbered on from `count`. */
export function markHits(element: Element, query: string, count: number): number {
  const page = element.ownerDocument;
  const nodes = page.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (nodes.nextNode()) texts.push(nodes.currentNode as Text);

  const wanted = query.toLowerCase();
  let hits = count;
  for (const text of texts) {
    let rest = text;
    for (;;) {
      const start = rest.data
        .replaceAll(/[\r\n]/g, ' ')
        .toLowerCase()
        .indexOf(wanted);
      if (start < 0) break;
      const found = rest.splitText(start);
      rest = found.splitText(wanted.length);
      hits += 1;
      const mark = page.createElement('mark');
      mark.className = `${MARK} ${PLAIN}`;
      mark.dataset.hit = String(hits);
      found.replaceWith(mark);
      mark.append(found);
    }
  }
  return hits;
}

export function removeMarks(element: Element): void {
  for (const mark of element.querySelectorAll(`.${MARK}`)) {
    const { parentNode } = mark;
    mark.replaceWith(...mark.childNodes);
    parentNode?.normalize();
  }
}

/** Answers the mark of that number. */
export function selectMark(element: Element, hit: number): Element | null {
  for (const mark of element.querySelectorAll(`.${SELECTED}`)) mark.classList.replace(SELECTED, PLAIN);
  const selected = element.querySelector(`[data-hit="${hit}"]`);
  selected?.classList.replace(PLAIN, SELECTED);
  return selected;
}
