import type { TocNode } from '../../foundation/contents/tocNode.ts';
import { ChapterContentTreeRow } from './ChapterContentTreeRow.tsx';
import type { SelectionList } from './selection.ts';
import { ChapterTreeExpansionProvider, type TreeHeights, useChapterContent } from './treeContext.tsx';
import { useTreeStyles } from './treeStyles.ts';
import { useChapterTreeExpansion } from './useChapterTreeExpansion.ts';

interface ChapterContentTreeProps {
  selectedNodes?: SelectionList;
  onToggleNode: (node: TocNode) => void;
  /** Where absent, the heights are those of the provider. */
  style?: TreeHeights | null;
}

const NOTHING: SelectionList = [];

/** The contents of a book, from which an assignment's are picked or dragged. */
export function ChapterContentTree({
  selectedNodes = NOTHING,
  onToggleNode,
  style,
}: ChapterContentTreeProps) {
  const { nodes, variant, textInfo, style: ownStyle } = useChapterContent();
  const { classes } = useTreeStyles();
  const expansion = useChapterTreeExpansion(nodes, selectedNodes, onToggleNode);
  const { minHeight = 140, maxHeight = 478, height, flex } = style ?? ownStyle ?? {};
  return (
    <ChapterTreeExpansionProvider value={expansion}>
      <div className={classes.root} style={{ flex }}>
        {variant === 'schedule' && <p className={classes.instruction}>{textInfo.scheduleInstruction}</p>}
        <ul className={classes.scroller} style={{ minHeight, maxHeight, height, flex }}>
          {nodes.map((node) => (
            <ChapterContentTreeRow key={node.id} node={node} level={0} />
          ))}
        </ul>
      </div>
    </ChapterTreeExpansionProvider>
  );
}
