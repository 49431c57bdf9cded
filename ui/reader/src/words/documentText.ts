import { BLOCK_END, type TextSpan } from './textSpans.ts';

/** What stands in a line of text. All other elements begin and end their own. */
const INLINE = new Set(
  (
    'a abbr acronym b bdi bdo big cite code data del dfn em font i ins kbd label mark q rb ruby s samp small span ' +
    'strike strong sub sup time tspan tt u var wbr'
  ).split(' '),
);
const UNREAD = new Set(['head', 'noscript', 'rp', 'rt', 'script', 'style', 'template', 'title']);

/** The text of a page, and the nodes in which it stands. */
export interface DocumentText {
  text: string;
  nodes: { node: Text; start: number }[];
}

export function readDocumentText(root: Element): DocumentText {
  const result: DocumentText = { text: '', nodes: [] };
  const pieces: string[] = [];
  let length = 0;
  const add = (piece: string) => {
    pieces.push(piece);
    length += piece.length;
  };
  const read = (element: Element) => {
    const name = element.localName;
    if (UNREAD.has(name)) return;
    const isBlock = !INLINE.has(name);
    if (isBlock) add(BLOCK_END);
    for (let child = element.firstChild; child; child = child.nextSibling) {
      if (child.nodeType === Node.ELEMENT_NODE) read(child as Element);
      if (child.nodeType !== Node.TEXT_NODE && child.nodeType !== Node.CDATA_SECTION_NODE) continue;
      result.nodes.push({ node: child as Text, start: length });
      add((child as Text).data);
    }
    if (isBlock) add(BLOCK_END);
  };
  read(root);
  result.text = pieces.join('');
  return result;
}

export function toRange({ nodes }: DocumentText, { start, end }: TextSpan): Range {
  const find = (place: number) => nodes[findLast(nodes, place)]!;
  const [first, last] = [find(start), find(end - 1)];
  const range = first.node.ownerDocument.createRange();
  range.setStart(first.node, start - first.start);
  range.setEnd(last.node, end - last.start);
  return range;
}

/** The last node that begins at the place or before it. */
function findLast(nodes: DocumentText['nodes'], place: number): number {
  let [low, high] = [0, nodes.length - 1];
  while (low < high) {
    const middle = Math.ceil((low + high) / 2);
    if (nodes[middle]!.start <= place) low = middle;
    else high = middle - 1;
  }
  return low;
}
