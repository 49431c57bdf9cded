import { useCallback, useEffect, useMemo, useRef, useState } from 'react';

import { findPath, toNodeId, type TocNode } from '../../foundation/contents/tocNode.ts';
import type { SelectionList } from './selection.ts';
import type { TreeExpansion } from './treeContext.tsx';

type Expanded = Record<string, boolean>;

/**
 * Which rows of a tree are open. What is selected is brought into view by its parents, but not by the reader's own
 * ticks: those would open again what has just been closed.
 */
export function useChapterTreeExpansion(
  nodes: readonly TocNode[],
  selectedNodes: SelectionList,
  onToggleNode: (node: TocNode) => void,
): TreeExpansion {
  const [expandedNodes, setExpandedNodes] = useState(() => openAbove(selectedNodes, nodes));
  const [seen, setSeen] = useState({ nodes, selectedNodes });
  const [isOwnTick, setIsOwnTick] = useState(false);
  if (seen.nodes !== nodes || seen.selectedNodes !== selectedNodes) {
    setSeen({ nodes, selectedNodes });
    setIsOwnTick(false);
    if (!isOwnTick) setExpandedNodes((known) => ({ ...known, ...openAbove(selectedNodes, nodes) }));
  }

  const toggle = useRef(onToggleNode);
  useEffect(() => {
    toggle.current = onToggleNode;
  });
  const handleToggleExpanded = useCallback(({ id }: TocNode) => {
    setExpandedNodes((known) => ({ ...known, [id]: !known[id] }));
  }, []);
  const handleToggleNode = useCallback((node: TocNode) => {
    setIsOwnTick(true);
    toggle.current(node);
  }, []);
  return useMemo(
    () => ({ expandedNodes, selectedNodes, handleToggleExpanded, handleToggleNode }),
    [expandedNodes, selectedNodes, handleToggleExpanded, handleToggleNode],
  );
}

function openAbove(selection: SelectionList, nodes: readonly TocNode[]): Expanded {
  const above = selection.flatMap((entry) => findPath(nodes, toNodeId(entry)).slice(1));
  return Object.fromEntries(above.map(({ id }) => [id, true]));
}
