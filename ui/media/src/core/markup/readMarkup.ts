import { parseDocument } from 'htmlparser2';

export interface MarkupElement {
  tagName: string;
  attributes: Record<string, string>;
  children: MarkupNode[];
  /** Everything between the tags, as it was written. */
  innerText: string;
}

/** Text stands for itself. */
export type MarkupNode = MarkupElement | string;

type ParsedNode = ReturnType<typeof parseDocument>['childNodes'][number];

/** Reads markup without resolving any entity in it. What is not well-formed is read as far as it makes sense. */
export function readMarkup(markup: string): MarkupNode[] {
  const sourceOf = (first?: ParsedNode, last = first) =>
    first && last ? markup.slice(first.startIndex!, last.endIndex! + 1) : '';

  const toNode = (node: ParsedNode): MarkupNode => {
    if (!('attribs' in node)) return sourceOf(node);
    let children: MarkupNode[] | undefined;
    return {
      tagName: node.name,
      attributes: node.attribs,
      // Only when they are asked for: markup can be nested deeper than calls.
      get children() {
        return (children ??= node.children.map(toNode));
      },
      innerText: sourceOf(node.children[0], node.children.at(-1)),
    };
  };

  const options = { xmlMode: true, decodeEntities: false, withStartIndices: true, withEndIndices: true };
  return parseDocument(markup, options).childNodes.map(toNode);
}
