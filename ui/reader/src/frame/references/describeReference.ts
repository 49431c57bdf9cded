import { unwrapMarks } from '../handlers/elements.ts';
import type { PopupItem } from '../learningContext.ts';

/** Beyond so many letters it is a part of the book, and no explanation. */
const LONGEST = 5000;
/** Notes are often marked by an element within their text, or before it. */
const INLINE = 'a, b, dfn, em, i, small, span, strong, sup';
const BLOCKS = 'li, dt, dd, p, aside, td, div';
const HEADINGS = 'h1, h2, h3, h4, h5, h6';
/** The way back to the link that opened it is of no use in a popup. */
const WAY_BACK = '[role="doc-backlink"], [*|type~="backlink"]';

/** What the note, term or source at an element says; undefined when there is none. */
export function describeReference(marked: Element, address: string): PopupItem | undefined {
  const target = marked.matches(INLINE) ? marked.closest(BLOCKS) : marked;
  if (!target || target.closest(`head, ${HEADINGS}`) || target.textContent.length > LONGEST) return undefined;
  const text = target.ownerDocument.createElement('div');
  const isListed = target.localName === 'dt';
  for (const part of isListed ? definitionsOf(target) : [target]) {
    text.append(...part.cloneNode(true).childNodes);
  }
  clean(text, address);

  const term = isListed ? target : text.querySelector(`${HEADINGS}, dfn`);
  const image = text.querySelector('img');
  image?.remove();
  if (!isListed) term?.remove();
  const meaning = text.innerHTML.trim();
  if (!meaning && !image) return undefined;
  return { id: marked.id, term: term?.innerHTML.trim() ?? '', meaning, image: image?.outerHTML };
}

/** The descriptions that follow a term in its list. */
function definitionsOf(term: Element): Element[] {
  const following: Element[] = [];
  for (let next = term.nextElementSibling; next; next = next.nextElementSibling) {
    // Several names may share a description.
    if (next.localName === 'dt' && following.length > 0) break;
    if (next.localName === 'dd') following.push(next);
  }
  return following;
}

/** Makes a text of the page one that stands by itself. */
function clean(text: Element, address: string): void {
  unwrapMarks(text);
  for (const link of text.querySelectorAll(WAY_BACK)) {
    const { parentElement } = link;
    link.remove();
    if (parentElement !== text && !parentElement?.textContent.trim()) parentElement?.remove();
  }
  for (const name of ['src', 'href']) {
    for (const element of text.querySelectorAll(`[${name}]`)) {
      const value = element.getAttribute(name)!;
      if (URL.canParse(value, address)) element.setAttribute(name, new URL(value, address).href);
    }
  }
}
