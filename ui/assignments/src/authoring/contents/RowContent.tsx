import { memo } from 'react';

import { TextTooltip } from '../../foundation/blocks/tooltips.tsx';
import { isLeaf, type TocNode } from '../../foundation/contents/tocNode.ts';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { TickBox } from '../fields/TickBox.tsx';
import { useText } from '../texts/index.ts';
import { useTreeStyles } from './treeStyles.ts';

/** Its text stands over other rows, which stay in reach. */
const TOOLTIP = { style: { pointerEvents: 'none' } } as const;

interface RowContentProps {
  node: TocNode;
  isChapter: boolean;
  /** With a check box, else with a handle to drag it by. */
  isPicker: boolean;
  isExpanded: boolean;
  isChecked: boolean;
  isIndeterminate: boolean;
  isDisabled: boolean;
  isDraggable: boolean;
  tooltip?: string;
  /** At the end of the row: its questions, or what others have of it. */
  note?: string;
  onToggleExpanded: (node: TocNode) => void;
  onToggle: (node: TocNode) => void;
  onAddToDate?: ((node: TocNode) => void) | null;
}

/** Draws one row. A tick changes few rows of a long book, and only those are drawn again. */
export const RowContent = memo(function RowContent({ node, ...row }: RowContentProps) {
  const { classes, cx } = useTreeStyles();
  const say = useText();
  const titleId = `chapter-content-select-${node.id}`;
  // A press on the title ticks its box.
  const Pick = row.isPicker ? 'label' : 'span';
  return (
    <div className={classes.row}>
      {isLeaf(node) ? (
        <span className={classes.noExpander} />
      ) : (
        <button
          type="button"
          className={classes.expander}
          aria-label={say(row.isExpanded ? 'collapseSection' : 'expandSection')}
          aria-describedby={titleId}
          aria-expanded={row.isExpanded}
          onClick={(event) => {
            event.stopPropagation();
            row.onToggleExpanded(node);
          }}
        >
          <LibraryIcon name={row.isExpanded ? 'CaretDownIcon' : 'CaretUpIcon'} size={16} />
        </button>
      )}
      <TextTooltip
        tooltip={row.tooltip}
        showTooltip={row.isPicker}
        placement="top-start"
        popperProps={TOOLTIP}
      >
        <Pick className={classes.pick}>
          {row.isPicker ? (
            <TickBox
              size={20}
              labelledBy={titleId}
              checked={row.isChecked}
              indeterminate={row.isIndeterminate}
              disabled={row.isDisabled}
              onChange={() => row.onToggle(node)}
            />
          ) : (
            <RowHandle row={row} node={node} titleId={titleId} />
          )}
          <span
            id={titleId}
            className={cx(
              classes.title,
              row.isChapter && classes.chapterTitle,
              row.isDisabled && classes.muted,
            )}
          >
            {node.title}
          </span>
        </Pick>
      </TextTooltip>
      {row.note && <span className={classes.note}>{row.note}</span>}
    </div>
  );
});

interface RowControlProps {
  row: Omit<RowContentProps, 'node'>;
  node: TocNode;
  titleId: string;
}

/** Dragging takes a mouse or a finger: pressed or by key, the handle asks for the day instead. */
function RowHandle({ row, node, titleId }: RowControlProps) {
  const { classes } = useTreeStyles();
  const say = useText();
  return (
    <TextTooltip tooltip={row.tooltip} showTooltip={!row.isDraggable} popperProps={TOOLTIP}>
      <button
        type="button"
        className={classes.handle}
        data-drag-handle
        aria-label={say('addToDate')}
        aria-describedby={titleId}
        aria-disabled={row.isDraggable ? undefined : true}
        draggable={row.isDraggable ? undefined : true}
        onDragStart={row.isDraggable ? undefined : (event) => event.preventDefault()}
        onClick={() => row.isDraggable && row.onAddToDate?.(node)}
      >
        <LibraryIcon name="DragHandleIcon" size={16} />
      </button>
    </TextTooltip>
  );
}
