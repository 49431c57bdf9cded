import { MARKS, XHTML } from './contentElements.ts';

/** "/div[1]/p[2]": element names with their places among siblings of the same name. */
const POSITIONS = /^(\/[\w:.()#-]+(\[\d+\])?)*$/;
/** "//p[@resource='urn:…']": an element known by an attribute. */
const ANCHOR = /^\/\/([^/[]+)\[@([\w:.-]+)='([^']*)'\]$/;
const QUOTED = /'[^']*'|"[^"]*"/g;
/** Axes, and conditions that search in their turn: a few of them would keep the browser busy for ever. */
const ENDLESS = /::|\[[^\]]*[/[]/;

/**
 * Paths from an element down to a node. Highlights and search marks on the way count as not there, so that a
 * path holds whatever is marked. Names match in any letter case, in XHTML as in HTML.
 */
export const XPath = {
  /** The node that the path names below the root. */
  toNode(path: string, root: Node = document): Node | null {
    if (POSITIONS.test(path)) return findByPositions(path, root);
    const [, name = '', attribute = '', value = ''] = ANCHOR.exec(path) ?? [];
    if (name) return findByAttribute(root as ParentNode, name, attribute, value);
    // Notes that others share bring paths of theirs.
    if (ENDLESS.test(path.replace(QUOTED, ''))) return null;
    const { documentElement } = documentOf(root);
    try {
      return (
        XPath.evaluateXPath(path, root) ??
        XPath.evaluateXPath(addPrefixes(path), root, (prefix) =>
          prefix === 'xhtml' ? XHTML : documentElement.getAttribute(`xmlns:${prefix}`),
        )
      );
    } catch {
      return null;
    }
  },

  fromNode(elements: readonly Node[], root: Node): string[] {
    return elements.map((element) => {
      let path = '';
      for (let node: Node | null = element; node !== root; node = contentParent(node)) {
        if (!node) throw new Error('Called getPathTo on a node which was not a descendant of @rootNode.');
        path = `/${XPath.getNodeName(node)}[${XPath.getNodePosition(node)}]${path}`;
      }
      return path;
    });
  },

  getNodeName(node: Node): string {
    const name = node.nodeName.toLowerCase();
    return name.startsWith('#') ? `${name.slice(1)}()` : name;
  },

  /** From 1, among siblings of the same name. */
  getNodePosition(node: Node): number {
    let position = 0;
    for (const sibling of contentChildren(contentParent(node) ?? node)) {
      if (sibling.nodeName === node.nodeName) position += 1;
      if (sibling === node) return position;
    }
    return 1;
  },

  findChild(node: Node, name: string, index: number): Node {
    if (!node.hasChildNodes()) throw new Error('XPath error: node has no children!');
    let position = 0;
    for (const child of contentChildren(node)) {
      if (XPath.getNodeName(child) !== name) continue;
      position += 1;
      if (position === index) return child;
    }
    throw new Error('XPath error: wanted child not found.');
  },

  /** Any path, by the browser's own evaluator; one that it can't read is followed step by step. */
  evaluateXPath(path: string, root: Node = document, resolver: XPathNSResolver | null = null): Node | null {
    try {
      const { FIRST_ORDERED_NODE_TYPE } = XPathResult;
      return documentOf(root).evaluate(`.${path}`, root, resolver, FIRST_ORDERED_NODE_TYPE).singleNodeValue;
    } catch {
      console.warn('XPath evaluation failed.');
      console.warn('Trying fallback...');
      return followSteps(path, root);
    }
  },
};

function findByPositions(path: string, root: Node): Node | null {
  try {
    return followSteps(path, root);
  } catch {
    return null;
  }
}

function followSteps(path: string, root: Node): Node {
  let node = root;
  for (const step of path.split('/').slice(1)) {
    const [name = '', index = '1'] = step.split(/[[\]]/);
    node = XPath.findChild(node, name.toLowerCase(), Number(index));
  }
  return node;
}

function findByAttribute(root: ParentNode, name: string, attribute: string, value: string): Element | null {
  const elements = root.querySelectorAll(`[${CSS.escape(attribute)}="${CSS.escape(value)}"]`);
  return [...elements].find((element) => XPath.getNodeName(element) === name.toLowerCase()) ?? null;
}

/** Without a prefix a name means no element of an XHTML page. Texts in quotes stay as they are. */
function addPrefixes(path: string): string {
  return path.replace(/'[^']*'|"[^"]*"|(\/)([a-z][\w-]*)(?=[[/]|$)/gi, (text, slash?: string, name = '') =>
    slash ? `/xhtml:${name.toLowerCase()}` : text,
  );
}

function documentOf(node: Node): Document {
  return node.ownerDocument ?? (node as Document);
}

function isMark(node: Node): boolean {
  return (node as Element).localName === 'span' && (node as Element).matches(MARKS);
}

/** The element around a node that is the page's own. */
export function contentParent(node: Node): Node | null {
  let parent = node.parentNode;
  while (parent && isMark(parent)) parent = parent.parentNode;
  return parent;
}

/** The children of an element as if nothing were marked in the page. */
export function* contentChildren(node: Node): Generator<Node> {
  for (let child = node.firstChild; child; child = child.nextSibling) {
    if (isMark(child)) yield* contentChildren(child);
    else yield child;
  }
}
