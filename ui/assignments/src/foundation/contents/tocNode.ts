/** An entry of a book's contents, as hosts pass it in. It is never changed. */
export interface TocNode {
  id: string;
  /** The title of a section begins with its number, before a blank or a colon. */
  title?: string;
  /** "chapter" for a chapter; sections and pages have other values. */
  type?: string | null;
  num?: string | number | null;
  /** Without any, the node is a leaf: a page. */
  children?: readonly TocNode[] | null;
  isSectionAssigned?: boolean;
}

/** What names a node of the contents: itself, or its id. */
export type NodeOrId = TocNode | string;

/** Chapters of a book, also as the record that has them as its `children`. */
export type TocTree = readonly TocNode[] | { children?: readonly TocNode[] | null } | null | undefined;

interface Place {
  node: TocNode;
  parent?: Place;
}

/** Contents are asked for each of their pages: walked once, a long book answers as fast as a short one. */
const indexes = new WeakMap<readonly TocNode[], Map<string, Place>>();

export function toNodeId(node: NodeOrId): string {
  return typeof node === 'string' ? node : node.id;
}

export function asNodes(tree: TocTree): readonly TocNode[] {
  if (Array.isArray(tree)) return tree as readonly TocNode[];
  const { children } = (tree ?? {}) as { children?: readonly TocNode[] | null };
  return Array.isArray(children) ? (children as readonly TocNode[]) : [];
}

/** The first node with the id, a node before its children. */
export function findNodeById(nodes: readonly TocNode[] | null | undefined, id: string): TocNode | null {
  return findPlace(nodes, id)?.node ?? null;
}

/** The node and all that lie above it, from the inside out; empty for an unknown id. */
export function findPath(nodes: readonly TocNode[] | null | undefined, id: string): TocNode[] {
  const path: TocNode[] = [];
  for (let place = findPlace(nodes, id); place; place = place.parent) path.push(place.node);
  return path;
}

/** The ids of the pages under a node, or its own when it is a page. */
export function collectLeafIds(node?: TocNode | null): string[] {
  if (!node) return [];
  return isLeaf(node) ? [node.id] : node.children!.flatMap(collectLeafIds);
}

export function isLeaf(node: TocNode): boolean {
  return !node.children?.length;
}

/** The nodes and all that lies below them, parents first. */
export function* walkNodes(nodes: readonly TocNode[] | null | undefined): Generator<TocNode> {
  for (const node of nodes ?? []) {
    yield node;
    yield* walkNodes(node.children);
  }
}

function findPlace(nodes: readonly TocNode[] | null | undefined, id: string): Place | undefined {
  return Array.isArray(nodes) ? indexOf(nodes as readonly TocNode[]).get(id) : undefined;
}

function indexOf(nodes: readonly TocNode[]): Map<string, Place> {
  const known = indexes.get(nodes);
  if (known) return known;
  const index = new Map<string, Place>();
  const add = (siblings: readonly TocNode[], parent?: Place) => {
    for (const node of siblings) {
      const place = { node, parent };
      if (!index.has(node.id)) index.set(node.id, place);
      add(node.children ?? [], place);
    }
  };
  add(nodes);
  indexes.set(nodes, index);
  return index;
}
