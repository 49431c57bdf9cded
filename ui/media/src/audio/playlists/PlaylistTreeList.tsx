import type { ComponentType, ReactNode } from 'react';

import { getChildren, type PlaylistNode } from '../container/playlist.ts';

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
export function PlaylistTreeList<Shared extends object>({
  list = [],
  depth = 1,
  ...props
}: PlaylistTreeListProps<Shared> & { depth?: number }) {
  const { maxDepth = Infinity, ParentNode, LeafNode, onParentSelect, onLeafSelect, shared } = props;
  if (depth > maxDepth) return null;
  return list.map((node, index) => {
    const key = node.id ?? index;
    const children = getChildren(node);
    if (children.length === 0) {
      return LeafNode && <LeafNode key={key} {...shared} node={node} depth={depth} onSelect={onLeafSelect} />;
    }
    return (
      <ParentNode
        key={key}
        {...shared}
        node={node}
        depth={depth}
        onSelect={onParentSelect}
        renderNestedChildren={() => <PlaylistTreeList {...props} list={children} depth={depth + 1} />}
      />
    );
  });
}
