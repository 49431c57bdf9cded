import { type CSSProperties, type DragEvent, useMemo } from 'react';

import { ROW_MENU_ACTION } from '../../foundation/constants.ts';
import { isLeaf, type TocNode } from '../../foundation/contents/tocNode.ts';
import { useText } from '../texts/index.ts';
import { countNodeQuestions, countSelectedQuestions } from './countQuestions.ts';
import { RowContent } from './RowContent.tsx';
import { listRowMenuItems } from './rowMenu.ts';
import { readRowState } from './rowState.ts';
import { ThreeDotActionMenu } from './ThreeDotActionMenu.tsx';
import { useChapterContent, useChapterTreeExpansionContext } from './treeContext.tsx';
import { useTreeStyles } from './treeStyles.ts';
import { useCounted } from './useCounted.ts';

interface ChapterContentTreeRowProps {
  node: TocNode;
  /** 0 for a chapter. */
  level: number;
}

/** An entry of the contents and, once it is opened, those below it. */
export function ChapterContentTreeRow({ node, level }: ChapterContentTreeRowProps) {
  const content = useChapterContent();
  const { nodes, questionCounts, textInfo, variant, onAddToDate } = content;
  const { expandedNodes, selectedNodes, handleToggleExpanded, handleToggleNode } =
    useChapterTreeExpansionContext();
  const { classes, cx } = useTreeStyles();
  const say = useText();
  const counted = useCounted();
  const count = useMemo(
    () => (questionCounts ? countNodeQuestions(node, questionCounts, nodes) : null),
    [node, questionCounts, nodes],
  );
  const countText = useMemo(
    () => (count === null ? undefined : counted(count, textInfo.questionsLabel, textInfo.oneQuestionLabel)),
    [count, counted, textInfo],
  );
  const state = readRowState(node, level, selectedNodes, content);
  const isExpanded = Boolean(expandedNodes[node.id]) && !isLeaf(node);
  const isChapter = level === 0;

  const listMenu = () => {
    const selectedCount = countSelectedQuestions(node, selectedNodes, questionCounts, nodes);
    const nodeCount = variant === 'schedule' ? (count ?? 0) : selectedCount;
    return listRowMenuItems(textInfo, { ...state, selectedCount, nodeCount }).map((item) => ({
      ...item,
      onClick: () =>
        item.id === ROW_MENU_ACTION.ADD_TO_DATE
          ? onAddToDate?.(node)
          : content.onScheduleMenuAction?.(item.id, node),
    }));
  };

  const beginDrag = (event: DragEvent) => {
    const { id, title, type } = node;
    event.dataTransfer.setData('application/json', JSON.stringify({ id, title, type }));
    event.dataTransfer.effectAllowed = 'copy';
  };

  return (
    <li className={cx(isChapter && classes.chapter)}>
      <div
        className={cx(classes.box, state.isDraggable && classes.draggable)}
        style={{ '--depth': level } as CSSProperties}
        draggable={state.isDraggable}
        onDragStart={state.isDraggable ? beginDrag : undefined}
      >
        <RowContent
          node={node}
          isChapter={isChapter}
          isPicker={variant === 'picker'}
          isExpanded={isExpanded}
          isChecked={state.isChecked && !state.isDisabled}
          isIndeterminate={state.isIndeterminate}
          isDisabled={state.isDisabled}
          isDraggable={state.isDraggable}
          tooltip={state.tooltip}
          note={state.status ?? countText}
          onToggleExpanded={handleToggleExpanded}
          onToggle={handleToggleNode}
          onAddToDate={onAddToDate}
        />
        {isChapter && <ThreeDotActionMenu menuItems={listMenu()} ariaLabel={say('chapterActions')} />}
      </div>
      {isExpanded && (
        <ul className={classes.children}>
          {node.children!.map((child) => (
            <ChapterContentTreeRow key={child.id} node={child} level={level + 1} />
          ))}
        </ul>
      )}
    </li>
  );
}
