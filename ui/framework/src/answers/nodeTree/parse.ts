import type { MarkupNode } from './markupNode.ts';

const TYPES: Record<string, string> = { '#text': 'text', '#comment': 'comment' };

/** One count for all trees, so that a node can be moved into another. */
let nextIndex = 0;

/** The top-level nodes of a document or a part of one. Nothing in the text runs or loads. */
export function parse(markup: string): MarkupNode[] {
  return toNodes(isDocument(markup) ? parseDocument(markup) : parsePart(markup));
}

function isDocument(markup: string): boolean {
  return /^\s*(<\?xml[^>]*>\s*)?<(!doctype|html)\b/i.test(markup);
}

function parseDocument(markup: string): Node {
  return new DOMParser().parseFromString(markup, 'text/html');
}

function parsePart(markup: string): Node {
  const template = document.createElement('template');
  template.innerHTML = markup;
  return template.content;
}

function toNodes(parent: Node): MarkupNode[] {
  return [...parent.childNodes].map((node) => {
    const index = nextIndex++;
    if (!(node instanceof Element)) {
      return { type: TYPES[node.nodeName] ?? 'other', content: node.textContent ?? '', index };
    }
    return {
      type: 'element',
      tagName: node.localName,
      attributes: Object.fromEntries([...node.attributes].map(({ name, value }) => [name, value])),
      childNodes: toNodes(node),
      index,
    };
  });
}
