import type { ComponentType, ReactNode } from 'react';

import type { PlaylistNode } from '../container/playlist.ts';

/** What a drawing of a node is given, beside all that its list was given. */
export interface TreeNodeProps {
  node: PlaylistNode;
  depth: number;
  onSelect?: (node: PlaylistNode) => void;
}

export interface TreeParentProps extends TreeNodeProps {
  /** Draws the node's children, where and when its parent wants them. */
  renderNestedChildren: () => ReactNode;
}

export interface PlaylistTreeListProps<Shared extends object> {
  list?: readonly PlaylistNode[];
  childrenField?: string;
  isParent?: (node: PlaylistNode, childrenField: string) => boolean;
  /** The top of the list has depth 1. */
  maxDepth?: number;
  onParentSelect?: (node: PlaylistNode) => void;
  onLeafSelect?: (node: PlaylistNode) => void;
  ParentNode: ComponentType<TreeParentProps & Shared>;
  /** Without it, leaves are not drawn. */
  LeafNode?: ComponentType<TreeNodeProps & Shared>;
  /** Handed on to every node. */
  shared: Shared;
}

/** Draws a playlist of any depth; what a row looks like is its owner's business. */
export function PlaylistTreeList<Shared extends object>(props: PlaylistTreeListProps<Shared>) {
  return (props.list ?? []).map((node, index) => (
    <PlaylistTreeNode key={node.id ?? index} {...props} node={node} depth={1} />
  ));
}

function PlaylistTreeNode<Shared extends object>(
  props: PlaylistTreeListProps<Shared> & { node: PlaylistNode; depth: number },
) {
  const { node, depth, childrenField = 'childNodes', isParent = hasChildren, maxDepth = Infinity } = props;
  const { ParentNode, LeafNode, onParentSelect, onLeafSelect, shared } = props;
  if (depth > maxDepth) return null;
  if (!isParent(node, childrenField)) {
    return LeafNode && <LeafNode {...shared} node={node} depth={depth} onSelect={onLeafSelect} />;
  }
  const renderNestedChildren = () =>
    listChildren(node, childrenField).map((child, index) => (
      <PlaylistTreeNode key={child.id ?? index} {...props} node={child} depth={depth + 1} />
    ));
  return (
    <ParentNode
      {...shared}
      node={node}
      depth={depth}
      onSelect={onParentSelect}
      renderNestedChildren={renderNestedChildren}
    />
  );
}

function listChildren(node: PlaylistNode, childrenField: string): PlaylistNode[] {
  return (node[childrenField] as PlaylistNode[] | undefined) ?? [];
}

function hasChildren(node: PlaylistNode, childrenField: string): boolean {
  return listChildren(node, childrenField).length > 0;
}
